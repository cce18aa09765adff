/*
 * Makes the component created last the shared Instance, which is read through OrNone; Reset and
 * SetLUT do nothing.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

public class Weather : Component
{
    private static Weather? instance;
    public static Weather? Instance => instance.OrNone();

    public bool IsInited;

    protected override void OnCreated() => instance = this;

    public void Reset() { }
    public void SetLUT() { }
}
