#pragma queue Transparent
#pragma depth off
#pragma sides both
// Radial speed streaks on the downscaled picture. Drawn twice, the second time with steps a fifth as long, so that ten reads look like
// twenty-five. The second pass (VEIL) outputs all blurred effects, with their coverage in alpha.
#pragma keywords VEIL VQ_RADIAL_BLUR VQ_BLUR MASK GLOW
#include "include/screen"
#include "include/spread"

uniform sampler2D _MainTex;
uniform vec4 _Center;               // xy: the streaks' origin; z: step, as a share of the way there; w: brightness
uniform sampler2D _RadialBlur_Mask;
uniform sampler2D _Blur_Tex;        // blurred horizontally, not yet vertically
uniform vec4 _Veil;                 // streak strength; blur strength; aspect ratio; blur step
uniform sampler2D _Bloom_Tex;
uniform vec4 _Glow;                 // strength; how much it is reduced on bright pixels

#ifdef FRAGMENT
out vec4 pixel;

void main()
{
    pixel = vec4(0);
#ifdef VQ_RADIAL_BLUR
    vec2 way = (_Center.xy - uv) * _Center.z;
    pixel = 0.2 * (texture(_MainTex, uv) + texture(_MainTex, uv + way) + texture(_MainTex, uv + 2.0 * way)
        + texture(_MainTex, uv + 3.0 * way) + texture(_MainTex, uv + 4.0 * way));
#endif
#ifdef VEIL
    vec2 away = (uv - _Center.xy) * vec2(_Veil.z, 1);
    // The car, low in the middle, stays sharp.
    vec2 car = (uv - vec2(0.5, 0.3)) / vec2(0.20, 0.30);
    float streak = clamp(1.5 * dot(away, away) - 0.14, 0.0, 0.8) * smoothstep(0.8, 1.5, length(car)) * _Veil.x;
#ifdef MASK
    streak *= texture(_RadialBlur_Mask, vec2(uv.x, 1.0 - uv.y)).a;
#endif
    vec4 soft = vec4(0);
#ifdef VQ_BLUR
    soft = vec4(spread(_Blur_Tex, uv, vec2(0, _Veil.w)).rgb, 1) * _Veil.y;
#endif
    pixel = mix(soft, vec4(pixel.rgb * _Center.w, 1), min(streak, 1.0));
#ifdef GLOW
    // Adding the bloom here saves the last pass a read. Its reduction on bright pixels is expressed as extra coverage.
    vec3 glow = _Glow.x * texture(_Bloom_Tex, uv).rgb;
    float spared = min(_Glow.y * dot(glow, vec3(0.3, 0.4, 0.3)), 1.0);
    pixel = vec4(pixel.rgb * (1.0 - spared) + glow, mix(pixel.a, 1.0, spared));
#endif
#endif
}
#endif
