using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>Escape goes on, G leaves for the garage.</summary>
public class GUI_Pause : GUI_Base
{
    private bool isOpen;

    protected override void Layout(Area screen) => isHideBackgroundGUI = false;

    public override void Step()
    {
        // The press that opened it must not close it.
        if (isOpen && Input.WentDown(Key.Escape)) OnResume();
        else if (isOpen && Input.WentDown(Key.G)) OnGarage();
        isOpen = true;
    }

    public void OnResume()
    {
        GUI_2D.Instance?.CloseImmediate<GUI_Pause>();
        GameLogic.Instance?.hud?.Node.SetActive(true);
        GameLogic.Instance?.ChangeState(GameLogic.eState.inprogress);
    }

    public void OnGarage()
    {
        GUI_2D.Instance?.CloseImmediate<GUI_Pause>();
        MissionSystem.OnMatchCanceled();
        CGame.DestroyGamelogic();
        CGame.SetLevel(CGame.eLevel.Garage);
    }
}
