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
uniform vec4 _Part;                 // xy: the share of the picture that holds the streaks
uniform vec4 _GlowPart;             // the part of the picture that holds the glow: size, corner
uniform vec4 _GlowStep;             // xy: a texel of that picture; z: how many of them the glow spreads
uniform vec4 _Glow;                 // strength; how much it is reduced on bright pixels

#ifdef FRAGMENT
out vec4 pixel;

#ifdef GLOW
// The glow some steps above this pixel. It is already blurred horizontally, and the clamp keeps the streaks beside it out.
vec3 glowAt(float steps)
{
    vec2 at = _GlowPart.zw + uv * _GlowPart.xy + vec2(0, steps * _GlowStep.y * _GlowStep.z);
    return texture(_Bloom_Tex, clamp(at, _GlowPart.zw + 0.5 * _GlowStep.xy, _GlowPart.zw + _GlowPart.xy - 0.5 * _GlowStep.xy)).rgb;
}
#endif

void main()
{
    pixel = vec4(0);
#ifdef VQ_RADIAL_BLUR
    vec2 from = uv * _Part.xy, way = (_Center.xy - uv) * _Center.z * _Part.xy;
    pixel = 0.2 * (texture(_MainTex, from) + texture(_MainTex, from + way) + texture(_MainTex, from + 2.0 * way)
        + texture(_MainTex, from + 3.0 * way) + texture(_MainTex, from + 4.0 * way));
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
    vec3 glow = _Glow.x * (NEAR_SHARE * (glowAt(NEAR) + glowAt(-NEAR)) + FAR_SHARE * (glowAt(FAR) + glowAt(-FAR)));
    float spared = min(_Glow.y * dot(glow, vec3(0.3, 0.4, 0.3)), 1.0);
    pixel = vec4(pixel.rgb * (1.0 - spared) + glow, mix(pixel.a, 1.0, spared));
#endif
#endif
}
#endif
