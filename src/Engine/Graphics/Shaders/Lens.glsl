#pragma queue Transparent
#pragma depth off
#pragma sides both
// Merges the overlay and the frame into one texture: their colour, and their coverage in alpha.
#pragma keywords VQ_SIMPLE_OVERLAY VQ_SCREEN_OVERLAY
#include "include/screen"

uniform sampler2D _SimpleOverlay_Tex;
uniform sampler2D _ScreenOverlay_Tex;
uniform float _SimpleOverlay_Intensity = 0.0;
// From adding (0) to covering (1).
uniform float _SimpleOverlay_Opacity = 0.0;

#ifdef FRAGMENT
out vec4 pixel;

void main()
{
    pixel = vec4(0);
#ifdef VQ_SIMPLE_OVERLAY
    vec4 over = texture(_SimpleOverlay_Tex, vec2(uv.x, 1.0 - uv.y));
    pixel = vec4(over.rgb, _SimpleOverlay_Opacity) * over.a * _SimpleOverlay_Intensity;
#endif
#ifdef VQ_SCREEN_OVERLAY
    vec4 border = texture(_ScreenOverlay_Tex, vec2(uv.x, 1.0 - uv.y));
    pixel = mix(pixel, vec4(border.rgb, 1), border.a);
#endif
}
#endif
