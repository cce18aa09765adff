#pragma queue Transparent
#pragma depth off
#pragma sides both
// One direction of a soft blur.
#include "include/screen"
#include "include/spread"

uniform sampler2D _MainTex;
uniform vec4 _Step;                 // one texel along the direction

#ifdef FRAGMENT
out vec4 pixel;

void main()
{
    pixel = spread(_MainTex, uv, _Step.xy);
}
#endif
