#pragma queue Transparent
#pragma depth off
#pragma sides both
// Streaks that run away from where the car is heading, on the small picture.
#include "include/screen"

uniform sampler2D _MainTex;
uniform vec4 _Center;               // where they come from

#ifdef FRAGMENT
out vec4 pixel;

void main()
{
    // Another start for each pixel turns steps into grain, which the enlargement smooths away.
    float start = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
    vec2 way = (_Center.xy - uv) * 0.022;
    vec2 at = uv + way * start;
    vec4 sum = vec4(0);
    for (int i = 0; i < 8; i++)
    {
        sum += texture(_MainTex, at);
        at += way;
    }
    pixel = sum / 8.0;
}
#endif
