#pragma queue Transparent
#pragma depth off
#pragma sides both
// The overlay and the frame as one picture: what they add, and in alpha how much they cover.
#include "include/screen"

uniform sampler2D _Overlay; // clear
uniform sampler2D _Frame; // clear
uniform vec4 _OverlayStrength;      // strength; from adding (0) to covering (1)

#ifdef FRAGMENT
out vec4 pixel;

void main()
{
    vec4 over = texture(_Overlay, vec2(uv.x, 1.0 - uv.y));
    vec4 border = texture(_Frame, vec2(uv.x, 1.0 - uv.y));
    pixel = mix(vec4(over.rgb, _OverlayStrength.y) * over.a * _OverlayStrength.x, vec4(border.rgb, 1), border.a);
}
#endif
