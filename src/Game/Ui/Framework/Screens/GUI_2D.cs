using System.Numerics;
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>
/// The screen manager, one per scene. It opens, stacks and closes screens, hit-tests taps, and hosts every coroutine
/// that must outlive a screen. Screens are looked up by their class.
/// </summary>
public sealed partial class GUI_2D : Component, IStep
{
    public const float Upgrade_particle_gap_time = 0.5f;

    /// <summary>The layer of everything that the interface camera sees.</summary>
    public const int layer = 5;

    /// <summary>Text colours of a price that the player can't pay, and of an affordable cash price.</summary>
    public static readonly Color colError = new(0.8f, 0.8f, 0.8f), colOk = new(0.9f, 0.91f, 0.9f);

    /// <summary>The colour for missing amounts and errors.</summary>
    public static readonly Color colDanger = Color.Rgb(0xFF4A35);

    /// <summary>The colour for what the player can do.</summary>
    public static readonly Color colAction = Color.Rgb(0xFFC31F);

    /// <summary>Off-screen position of a screen that is created but not on the stack yet.</summary>
    public static readonly Vector3 hidePos = new(0, 10000, 0);

    private static GUI_2D? instance;
    public static GUI_2D? Instance => instance.OrNull();

    /// <summary>True while a screen is being opened; other openings wait until it is shown.</summary>
    public static bool isShowing;

    /// <summary>Developer switch: false simulates a device without a network.</summary>
    public static bool DEBUG_InternetReachable = true;

    public Camera? GUICamera;
    public GUI_TopBar? guiTopBar;
    public GUI_Notification? guiNotification;

    /// <summary>The effects that every price button shares, played where something was paid.</summary>
    public Node? goBuyFxCoin, goBuyFxGold;

    /// <summary>Steps before the screens, so that they see a tap in the frame in which it happens.</summary>
    public override int Order => -100;

    protected override void OnCreated()
    {
        instance = this;
        // Reset the static fields, because the previous scene may have ended while a screen was being shown.
        isShowing = isTopbarBacked = IsMapShowed = false;
        lastTopBarPos = hidePos;
        guis.Clear();
        MakeTopBar();
        go_fullscreenBG?.SetActive(true);
    }

    public void Step()
    {
        UpdateInput();
        UpdateHover();
        UpdateLayout();
        UpdateLanguage();
        MenuTutorial.Watch(this);
    }
}
