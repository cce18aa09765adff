using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Shows the tokens that a forge has made. <see cref="User.CompleteTimer"/> has already paid them.</summary>
public sealed partial class GUI_ForgeFinished : GUI_Base
{
    private const string ShowClip = "GUI_Forge_Finished";
    private const float BeforeCard = 0.5f;

    private static readonly Vector3 cardPlace = new(0, -55, -10);

    private DTokenConvert.eType type;
    private int tokenMultiplier = 1;

    /// <summary>The coroutine ends when the card is shown, not when the popup closes.</summary>
    public static IEnumerator<Wait> Open(DTokenConvert.eType recipe, int times) => Screens.ShowIE<GUI_ForgeFinished>(recipe, times);

    protected override void Wire()
    {
        OnCloseAction = OnOk;
        btn_ok.Tapped(OnOk);
        btn_ok.Sound = null;
    }

    public override IEnumerator<Wait> Show(object?[] values)
    {
        (type, tokenMultiplier) = (Value<DTokenConvert.eType>(values, 0), Value<int>(values, 1));
        yield return Wait.For(base.Show([]));
        // Polled instead of one long wait: the forge ignores taps until this coroutine ends, so it must end when the popup closes.
        for (double due = Clock.Time + BeforeCard; Clock.Time < due && IsUp;) yield return Wait.Frame;
        if (!IsUp || GameDatas.GetTokenConvert(type) is not { } recipe) yield break;
        if ((recipe.ConvertTo * tokenMultiplier).GetFirstItem() is not ({ } item, var amount)) yield break;

        var card = GUI_RewardItemCard.InstantiateCardForReward(item.ItemID);
        card.Node.Parent = cardParent;
        (card.Node.LocalPosition, card.Node.LocalScale) = (cardPlace, Vector3.One);
        card.Set(item, amount, needCardBackground: true, needName: true, GUI_RewardItemCard.eRewardItemParticleType.special);
        Click(SoundManager.eSoundClip2D.GUI_PopUp_Reward_Item_01);
    }

    protected override IEnumerator<Wait> PlayShowAnim()
    {
        anim.Play(ShowClip);
        Click(SoundManager.eSoundClip2D.GUI_Forge_01);
        fire.Flare();
        yield break;
    }

    public IEnumerator<Wait> OnOk()
    {
        if (!inputEnabled) yield break;
        Click();
        yield return Await(Close());
        MenuTutorial.Show(MenuTutorial.eID.forge, 8);
    }
}
