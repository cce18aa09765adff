namespace Sorvik.Game;

public static class PluginManager
{
    public static AnalyticsManager? analytics;
    public static SocialManager? social;
}
