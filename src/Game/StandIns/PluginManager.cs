namespace Sorvik.Game;

public static class PluginManager
{
    public static AnalyticsManager? analytics;
}
