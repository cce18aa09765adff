#pragma queue Transparent
#pragma depth off
#pragma sides both
// Streaks that run away from where the car is heading, on the small picture. Drawn twice, the second time with steps a fifth as long:
// ten reads then look like twenty-five. The second time it is a VEIL: all that is soft, and in alpha how much of the sharp picture it covers.
#pragma keywords VEIL VQ_RADIAL_BLUR VQ_BLUR MASK GLOW
#include "include/screen"
#include "include/spread"

uniform sampler2D _MainTex;
uniform vec4 _Center;               // where they come from; the step as a share of the way there; their brightness
uniform sampler2D _RadialBlur_Mask;
uniform sampler2D _Blur_Tex;        // blurred across, not yet upwards
uniform vec4 _Veil;                 // strength of the streaks; of the blur; shape of the picture; step of the blur
uniform sampler2D _Bloom_Tex;
uniform vec4 _Glow;                 // strength; how much it spares what is bright already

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
    // The glow travels in the veil, which saves the last pass a read. What it spares of the bright is taken from the cover.
    vec3 glow = _Glow.x * texture(_Bloom_Tex, uv).rgb;
    float spared = min(_Glow.y * dot(glow, vec3(0.3, 0.4, 0.3)), 1.0);
    pixel = vec4(pixel.rgb * (1.0 - spared) + glow, mix(pixel.a, 1.0, spared));
#endif
#endif
}
#endif
