/*
 * Shows one line of the cash list and animates it when its turn comes. One of the Place methods
 * must build the line first, as it creates the node and the labels; Prepare then hides the node,
 * and ListCash calls Set to reveal it.
 */
using Sorvik.Engine;
using static Sorvik.Game.VQSpriteData.eVQSprite;

namespace Sorvik.Game;

public sealed partial class GUI_Results
{
    /// <summary>One row of the cash list: a value and the cash for it, which counts up. Some rows have only one of the two.</summary>
    private sealed class Comp_Stat
    {
        public Node go = null!;

        /// <summary>
        /// PlaceTotal leaves lbl_value null, and PlaceHalf creates only one of the two. Set passes
        /// both on unchecked, so the methods it calls have to accept null.
        /// </summary>
        private Label? lbl_value, lbl_cash;

        public IEnumerator<Wait> Set(string value, int cash)
        {
            go.SetActive(true);
            Screens.Run(GUIAnimation.PlayShake(go, 5, 3));
            lbl_value.SetText(value);
            // Shake and count run on by themselves. Set waits only 0.05 seconds, so the rows start
            // shortly after one another and count at the same time.
            Screens.Run(GUIAnimation.PlayNumberCounting(lbl_cash, cash, 3, 1, 0));
            yield return Wait.Seconds(0.05f);
        }

        public void Place(Area strip, string name, string key, VQSpriteData.eVQSprite icon)
        {
            strip = Well(strip, name, icon);
            strip.CutRight(34, 6).Icon(cash_small);
            // The shares are taken from what is left: of 500, the cash gets 140, and the value 42%
            // of the remaining 352, about 148.
            strip.CutRight(strip.Width * 0.28f, 8).Text(out lbl_cash, TextRole.Value.Coin, TextAlign.Right);
            strip.CutRight(strip.Width * 0.42f, 8).Text(out lbl_value, TextRole.SmallValue, TextAlign.Right);
            strip.Text(key, TextRole.Body, TextAlign.Left);
        }

        public void PlaceHalf(Area strip, string name, string key, VQSpriteData.eVQSprite icon, bool isCash)
        {
            strip = Well(strip, name, icon);
            var figure = strip.CutRight(strip.Width * 0.42f, 4);
            if (isCash) figure.Text(out lbl_cash, TextRole.Value.Coin, TextAlign.Right);
            else figure.Text(out lbl_value, TextRole.Value, TextAlign.Right);
            strip.Text(key, TextRole.Body, TextAlign.Left);
        }

        public void PlaceTotal(Area strip, string name, string key)
        {
            strip = strip.AsNode(out go, name);
            strip.Plate(static (width, height) => new NamePlate(width, height, PlateColor.Green));
            strip = strip.Inset(18, 8);
            strip.CutRight(60, 8).Icon(cash_big);
            strip.CutRight(strip.Width * 0.6f, 8).Text(out lbl_cash, TextRole.Score.Coin, TextAlign.Right);
            strip.Text(key, TextRole.LargeValue.Leaning, TextAlign.Left);
        }

        /// <summary>
        /// Sets go and returns the room beside the icon, where the caller must go on placing.
        /// </summary>
        private Area Well(Area strip, string name, VQSpriteData.eVQSprite icon)
        {
            strip = strip.AsNode(out go, name);
            strip.Plate(static (width, height) => new WellPlate(width, height));
            strip = strip.Inset(12, 6);
            strip.CutLeft(42, 10).Icon(icon);
            return strip;
        }
    }
}
