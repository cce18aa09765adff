// Scenery and props: one texture fetch and one multiplication a pixel, all else is done for each corner.
// With LAMPS windows shine where the texture's alpha is below 1.
#pragma keywords LAMPS SPOT
#include "include/vertex"
#include "include/light"

uniform vec4 _Color = vec4(1);
uniform sampler2DArray _Layers;

vary vec3 uv;
vary vec4 lit;       // albedo in its light, less by the fog; glow
vary vec3 inFog;
vary vec3 window;

#ifdef VERTEX
void main()
{
    vec3 place = worldPlace();
    vec3 normal = worldNormal();
    vec3 seen = bent(place);
    gl_Position = toClip * vec4(seen, 1);

    vec3 albedo = inColor.rgb * tint.rgb * _Color.rgb;
    float night = min(lightAround(place, normal).w, 1.0);
    float glow = max(inColor.a, inSurface.w * night) * tint.a;
    vec3 light = lightOn(place, normal, inSurface.y, inLamps.a * copyLight.w, inLamps.rgb * 2.0 + copyLight.rgb)
        + headlightOn(place, normal) + spotOn(place, normal);
    vec3 way = seen - eye.xyz;
    float distance = length(way);
    // What glows is seen through fog, but not where the sight ends: there it would pop up.
    float haze = fogAt(distance) * (1.0 - 0.75 * glow * (1.0 - smoothstep(0.85 * fogTowardSun.w, zenith.w, distance)));
    lit = vec4(albedo * mix(sqrt(light), vec3(1), glow) * (1.0 - haze), glow * (1.0 - haze));
    // A far mountain is as pale as the hills on the horizon. With the blue of the sky behind it, it would be a blue block on the clouds.
    vec3 direction = way / distance;
    direction.y = mix(horizon(), direction.y, 0.25 + 0.75 * smoothstep(0.97, 1.0, haze));
    inFog = hazeColor(place, direction) * haze;
    window = vec3(1, 0.8, 0.45) * (night * (1.0 - haze));
    uv = vec3(inUv.xy, floor(inSurface.x * 255.0 + 0.5));
}
#else
out vec4 pixel;

void main()
{
    vec4 detail = texture(_Layers, uv);
    pixel = vec4(detail.rgb * lit.rgb + inFog, lit.a);
#ifdef LAMPS
    pixel += vec4(window, 0.5) * (1.0 - detail.a);
#endif
}
#endif
