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
    vec3 strength = mix(sqrt(light), vec3(1), glow) * (1.0 - haze);
    skin = vec4(inColor.rgb * strength, glow * (1.0 - haze));
    dress = inSurface.rgb * strength;
    float mirror = max(dot(reflect(direction, normal), sunDirection.xyz), 0.0);
    added = hazeColor(place, direction) * haze + sqrt(sun.rgb) * (inLamps.a * inSurface.a * pow(mirror, 12.0) * (1.0 - haze));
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
