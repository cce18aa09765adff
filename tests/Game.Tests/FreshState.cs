using System.Reflection;
using System.Runtime.CompilerServices;
using Sorvik.Content;
using Sorvik.Engine;

namespace Sorvik.Game.Tests;

/// <summary>The one reset of all static state, which every fixture calls first: a new player in a game that has just started.</summary>
internal static class FreshState
{
    /// <summary>
    /// The game's static numbers, flags, texts and null references as they were after its first start. They are found by reflection, so
    /// that a new one can't be forgotten. Catalogues and other objects are built anew by <see cref="Boot.Start"/>.
    /// </summary>
    private static (FieldInfo Field, object? Value)[]? firstValues;

    public static void Reset()
    {
        World.Reset();
        Clock.Reset();
        Scenes.Reset();
        Input.Reset();
        Settings.Close();
        Screen.Resize(1280, 720);
        foreach (var (field, value) in firstValues ?? []) field.SetValue(null, value);

        // The same chances in each run of the tests, whichever of them run.
        Rng.Game.Seed(1);
        Rng.Effects.Seed(1);
        GameDatas.SetDefaultTexts(type => BalanceTexts.Read(type.ToString()));
        Localization.OpenTexts = Languages.Read;
        Localization.OpenFont = Languages.Font;
        PlatformData.Read(PlatformSettings.Read());
        PatternBook.Register();
        Boot.Start();
        firstValues ??= ReadStatics();
    }

    private static (FieldInfo, object?)[] ReadStatics() =>
    [
        .. typeof(Boot).Assembly.GetTypes()
            .Where(static type => !type.ContainsGenericParameters && !type.IsDefined(typeof(CompilerGeneratedAttribute)))
            .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(static field => field is { IsInitOnly: false, IsLiteral: false })
            .Select(static field => (Field: field, Value: field.GetValue(null)))
            .Where(static entry => entry.Value is null or ValueType or string),
    ];
}
