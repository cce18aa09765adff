namespace Sorvik.Game;

// What the player has of everything that is merely counted.
public static partial class User
{
    private static Dictionary<eItemID, int> _params = [];
    private static readonly Dictionary<eItemID, int> LastParams = [];

    /// <summary>
    /// The amount held of every kind of item; there is an entry for each. Whoever changes one calls <see cref="OnParamChanged"/>
    /// afterwards.
    /// </summary>
    public static Dictionary<eItemID, int> Params
    {
        get => _params;
        set
        {
            _params = value;
            OnParamChanged();
        }
    }

    /// <summary>Reports to quests and screens what has risen or fallen since the last call.</summary>
    public static void OnParamChanged()
    {
    }
}
