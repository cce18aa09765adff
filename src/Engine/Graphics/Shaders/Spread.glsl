#pragma queue Transparent
#pragma depth off
#pragma sides both
// One direction of a soft blur: seven texels with four reads, each between two of them.
#include "include/screen"

uniform sampler2D _MainTex;
uniform vec4 _Step;                 // one texel along the direction

#ifdef FRAGMENT
out vec4 pixel;

void main()
{
    vec2 near = _Step.xy * 0.6, far = _Step.xy * 2.4;
    pixel = 0.36 * (texture(_MainTex, uv + near) + texture(_MainTex, uv - near))
        + 0.14 * (texture(_MainTex, uv + far) + texture(_MainTex, uv - far));
}
#endif
