using System.Reflection;
using Xunit.Sdk;
using static Sorvik.Game.Language;

namespace Sorvik.Game.Tests.Balance;

/// <summary>A row for each language that the settings offer besides English, in the letters of the game's own typeface.</summary>
public sealed class TranslationsAttribute : DataAttribute
{
    public override IEnumerable<object[]> GetData(MethodInfo test) =>
        [[eLanguage.German], [eLanguage.Spanish], [eLanguage.Portugal], [eLanguage.Russian], [eLanguage.Hungarian]];
}

/// <summary>The same for those that need other letters.</summary>
public sealed class AsianTranslationsAttribute : DataAttribute
{
    public AsianTranslationsAttribute() => Skip = Machine.FontHint;

    public override IEnumerable<object[]> GetData(MethodInfo test) =>
        [[eLanguage.Korean], [eLanguage.Chinese], [eLanguage.Japanese], [eLanguage.Thai]];
}
