// Scenery and props: one texture fetch and one multiplication per pixel; everything else is per vertex. With LAMPS windows shine where the
// texture's alpha is below 1. AUTUMN turns foliage yellow and red; SNOW covers whatever faces the open sky.
#pragma keywords LAMPS SPOT AUTUMN SNOW
#include "include/vertex"
#include "include/light"

uniform vec4 _Color = vec4(1);
uniform sampler2DArray _Layers;

vary vec3 uv;
vary vec4 lit;       // rgb: lit albedo, dimmed by fog; a: glow
vary vec3 inFog;
vary vec3 window;

#ifdef VERTEX
// The layer of Cover.Leaves.
const float LEAVES = 8.0;

void main()
{
    vec3 place = worldPlace();
    vec3 normal = worldNormal();
    vec3 seen = bent(place);
    gl_Position = toClip * vec4(seen, 1);

    vec3 albedo = inColor.rgb * tint.rgb * _Color.rgb;
    float layer = floor(inSurface.x * 255.0 + 0.5);
    float foliage = step(abs(layer - LEAVES), 0.5);
#ifdef AUTUMN
    // The hue changes over some ten metres, so that neighboring trees differ.
    float hue = sin(place.x * 0.41 + 2.0 * sin(place.z * 0.13)) * sin(place.z * 0.29);
    vec3 turned = mix(vec3(1.75, 1.2, 0.3), vec3(1.7, 0.55, 0.22), smoothstep(-0.5, 0.5, hue));
    albedo = mix(albedo, min(turned * albedo.g, 1.0), foliage * (1.0 - 0.8 * smoothstep(0.15, 0.4, -hue)));
#endif
#ifdef SNOW
    albedo = mix(albedo, albedo.g * vec3(0.72, 0.92, 0.9), foliage);
    float snow = smoothstep(0.3, 0.75, normal.y + 0.12 * foliage) * smoothstep(0.25, 0.6, inSurface.y) * (1.0 - roofed(place));
    albedo = mix(albedo, vec3(0.88, 0.91, 0.98), snow);
#endif
    float night = min(lightAround(place, normal).w, 1.0);
    float glow = max(inColor.a, inSurface.w * night) * tint.a;
    vec3 light = lightOn(place, normal, inSurface.y, inLamps.a * copyLight.w, inLamps.rgb * 2.0 + copyLight.rgb)
        + headlightOn(place, normal) + spotOn(place, normal);
    vec3 way = seen - eye.xyz;
    float distance = length(way);
    // Glowing surfaces show through fog, except near the view distance, where they would pop in.
    float haze = fogAt(distance) * (1.0 - 0.75 * glow * (1.0 - smoothstep(0.85 * fogTowardSun.w, zenith.w, distance)));
    lit = vec4(albedo * mix(sqrt(light), vec3(1), glow) * (1.0 - haze), glow * (1.0 - haze));
    // Distant scenery takes the horizon's haze colour.
    // With the colour of the sky behind it, a mountain would be a blue block against the clouds.
    vec3 direction = way / distance;
    direction.y = mix(horizon(), direction.y, 0.25 + 0.75 * smoothstep(0.97, 1.0, haze));
    inFog = hazeColor(place, direction) * haze;
    window = vec3(1, 0.8, 0.45) * (night * (1.0 - haze));
    uv = vec3(inUv.xy, layer);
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
