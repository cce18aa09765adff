namespace Sorvik.Game;

/// <summary>How a chapter or one of its stages is named on every screen.</summary>
public static class StageName
{
    public static string Of(eTier chapter) => Localization.Translate("Chapter-{0}", (int)chapter);

    /// <summary>Stage 0 stands for the whole chapter.</summary>
    public static string Of(eTier chapter, int stage) =>
        stage == 0 ? Of(chapter) : Localization.Translate("Chapter-{0} Stage-{1}", (int)chapter, stage);
}
