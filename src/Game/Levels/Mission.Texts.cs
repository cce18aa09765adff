/*
 * Builds a mission's player-facing texts from its type, target, distance window and flags, without
 * changing any state. GetDescription starts from the core sentence and appends the window, one-run
 * and beast-mode clauses in that order; the HUD title and the figures are made separately. Text
 * keys are put together at run time from the entries of the kinds table, so a renamed entry or key
 * fails only when the text is looked up.
 */
namespace Sorvik.Game;

// A mission in words.
public sealed partial class Mission
{
    private const int TargetColor = 2;

    /// <summary>The full sentence, including the mission's distance window.</summary>
    public string GetDescription(GameMode gm)
    {
        if (GetSentence() is not { } sentence) return "Please write description here";
        if (GetWindow() is { } window) sentence = Join(sentence, window);
        // Only story stages spell this out, although isOneMatch is true by default in every mode.
        if (isOneMatch && gm.LevelMode == GameMode.eLevelMode.level) sentence = Join(sentence, Localization.Localize("MISSION_one_ride"));
        if (inBeastMode) sentence = Join(sentence, Localization.Localize("MISSION_in_beast"));
        return sentence;
    }

    /// <summary>The wide bracket of Chinese and Japanese brings its own space.</summary>
    private static string Join(string sentence, string more) => sentence + (more[0] == '（' ? "" : " ") + more;

    /// <summary>
    /// Null means that the type has no entry or no text in the table; GetDescription then shows its
    /// placeholder. Headshots are answered before the lookup and need no entry.
    /// </summary>
    private string? GetSentence()
    {
        string amount = Util.FormatCash((int)paramReach);
        string target = Util.Colorize(amount, TargetColor);
        if (type == eType.HeadShot) return Localization.Translate("Kill {0} {0:zombie|zombies} with headshot", target);
        if (kinds.GetValueOrDefault(type) is not { Text: not "" } kind) return null;
        string key = "MISSION_" + kind.Text;
        switch (kind.Form)
        {
            // A target of 1 takes "_once", 2 takes "_twice", and 5 takes "_x_times".
            case Form.Times: return Fill(key + (paramReach == 1 ? "_once" : paramReach == 2 ? "_twice" : "_x_times"), target);
            case Form.OnceOrTimes: return Fill(paramReach == 1 ? key : key + "_x_times", target);
            case Form.Kilometres: return Fill(key, Util.Colorize(Util.FormatDistance((int)paramReach), TargetColor));
            case Form.Combo: return Fill(key, Util.Colorize(Localization.Translate("{0}x", amount), TargetColor));
            // Two figures: the combo's length comes from the table, and the target says how often.
            // In Form.Combo the target is itself the length.
            case Form.ComboTimes:
                string combo = Util.Colorize(Localization.Translate("{0}x", kind.ComboLength), TargetColor);
                return Fill(paramReach == 1 ? key : key + "_x_times", combo, target);
            default: return Fill(key, target);
        }
    }

    /// <summary>
    /// A bound below 1 counts as open: 500 and 0 give "after", 500 and 2000 "between", 0 and 2000
    /// "within", 0 and 0 no clause.
    /// </summary>
    private string? GetWindow()
    {
        string from = Kilometres(minDistance), to = Kilometres(maxDistance);
        if (maxDistance < 1) return minDistance < 1 ? null : Fill("MISSION_after", from);
        if (minDistance >= 1) return Fill("MISSION_between", from, to);
        // The armor is checked at the end of the window.
        return Fill(type == eType.HaveXArmor ? "MISSION_after" : "MISSION_within", to);
    }

    /// <summary>The short title for the HUD's mission list.</summary>
    public string ToStringShortName()
    {
        if (type == eType.HeadShot) return Localization.Translate("Headshot");
        if (kinds.GetValueOrDefault(type) is not { Short: not "" } kind) return "";
        return Fill("MISSION_SHORT_" + kind.Short, kind.ComboLength.ToString());
    }

    /// <summary>An amount in the mission's own unit.</summary>
    public string ToStringParam(float param) =>
        type == eType.Distance ? Util.InKilometres(param) : Util.FormatCash((int)param);

    /// <summary>The same, rounded up: "0 to go" would promise that the mission is done.</summary>
    public string ToStringMissing(float param)
    {
        // Distances round up to the next 100 metres, so 1210 becomes 1300; other amounts round to
        // whole numbers, so 0.2 becomes 1.
        int unit = type == eType.Distance ? 100 : 1;
        return ToStringParam(MathF.Ceiling(param / unit) * unit);
    }

    private static string Kilometres(float metres) => Util.FormatFloat(metres / 1000);

    private static string Fill(string key, string first, string second = "") => Localization.Localize(key, first, second);
}
