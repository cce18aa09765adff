/*
 * Global access to ads, analytics and social; the latter two are null until assigned.
 */
namespace Sorvik.Game;

public static class PluginManager
{
    public static AdManager? ads = new();
    public static AnalyticsManager? analytics;
    public static SocialManager? social;

    public static void Start() { }
}
