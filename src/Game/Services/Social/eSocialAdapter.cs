namespace Sorvik.Game;

/// <summary>The kinds of social back-end. The game uses the social network and the games service.</summary>
public enum eSocialAdapter
{
    Editor = 0,
    Facebook = 1,
    GooglePlayServices = 2,
    GameCenter = 3,
    GameCircle = 4,
}
