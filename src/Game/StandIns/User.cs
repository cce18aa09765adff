namespace Sorvik.Game;

public static class User
{
    public static int Quality { get; set; }
    public static int ID { get; set; } = -1;
    public static int LastBalanceVersion { get; set; }
    public static int SelectedAvatar;
    public static bool HasIAP_UnlimitedStoryEnergy, HasIAP_UnlimitedTurretEnergy, HasIAP_UnlimitedChallengeEnergy,
        HasIAP_UnlimitedEnduranceEnergy, HasIAP_UnlimitedPVPEnergy;

    public static (eTier Tier, int Level) GetMaxLevel() => (eTier.tier1, 1);

    public static void OnLoggedIn(ResponseMsg msg) { }
    public static void OnLoggedInFailed(string error) { }
    public static void OnAttentionRequestCompleted(ResponseMsg msg) { }
    public static void OnAttentionRequestFailed(string error) { }
    public static void OnWhatsNewRequestSuccess(ResponseMsg msg) { }
    public static void OnWhatsNewRequestFailed(string error) { }
    public static void OnNewsRequestSuccess(ResponseMsg msg) { }
    public static void OnNewsRequestFailed(string error) { }
}
