#pragma queue Transparent
#pragma depth off
#pragma sides both
// Streaks that run away from where the car is heading, on the small picture. Drawn twice, the second time with steps a fifth as long:
// ten reads then look like twenty-five.
#include "include/screen"

uniform sampler2D _MainTex;
uniform vec4 _Center;               // where they come from; the step as a share of the way there

#ifdef FRAGMENT
out vec4 pixel;

void main()
{
    vec2 way = (_Center.xy - uv) * _Center.z;
    pixel = 0.2 * (texture(_MainTex, uv) + texture(_MainTex, uv + way) + texture(_MainTex, uv + 2.0 * way)
        + texture(_MainTex, uv + 3.0 * way) + texture(_MainTex, uv + 4.0 * way));
}
#endif
