// What stands behind the end of a turret ride's road. The vertex's surface says how much of its colour is the sky's and not the fog's,
// and how much of both gives way to mist, which is brighter toward the sun.
#pragma queue Sky
#pragma sides both
#include "include/vertex"
#include "include/light"

vary vec4 color;

#ifdef VERTEX
void main()
{
    vec3 seen = bent(worldPlace());
    gl_Position = toClip * vec4(seen, 1);
    vec3 clear = mix(fog.rgb, zenith.rgb, inSurface.x) + inColor.rgb;
    color = vec4(mix(clear, fogColor(normalize(seen - eye.xyz)), inSurface.y), inColor.a);
}
#else
out vec4 pixel;

void main()
{
    pixel = color;
}
#endif
