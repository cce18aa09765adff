#pragma queue Transparent
#pragma depth off
#pragma sides both
// A downscaled copy of a picture; with BRIGHT, only the pixels that bloom, spread sideways.
#pragma keywords BRIGHT
#include "include/screen"
#include "include/spread"

uniform sampler2D _MainTex;
uniform vec4 _Step;                 // half a texel of the smaller picture; with BRIGHT, x is a whole one times the spread
uniform float _Threshold = 0.8;

#ifdef FRAGMENT
out vec4 pixel;

#ifdef BRIGHT
vec4 read(vec2 at)
{
    vec4 color = texture(_MainTex, at);
    float brightest = max(color.r, max(color.g, color.b));
    color.rgb *= 1.2 * color.a + 0.42 * smoothstep(_Threshold, _Threshold + 0.22, brightest);
    return color;
}

vec4 row(vec2 at)
{
    vec2 near = vec2(_Step.x * NEAR, 0), far = vec2(_Step.x * FAR, 0);
    return NEAR_SHARE * (read(at + near) + read(at - near)) + FAR_SHARE * (read(at + far) + read(at - far));
}
#endif

void main()
{
#ifdef BRIGHT
    vec2 up = vec2(0, _Step.y);
    pixel = 0.5 * (row(uv + up) + row(uv - up));
#else
    pixel = 0.25 * (texture(_MainTex, uv + _Step.xy) + texture(_MainTex, uv - _Step.xy)
        + texture(_MainTex, uv + vec2(_Step.x, -_Step.y)) + texture(_MainTex, uv - vec2(_Step.x, -_Step.y)));
#endif
}
#endif
