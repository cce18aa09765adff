namespace Sorvik.Game;

/// <summary>The shop that a build is made for.</summary>
public enum eStore
{
    AppStore = 0,
    GooglePlay = 1,
    Amazon = 2,
    WindowsPhone = 3,
    Mac = 4,
    Steam = 5,
    Samsung = 6,
    SlideMe = 7,
    Yandex = 8,
    GetJar = 9,
    PlayStation = 10,
    XBox = 11,
}
