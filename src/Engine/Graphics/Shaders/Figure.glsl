// Figures, already skinned on the CPU. The texture's alpha marks clothing, so that one texture serves any colours.
#pragma keywords SPOT
#include "include/vertex"
#include "include/light"

uniform sampler2D _MainTex;

vary vec2 uv;
vary vec4 skin;      // rgb: lit albedo, dimmed by fog; a: glow
vary vec3 dress;
vary vec3 added;     // gloss and fog

#ifdef VERTEX
// Road dust, as bright as a tint is in the texture.
const vec3 DUST = vec3(0.60, 0.51, 0.40);

// The distances up to which a figure looks as it would on a photograph, and from which it has the clean, bright colours that the player
// needs to tell it from the road.
const float NATURAL = 6.0, PLAIN = 36.0;

// Even between two lamps of a tunnel a figure is more than a black shape with eyes.
const float DARKEST = 0.38;

void main()
{
    vec3 place = worldPlace();
    vec3 normal = worldNormal();
    vec3 seen = bent(place);
    gl_Position = toClip * vec4(seen, 1);

    float open = inNormal.w;
    // Figures face headlights and spot light squarely, so without a limit near ones would burn out to flat colours.
    vec3 beams = headlightOn(place, normal) + spotOn(place, normal);
    // Lamps hang above: without a darker underside a body in a tunnel has no shape.
    vec3 lampLight = inLamps.rgb * (1.0 + 0.7 * normal.y);
    vec3 light = lightOn(place, normal, open, inSurface.a, lampLight / (0.8 + lampLight)) + beams / (1.0 + 0.7 * beams);
    vec3 way = seen - eye.xyz;
    float distance = length(way);
    vec3 direction = way / distance;
    float glow = inColor.a;
    // Figures get less fog and stay darker than the road, so that the player sees them before the scenery.
    float haze = fogAt(distance);
    haze *= (0.35 + 0.65 * haze * haze) * (1.0 - 0.75 * glow);
    float natural = 1.0 - smoothstep(NATURAL, PLAIN, distance);
    float dim = 1.0 - min(dot(light, vec3(0.22, 0.45, 0.08)), 1.0);
    vec3 air = hazeColor(place, direction);
    // In bright fog nobody stands out as a dark figure.
    vec3 lit = sqrt(light);
    vec3 strength = max(lit * (1.0 - 0.65 * dim * natural), min(lit, air));
    strength = max(strength, DARKEST * (0.8 + 0.2 * normal.y));
    strength = mix(strength, vec3(1), glow) * (1.0 - haze);
    // Dust settles on clothes, most of all near the ground. In dim light it hides more of their colours.
    float dusty = natural * (0.25 + 0.45 * dim + 0.3 * exp(-2.5 * max(place.y, 0.0)));
    skin = vec4(mix(inColor.rgb, DUST, 0.7 * dusty) * strength, glow * (1.0 - haze));
    dress = mix(inSurface.rgb, DUST, dusty) * strength;
    float mirror = max(dot(reflect(direction, normal), sunDirection.xyz), 0.0);
    added = air * haze + sqrt(sun.rgb) * (inLamps.a * inSurface.a * pow(mirror, 12.0) * (1.0 - haze));
    uv = inUv.xy;
}
#else
out vec4 pixel;

void main()
{
    vec4 cloth = texture(_MainTex, uv);
    pixel = vec4(cloth.rgb * mix(skin.rgb, dress, cloth.a) + added, skin.a);
}
#endif
