/*
 * Takes calls to switch the 3D garage and its sounds, without effect.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class Garage3D : Component
{
    public static Garage3D? instance;

    public void Enable3D(bool enable) { }
    public void Mute_Sounds(bool mute) { }
}
