/*
 * Exposes a camera and a target distance for other code to set.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class GarageCamera : Component
{
    public static GarageCamera? instance;

    public Camera? cam;
    public float target_CamDistance;
}
