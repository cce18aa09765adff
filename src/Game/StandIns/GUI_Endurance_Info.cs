/*
 * Takes refreshes of ranking and energy and changes nothing for either.
 */
namespace Sorvik.Game;

public class GUI_Endurance_Info : GUI_Base
{
    public void RefreshRanking() { }
    public void RefreshEnergy() { }
}
