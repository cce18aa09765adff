#include "include/frame"

#ifdef VERTEX
layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec4 inNormal;
layout(location = 2) in vec4 inColor;
layout(location = 3) in vec4 inUv;
layout(location = 4) in vec4 inSurface;
layout(location = 5) in vec4 inLamps;
// Instance data: three rows of the world matrix, tint, lamp light and share of the sun.
layout(location = 6) in vec4 rowX;
layout(location = 7) in vec4 rowY;
layout(location = 8) in vec4 rowZ;
layout(location = 9) in vec4 tint;
layout(location = 10) in vec4 copyLight;

vec3 worldPlace()
{
    vec4 place = vec4(inPosition, 1);
    return vec3(dot(place, rowX), dot(place, rowY), dot(place, rowZ));
}

vec3 worldNormal()
{
    vec3 turned = vec3(dot(inNormal.xyz, rowX.xyz), dot(inNormal.xyz, rowY.xyz), dot(inNormal.xyz, rowZ.xyz));
    return turned * inversesqrt(max(dot(turned, turned), 1e-12));
}

// The same formula as in Bend.cs.
vec3 bent(vec3 place)
{
    float k = (place.z - eye.z) / 100.0;
    return vec3(place.x + k * k * bend.x, place.y * bend.z + k * k * bend.y, place.z);
}
#endif
