#pragma queue Transparent
#pragma depth off
#pragma sides both
// The one pass that turns the picture of the world into what the player sees. Each effect is a keyword; without any it copies.
#pragma keywords EDGES BLUR SPEED BLOOM GRADE TABLE NEXT_TABLE STATE_TABLE OVERLAY FRAME
#include "include/screen"

uniform sampler2D _MainTex;
uniform vec4 _Size;                 // of the picture in pixels
uniform sampler2D _Soft;
uniform float _Blur;
uniform sampler2D _Streaks;
uniform vec4 _Speed;                // centre; strength; shape of the picture
uniform sampler2D _Glow;
uniform vec4 _Bloom;                 // strength; how much it spares what is bright
uniform vec4 _Grade;                // strength; vignette
uniform sampler2D _Table;
uniform sampler2D _NextTable;
uniform sampler2D _StateTable;
uniform vec4 _TableShares;
uniform sampler2D _Overlay; // clear
uniform sampler2D _Frame; // clear
uniform vec4 _OverlayStrength;      // strength; from adding (0) to covering (1)

#ifdef FRAGMENT
out vec4 pixel;

float luma(vec3 color)
{
    return dot(color, vec3(0.299, 0.587, 0.114));
}

#ifdef EDGES
// Looks along an edge only where the four diagonal neighbours differ. The processor runs both sides of a condition,
// but really leaves out a loop that no pixel near by enters.
vec3 smoothed(vec2 at)
{
    ivec2 middle = ivec2(at * _Size.xy);
    float a = luma(texelFetch(_MainTex, middle + ivec2(-1, -1), 0).rgb);
    float b = luma(texelFetch(_MainTex, middle + ivec2(1, -1), 0).rgb);
    float c = luma(texelFetch(_MainTex, middle + ivec2(-1, 1), 0).rgb);
    float d = luma(texelFetch(_MainTex, middle + ivec2(1, 1), 0).rgb);
    float low = min(min(a, b), min(c, d)), high = max(max(a, b), max(c, d));
    vec3 color = texture(_MainTex, at).rgb;
    int edge = high - low < 0.08 ? 0 : 1;
    for (int i = 0; i < edge; i++)
    {
        vec2 along = vec2(c + d - a - b, a + c - b - d);
        along = clamp(along / (min(abs(along.x), abs(along.y)) + 0.03), -4.0, 4.0) / _Size.xy;
        vec3 near = 0.5 * (texture(_MainTex, at + along * 0.1667).rgb + texture(_MainTex, at - along * 0.1667).rgb);
        vec3 far = 0.5 * near + 0.25 * (texture(_MainTex, at + along * 0.5).rgb + texture(_MainTex, at - along * 0.5).rgb);
        float bright = luma(far);
        color = bright < low || bright > high ? near : far;
    }
    return color;
}
#endif

// 16 slices of 16 x 16: red goes right, green down, blue from slice to slice.
vec3 lookUp(sampler2D table, vec3 color)
{
    vec3 at = clamp(color, 0.0, 1.0) * 15.0;
    float slice = min(floor(at.b), 14.0);
    vec2 place = vec2((slice * 16.0 + at.r + 0.5) / 256.0, (at.g + 0.5) / 16.0);
    return mix(texture(table, place).rgb, texture(table, place + vec2(1.0 / 16.0, 0)).rgb, at.b - slice);
}

void main()
{
#ifdef EDGES
    vec3 color = smoothed(uv);
#else
    vec3 color = texture(_MainTex, uv).rgb;
#endif
#ifdef BLUR
    color = mix(color, texture(_Soft, uv).rgb, _Blur);
#endif
#ifdef SPEED
    vec2 way = (uv - _Speed.xy) * vec2(_Speed.w, 1);
    // The car, low in the middle, stays sharp.
    vec2 car = (uv - vec2(0.5, 0.22)) / vec2(0.20, 0.30);
    float streak = clamp(1.5 * dot(way, way) - 0.14, 0.0, 0.8) * smoothstep(0.8, 1.5, length(car)) * _Speed.z;
    color = mix(color, texture(_Streaks, uv).rgb, streak);
#endif
#ifdef BLOOM
    vec3 glow = texture(_Glow, uv).rgb;
    color += _Bloom.x * glow * (1.0 - _Bloom.y * color);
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
    vec3 tabled = lookUp(_Table, color);
#ifdef NEXT_TABLE
    tabled = mix(tabled, lookUp(_NextTable, color), _TableShares.y);
#endif
    color = mix(color, tabled, _TableShares.x);
#endif
#ifdef STATE_TABLE
    color = mix(color, lookUp(_StateTable, color), _TableShares.z);
#endif
#ifdef OVERLAY
    vec4 over = texture(_Overlay, vec2(uv.x, 1.0 - uv.y));
    float cover = over.a * _OverlayStrength.x;
    color = color * (1.0 - cover * _OverlayStrength.y) + over.rgb * cover;
#endif
#ifdef FRAME
    vec4 border = texture(_Frame, vec2(uv.x, 1.0 - uv.y));
    color = mix(color, border.rgb, border.a);
#endif
    pixel = vec4(color, 0);
}
#endif
