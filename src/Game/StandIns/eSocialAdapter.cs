/*
 * Selects the social service that a login or achievement call addresses.
 */
namespace Sorvik.Game;

public enum eSocialAdapter
{
    Editor = 0,
    Facebook = 1,
    GooglePlayServices = 2,
    GameCenter = 3,
    GameCircle = 4,
}
