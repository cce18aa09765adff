using Sorvik.Engine;

namespace Sorvik.Game;

// Now and then the results offer more cash or gold for a video, once.
public sealed partial class GUI_Results
{
    private const float OfferChance = 0.3f, CashOfferChance = 0.7f, OfferDelay = 0.5f;

    /// <summary>The button of one currency, and the mark that takes its place when it has paid.</summary>
    private sealed class VideoOffer(DVideo.eType type)
    {
        private Button btn_video = null!;
        private Node go_video_reward = null!;
        private Label lblVideo = null!, lblVideoRewarded = null!;

        public void Hide()
        {
            btn_video.Node.SetActive(false);
            go_video_reward.SetActive(false);
        }

        public void Show()
        {
            btn_video.Node.SetActive(true);
            btn_video.Tapped(OnVideo);
            if (GameDatas.GetVideo(type)?.Reward.GetFirstItem() is not ({ }, var amount)) return;
            lblVideo.SetNumber(amount, "+");
            lblVideoRewarded.SetNumber(amount, "+");
        }

        private IEnumerator<Wait> OnVideo()
        {
            var screens = GUI_2D.Instance!;
            // A video that was asked for is spent, watched or not; without one to show the offer stays.
            if (screens.IsInternetReachable() && PluginManager.ads?.HasCachedRewardedVideo() == true) btn_video.Node.SetActive(false);
            return screens.WatchVideo(type == DVideo.eType.coin ? "Results_Cash" : "Results_Gold", OnVideoEnded);
        }

        private IEnumerator<Wait> OnVideoEnded()
        {
            if (GUI_2D.RewardOfVideo(type) is not { } reward || GUI_2D.Instance is not { } screens) yield break;
            yield return Wait.For(screens.GiveReward(reward));
            go_video_reward.SetActive(true);
        }

        public void Place(Area place, string currency, VQSpriteData.eVQSprite icon, TextStyle style)
        {
            var face = place.ButtonFace(out btn_video, PlateColor.Violet, Key.V, "btn_video_" + currency);
            lblVideo = Fill(face, VQSpriteData.eVQSprite.icon_video_big, "RESULTS_video");

            var mark = place.Own(out go_video_reward, "go_video_reward_" + currency).Body();
            Clips.WhenShown(go_video_reward, "stamp", Clips.Stamp);
            mark.Plate(static (width, height) => new TilePlate(width, height));
            lblVideoRewarded = Fill(mark.Inset(14, 10), VQSpriteData.eVQSprite.icon_check, "RESULTS_received");

            Label Fill(Area room, VQSpriteData.eVQSprite sign, string key)
            {
                room.CutLeft(66, 12).Icon(sign);
                room.CutTop(room.Height * 0.45f, 0).Text(key, TextStyles.Display, 28, TextAlign.Left);
                return room.IconText(icon, "", style, 38, out _, TextAlign.Left);
            }
        }
    }

    private IEnumerator<Wait> OfferVideo()
    {
        if (Rng.Game.Value < OfferChance)
        {
            Sound(SoundManager.eSoundClip2D.GUI_PopUp_Reward_Item_01);
            var offer = Rng.Game.Value < CashOfferChance ? videoCash : videoGold;
            yield return Wait.Seconds(OfferDelay);
            offer.Show();
        }
        yield return Wait.Seconds(Beat);
    }
}
