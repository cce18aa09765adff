namespace Sorvik.Game;

public enum eSocialAdapter
{
    Facebook = 1,
}
