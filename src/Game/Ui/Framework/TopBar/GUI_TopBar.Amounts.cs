using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

// The player's amounts: cash, gold, tokens, VIP level, name and avatar.
public sealed partial class GUI_TopBar
{
    private const eItemID noTokens = (eItemID)(-1);

    /// <summary>X of the token strip from the right edge, when shown and when hidden.</summary>
    private const float TokensShown = -110, TokensHidden = 300, TokensSpeed = 7;

    /// <summary>The bronze token of each strip; silver and gold follow it.</summary>
    private eItemID rwTypeBronze = noTokens, rwTypeBronze2 = noTokens;

    private GUI_Avatar? avatar_pic;

    private int amountHolds, runningCounts;

    /// <summary>
    /// Keeps the old amounts on the bar until the hold is disposed. Take it before a reward is paid, so that the reward's screen can let
    /// them run up: <c>using var amounts = GUI_TopBar.HoldAmounts();</c>
    /// </summary>
    public static Hold HoldAmounts()
    {
        if (GUI_2D.Instance?.guiTopBar is not { } bar) return new Hold(static () => { });
        bar.amountHolds++;
        return new Hold(() =>
        {
            // While another hold or a count goes on, this changes nothing; its end does.
            if (--bar.amountHolds == 0 && bar.IsAlive && GUI_2D.Instance != null) bar.RefreshParams();
        });
    }

    public void RefreshParams()
    {
        RefreshCoins();
        RefreshGolds();
        CheckTokenNeed();
        RefreshTokens();
        lbl_vip.SetText(Util.FormatCash(VIPSystem.Instance.Level));
        lbl_user_name.SetPlayerName(User.ShownName);
    }

    public void RefreshLocalizations()
    {
        RefreshCoins();
        RefreshGolds();
    }

    private void RefreshCoins()
    {
        if (IsRefreshingEnabled) SetCoins(User.Params[eItemID.coin]);
    }

    private void RefreshGolds()
    {
        if (IsRefreshingEnabled) lblGold.SetText(Util.FormatCash(User.Params[eItemID.gold], shorten: true));
    }

    public void SetCoins(int coins) => lblCoins.SetText(Util.FormatCash(coins, shorten: true));

    public void SetGolds(int golds) => lblGold.SetText(Util.FormatCash(golds));

    public void RefreshAvatar()
    {
        if (avatar_pic.IsGone())
        {
            avatar_pic = GUI_Avatar.Create(go_avatar);
            avatar_pic.Node.LocalPosition = new Vector3(0, 0, -0.81f);
        }
        avatar_pic.Init(User.SelectedAvatar);
    }

    /// <summary>
    /// Counts cash and gold up by a reward that is already in the profile. The payer takes
    /// <see cref="HoldAmounts"/> before, so that the old amounts stay until now.
    /// </summary>
    public IEnumerator<Wait> AnimateCurrencyIE(DReward? rewards)
    {
        if (GUI_2D.Instance is not { } screens) yield break;
        if (!(Count(eItemID.coin, lblCoins, ps_coins) | Count(eItemID.gold, lblGold, ps_golds))) yield break;
        SoundManager.Instance?.Play2D(SoundManager.eSoundClip2D.GUI_Cash_Add_01);
        runningCounts++;
        // As the figures run: when the player speeds the scene up, they would overwrite the final amounts.
        yield return Wait.RealSeconds(2);
        runningCounts--;
        RefreshParams();

        bool Count(eItemID kind, Label label, Burst burst)
        {
            int amount = rewards?.GetItem(kind).Amount ?? 0;
            if (amount <= 0) return false;
            burst.Play();
            screens.Run(GUIAnimation.PlayNumberCounting(label, User.Params[kind], 1, 1, User.Params[kind] - amount));
            return true;
        }
    }

    // ---- tokens ----

    /// <summary>Shows the token kinds that are spent on the front screen.</summary>
    public void CheckTokenNeed()
    {
        if (GUI_2D.Instance is not { } screens) return;
        var (first, second, force) = NeededTokens(screens);
        screens.Run(SetTokens(first, second, force));
    }

    private static (eItemID First, eItemID Second, bool Force) NeededTokens(GUI_2D screens)
    {
        if (screens.HasPopup() || screens.Get<GUI_Store>() != null) return (noTokens, noTokens, false);
        switch (screens.GetActualGUI())
        {
            case GUI_Garage { isCustomizationActive: true }:
                return (eItemID.token_vehicle_parts_bronze, noTokens, false);
            case GUI_Garage:
                return (eItemID.token_vehicle_bronze,
                    User.HasVehicle(Showroom.Car) ? eItemID.token_vehicle_upgrade_bronze : noTokens, false);
            case GUI_Weapons:
                return (eItemID.token_weapon_bronze,
                    User.HasWeapon(Showroom.Weapon) ? eItemID.token_weapon_upgrade_bronze : noTokens, false);
            default:
                bool isStart = screens.GetActualGUI() is GUI_StartGame_Story or GUI_StartGame_Challenge or GUI_StartGame_Turret;
                return (noTokens, noTokens, isStart);
        }
    }

    /// <summary>Shows the strips that begin with these bronze tokens; -1 hides one. Only a new first strip slides in.</summary>
    public IEnumerator<Wait> SetTokens(eItemID rType, eItemID rType2, bool force)
    {
        var before = rwTypeBronze;
        if (before == rType && rwTypeBronze2 == rType2 && !force) yield break;
        (rwTypeBronze, rwTypeBronze2) = (rType, rType2);
        goTokens.SetActive(rType != noTokens);
        goTokensBig.SetActive(rType != noTokens && rType2 != noTokens);
        RefreshTokens();
        var place = goTokens.LocalPosition;
        if (rType == noTokens) goTokens.LocalPosition = place with { X = TokensHidden };
        if (rType == noTokens || rType == before) yield break;
        if (before != noTokens) place = goTokens.LocalPosition = place with { X = TokensHidden };
        GUI_2D.Instance?.Run(GUIAnimation.PlayAnim(goTokens, place, place with { X = TokensShown }, TokensSpeed, 1));
    }

    private void RefreshTokens()
    {
        if (!IsRefreshingEnabled) return;
        Fill(rwTypeBronze, strip1);
        Fill(rwTypeBronze2, strip2);

        static void Fill(eItemID bronze, (VQSprite Icon, Label Count)[] strip)
        {
            if (bronze == noTokens) return;
            for (int grade = 0; grade < strip.Length; grade++)
            {
                if (CGame.Instance?.storage is { } storage) strip[grade].Icon.Set(storage.GetRewardIcon(bronze + grade, isBig: false));
                strip[grade].Count.SetText(Util.FormatCash(User.Params[bronze + grade], shorten: true));
            }
        }
    }
}
