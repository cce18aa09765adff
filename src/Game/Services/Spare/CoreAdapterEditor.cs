/*
 * Answers platform requests with fixed texts. AskForReview ignores its arguments and only logs the
 * stored RateNever and LastRate settings, with "no" when no last date is stored.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>A platform without any service, for tests.</summary>
public sealed class CoreAdapterEditor : ICoreAdapter
{
    private readonly string cloudData = "";

    public override string GetStoreLink() => "Editor";
    public override string GetCloudData() => cloudData;

    public override void AskForReview(
        int launchesUntilPromt, float hoursUntilFirstPromt, float hoursBetweenPrompts, string title, string IngameMessage) =>
        Logger.Log($"No review is asked for (never: {Settings.GetInt("RateNever")}, last: {Settings.GetText("LastRate", "no")})");
}
