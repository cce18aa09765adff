// The sun's shadow: the mesh itself, flattened onto the road. The renderer darkens each pixel only once.
#pragma queue Shadow
#pragma blend Multiply
#pragma depth test
#include "include/vertex"

#ifdef FADES
// The object's position (x, z) and half its width and length.
uniform vec4 _Foot = vec4(0);

vary vec2 fromFoot;
#endif
vary vec3 dark;

#ifdef VERTEX
void main()
{
    vec3 place = worldPlace();
    gl_Position = toClip * vec4(bent(place), 1);
    gl_Position.z -= 0.0004 * gl_Position.w;
    // The share of light that remains on level ground without the sun.
    vec3 left = sqrt(sky.rgb / max(sky.rgb + sun.rgb * max(sunDirection.y, 0.24), 1e-6));
    dark = 0.5 * mix(left, vec3(1), max(smoothstep(45.0, 62.0, place.z - eye.z), 1.0 - lamps.z));
#ifdef FADES
    fromFoot = place.xz - _Foot.xy;
#endif
}
#else
out vec4 pixel;

void main()
{
    pixel = vec4(dark, 0.5);
#ifdef FADES
    float beyond = length(max(abs(fromFoot) - _Foot.zw, 0.0));
    pixel.rgb = mix(dark, vec3(0.5), smoothstep(0.2, 1.9, beyond));
#endif
}
#endif
