using System.Reflection;
using Sorvik.Content;
using Xunit.Sdk;
using static Sorvik.Game.Language;

namespace Sorvik.Game.Tests.Balance;

/// <summary>A row for each language that the settings offer besides English, in the letters of the game's own typeface.</summary>
public sealed class TranslationsAttribute : DataAttribute
{
    public override IEnumerable<object[]> GetData(MethodInfo test) =>
        Written(static language => language.TypicalLetter == null);

    /// <summary>The languages that have texts, except English.</summary>
    internal static IEnumerable<object[]> Written(Func<LanguageFacts, bool> which) =>
        All.Where(language => language.Id != eLanguage.USA && which(language) && Languages.Read(language.FileName) != null)
            .Select(static language => new object[] { language.Id });
}

/// <summary>The same for those that need other letters.</summary>
public sealed class AsianTranslationsAttribute : DataAttribute
{
    public AsianTranslationsAttribute() => Skip = Machine.FontHint;

    public override IEnumerable<object[]> GetData(MethodInfo test) =>
        TranslationsAttribute.Written(static language => language.TypicalLetter != null);
}
