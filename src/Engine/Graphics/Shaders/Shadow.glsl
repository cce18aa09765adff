// The sun's shadow: the mesh itself, flattened onto the road. The renderer darkens each pixel only once.
#pragma queue Shadow
#pragma blend Multiply
#pragma depth test
#include "include/vertex"

// A large object's position (x, z) and half its width and length.
// The shadow fades with distance from there, which softens its corners. With size 0 it is evenly dark.
uniform vec4 _Foot = vec4(0);

vary vec3 dark;
vary vec2 fromFoot;

#ifdef VERTEX
void main()
{
    vec3 place = worldPlace();
    gl_Position = toClip * vec4(bent(place), 1);
    gl_Position.z -= 0.0004 * gl_Position.w;
    // The share of light that remains on level ground without the sun.
    vec3 left = sqrt(sky.rgb / max(sky.rgb + sun.rgb * max(sunDirection.y, 0.24), 1e-6));
    dark = 0.5 * mix(left, vec3(1), max(smoothstep(45.0, 62.0, place.z - eye.z), 1.0 - lamps.z));
    fromFoot = _Foot.z > 0.0 ? place.xz - _Foot.xy : vec2(0);
}
#else
out vec4 pixel;

void main()
{
    float beyond = length(max(abs(fromFoot) - _Foot.zw, 0.0));
    pixel = vec4(mix(dark, vec3(0.5), smoothstep(0.2, 1.9, beyond)), 0.5);
}
#endif
