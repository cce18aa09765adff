#pragma queue Transparent
#pragma depth off
#pragma sides both
// The one pass that turns the picture of the world into what the player sees. Each effect is a keyword; without any it copies.
#pragma keywords ENLARGED EDGES VEIL VQ_BLOOM_ADDITIVE VQ_BLOOM_SCREEN GRADE TABLE LENS
#include "include/screen"

uniform sampler2D _MainTex;
uniform vec4 _Size;                 // the picture's size in pixels
uniform vec4 _Part;                 // the part of the texture that it fills, and the middle of its last pixel
uniform sampler2D _Veil;            // rgb: blur and streaks; a: their coverage
uniform sampler2D _Bloom_Tex;
uniform vec4 _Bloom_Parameter;      // spread; unused; threshold; strength
uniform vec4 _Grade;                // strength; vignette
uniform sampler2D _Table;           // the output of Tables.glsl
uniform sampler2D _Lens;            // rgb: overlay and frame; a: their coverage

#ifdef FRAGMENT
out vec4 pixel;

float luma(vec3 color)
{
    return dot(color, vec3(0.299, 0.587, 0.114));
}

#ifdef EDGES
// The faintest edge that is smoothed: anything less is the grain of a surface, which would blur.
const float FAINTEST = 32.0 / 255.0;

// Anti-aliasing: mixes an edge pixel with its two neighbours along the edge. All five reads are unfiltered:
// in software rendering a filtered read costs three times as much, and a branch saves nothing, since both of its sides are executed.
vec3 smoothed(vec2 at)
{
    ivec2 middle = clamp(ivec2(at * _Size.xy), ivec2(1), ivec2(_Size.xy) - 2);
    vec3 color = texelFetch(_MainTex, middle, 0).rgb;
    vec3 left = texelFetch(_MainTex, middle + ivec2(-1, 0), 0).rgb, right = texelFetch(_MainTex, middle + ivec2(1, 0), 0).rgb;
    vec3 below = texelFetch(_MainTex, middle + ivec2(0, -1), 0).rgb, above = texelFetch(_MainTex, middle + ivec2(0, 1), 0).rgb;
    float across = abs(luma(right - left)), upward = abs(luma(above - below));
    vec3 along = 0.5 * mix(above + below, left + right, upward / (across + upward + 0.001));
    return mix(color, along, clamp(6.0 * (across + upward - FAINTEST), 0.0, 0.62));
}
#endif

void main()
{
#if defined EDGES
    vec3 color = smoothed(uv);
#elif defined ENLARGED
    vec3 color = texture(_MainTex, min(uv * _Part.xy, _Part.zw)).rgb;
#else
    vec3 color = texelFetch(_MainTex, ivec2(gl_FragCoord.xy), 0).rgb;
#endif
#ifdef VEIL
    vec4 veil = texture(_Veil, uv);
    color = color * (1.0 - veil.a) + veil.rgb;
#endif
#if defined VQ_BLOOM_SCREEN
    color += _Bloom_Parameter.w * texture(_Bloom_Tex, uv).rgb * (1.0 - color);
#elif defined VQ_BLOOM_ADDITIVE
    // Even additive bloom is reduced on bright pixels, or sand and sky would burn out.
    color += _Bloom_Parameter.w * texture(_Bloom_Tex, uv).rgb * (1.0 - 0.6 * color);
#endif
#ifdef GRADE
    float bright = luma(color);
    vec3 graded = max(mix(vec3(bright), color, 1.1), 0.0);
    graded = mix(graded, graded * graded * (3.0 - 2.0 * min(graded, 1.0)), 0.55);
    // Cool shadows, warm lights.
    graded *= 2.0 * mix(vec3(0.4706, 0.4941, 0.5333), vec3(0.5333, 0.5098, 0.4784), bright);
    color = mix(color, graded, _Grade.x);
    vec2 away = uv - 0.5;
    color *= 1.0 - _Grade.y * 1.6 * dot(away, away);
#endif
#ifdef TABLE
    vec3 at = clamp(color, 0.0, 1.0) * vec3(15, 15, 127) + 0.5;
    color = texture(_Table, vec2(floor(at.b) * 16.0 + at.r, at.g) / vec2(2048, 16)).rgb;
#endif
#ifdef LENS
    vec4 lens = texture(_Lens, uv);
    color = color * (1.0 - lens.a) + lens.rgb;
#endif
    pixel = vec4(color, 0);
}
#endif
