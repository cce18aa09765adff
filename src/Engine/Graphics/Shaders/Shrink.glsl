#pragma queue Transparent
#pragma depth off
#pragma sides both
// A downscaled copy of a picture; with BRIGHT, only the pixels that bloom.
#pragma keywords BRIGHT
#include "include/screen"

uniform sampler2D _MainTex;
uniform vec4 _Step;                 // half a texel of the smaller picture
uniform float _Threshold = 0.8;

#ifdef FRAGMENT
out vec4 pixel;

vec4 read(vec2 at)
{
    vec4 color = texture(_MainTex, at);
#ifdef BRIGHT
    float brightest = max(color.r, max(color.g, color.b));
    color.rgb *= 1.2 * color.a + 0.42 * smoothstep(_Threshold, _Threshold + 0.22, brightest);
#endif
    return color;
}

void main()
{
    pixel = 0.25 * (read(uv + _Step.xy) + read(uv - _Step.xy) + read(uv + vec2(_Step.x, -_Step.y)) + read(uv - vec2(_Step.x, -_Step.y)));
}
#endif
