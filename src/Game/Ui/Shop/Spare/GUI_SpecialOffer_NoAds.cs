using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The offer to take the adverts away. The game has none, so only the Workshop opens it.</summary>
public sealed class GUI_SpecialOffer_NoAds : GUI_Base
{
    private Button btn_buy = null!, btn_close = null!;
    private Label lbl_price = null!;

    /// <summary>The coroutine ends when the screen is shown.</summary>
    public static IEnumerator<Wait> Open() => Screens.ShowIE<GUI_SpecialOffer_NoAds>();

    protected override void Layout(Area screen)
    {
        var panel = Popup(screen, 600, 380, "IAP_no_more_ads_title", PlateColor.Violet);
        CloseButton(out btn_close);
        lbl_price = panel.CutBottom(76).Middle(260, 76).Button(out btn_buy, "", PlateColor.Violet).Label!;
        panel.CutLeft(170).Icon(VQSpriteData.eVQSprite.iap_noads);
        panel.Text("OFFER_no_ads", TextRole.Message, TextAlign.Left);
    }

    protected override void Wire()
    {
        OnCloseAction = OnClose;
        btn_buy.Tapped(StoreTexts.ExplainNoMoney);
        lbl_price.SetText("-");
    }

    public IEnumerator<Wait> OnClose() => Dismiss();
}
