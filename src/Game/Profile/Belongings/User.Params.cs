namespace Sorvik.Game;

// The player's counted items: cash, gold, tokens, tickets and skulls.
public static partial class User
{
    private static Dictionary<eItemID, int> _params = [];

    /// <summary>The amounts at the last <see cref="OnParamChanged"/>.</summary>
    private static readonly Dictionary<eItemID, int> LastParams = [];

    /// <summary>The amount held of each item kind; every kind has an entry. Call <see cref="OnParamChanged"/> after changing one.</summary>
    public static Dictionary<eItemID, int> Params
    {
        get => _params;
        set
        {
            _params = value;
            OnParamChanged();
        }
    }

    /// <summary>Raised at the end of each <see cref="OnParamChanged"/>. What is open on the screen listens to it.</summary>
    public static event Action? ParamsChanged;

    /// <summary>
    /// Asks for a save, reports the amounts that changed since the last call to the quests, and lets the screens know.
    /// </summary>
    public static void OnParamChanged()
    {
        needToSaveUserData = true;
        foreach (var item in RewardTypes.All)
        {
            int now = _params[item];
            bool isKnown = LastParams.TryGetValue(item, out int last);
            // Updated first, because a listener may change amounts and call this method again.
            LastParams[item] = now;
            if (isKnown && now != last) ReportChange(item, now - last);
        }
        ParamsChanged?.Invoke();
    }

    private static void ReportChange(eItemID item, int change)
    {
        switch (item)
        {
            case eItemID.coin:
                Report(change > 0 ? Mission.eType.GetCoins : Mission.eType.SpendCoins);
                break;
            case eItemID.gold:
                Report(change > 0 ? Mission.eType.GetGold : Mission.eType.SpendGold);
                break;
            default:
                if (Token.Of(item) is not { } token) break;
                Report(change > 0 ? token.GotGrade : token.SpentGrade);
                Report(change > 0 ? token.Got : token.Spent);
                if (change > 0) tokensGained[item] = TokensGained(item) + change;
                break;
        }

        void Report(Mission.eType type) => QuestSystem.OnEvent(type, Math.Abs((float)change), additive: true);
    }
}
