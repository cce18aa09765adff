/*
 * Accepts SetFree without effect; goRefill is null until assigned.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GUI_OutOfEnergy_Popup : GUI_Base
{
    public Node? goRefill;

    public void SetFree() { }
}
