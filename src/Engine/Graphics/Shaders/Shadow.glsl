// The shadow of the sun: the thing itself, pressed flat on to the road. The renderer lets each pixel darken once.
#pragma queue Shadow
#pragma blend Multiply
#pragma depth test
#include "include/vertex"

vary vec3 dark;

#ifdef VERTEX
void main()
{
    vec3 place = worldPlace();
    gl_Position = toClip * vec4(bent(place), 1);
    gl_Position.z -= 0.0004 * gl_Position.w;
    // What is left on level ground when the sun is taken away.
    vec3 left = sqrt(sky.rgb / (sky.rgb + sun.rgb * max(sunDirection.y, 0.24)));
    dark = 0.5 * mix(left, vec3(1), max(smoothstep(45.0, 62.0, place.z - eye.z), 1.0 - lamps.z));
}
#else
out vec4 pixel;

void main()
{
    pixel = vec4(dark, 0.5);
}
#endif
