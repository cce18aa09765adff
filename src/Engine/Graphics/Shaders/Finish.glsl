#pragma queue Transparent
#pragma depth off
#pragma sides both
// The one pass that turns the picture of the world into what the player sees. Each effect is a keyword; without any it copies.
#pragma keywords ENLARGED EDGES VEIL VQ_BLOOM_ADDITIVE VQ_BLOOM_SCREEN GRADE TABLE LENS
#include "include/screen"

uniform sampler2D _MainTex;
uniform vec4 _Size;                 // of the picture in pixels
uniform sampler2D _Veil;            // blur and streaks; how much they cover
uniform sampler2D _Bloom_Tex;
uniform vec4 _Bloom_Parameter;      // spread; nothing; threshold; strength
uniform vec4 _Grade;                // strength; vignette
uniform sampler2D _Table;           // as Tables.glsl makes it
uniform sampler2D _Lens;            // overlay and frame; how much they cover

#ifdef FRAGMENT
out vec4 pixel;

float luma(vec3 color)
{
    return dot(color, vec3(0.299, 0.587, 0.114));
}

#ifdef EDGES
// Looks along an edge only where the four diagonal neighbours differ; elsewhere all reads fall on the pixel itself.
// No condition would save them: the processor runs both of its sides.
vec3 smoothed(vec2 at)
{
    // What a fetch outside the picture gives is up to the driver.
    ivec2 middle = clamp(ivec2(at * _Size.xy), ivec2(1), ivec2(_Size.xy) - 2);
    float a = luma(texelFetch(_MainTex, middle + ivec2(-1, -1), 0).rgb);
    float b = luma(texelFetch(_MainTex, middle + ivec2(1, -1), 0).rgb);
    float c = luma(texelFetch(_MainTex, middle + ivec2(-1, 1), 0).rgb);
    float d = luma(texelFetch(_MainTex, middle + ivec2(1, 1), 0).rgb);
    float low = min(min(a, b), min(c, d)), high = max(max(a, b), max(c, d));
    vec2 along = vec2(c + d - a - b, a + c - b - d);
    along = clamp(along / (min(abs(along.x), abs(along.y)) + 0.03), -4.0, 4.0) * step(0.08, high - low) / _Size.xy;
    vec3 near = 0.5 * (texture(_MainTex, at + along * 0.1667).rgb + texture(_MainTex, at - along * 0.1667).rgb);
    vec3 far = 0.5 * near + 0.25 * (texture(_MainTex, at + along * 0.5).rgb + texture(_MainTex, at - along * 0.5).rgb);
    float bright = luma(far);
    return bright < low || bright > high ? near : far;
}
#endif

void main()
{
#if defined EDGES
    vec3 color = smoothed(uv);
#elif defined ENLARGED
    vec3 color = texture(_MainTex, uv).rgb;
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
    // Even this one spares what is bright a little: sand and sky would burn out.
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
