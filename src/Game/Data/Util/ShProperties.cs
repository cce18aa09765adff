/*
 * Turns fixed strings into ValueName values through the type's implicit conversion, which runs
 * during static initialization, so code that passes these fields does not convert the text again.
 */
using Sorvik.Engine;

namespace Sorvik.Game;

/// <summary>The names of material values that are set again and again, looked up once.</summary>
public static class ShProperties
{
    /// <summary>
    /// Only the quoted text reaches the conversion, so renaming a field does not change the name it
    /// holds, and a misspelt text still compiles.
    /// </summary>
    public static readonly ValueName _Alpha = "_Alpha";
    public static readonly ValueName _MainTex = "_MainTex";
    public static readonly ValueName _AlphaTex = "_AlphaTex";
    public static readonly ValueName _MainColor = "_MainColor";
    public static readonly ValueName _Brightness = "_Brightness";
    public static readonly ValueName _Saturation = "_Saturation";
    public static readonly ValueName _Contrast = "_Contrast";
    public static readonly ValueName _Fade = "_Fade";
    public static readonly ValueName _Lightmap = "_Lightmap";
    public static readonly ValueName _RoadLength = "_RoadLength";
    public static readonly ValueName _RoadPos = "_RoadPos";
    public static readonly ValueName _Color = "_Color";
}
