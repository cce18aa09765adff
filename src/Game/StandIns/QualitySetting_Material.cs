/*
 * Component whose SetQuality returns at once and changes nothing, whichever level is passed.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class QualitySetting_Material : Component
{
    public void SetQuality(eQuality level) { }
}
