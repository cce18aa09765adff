// Paint, cracks, skid marks, blood: flat on the road. Middle grey changes nothing, so one picture darkens and brightens,
// and the shadows and lamps below stay right.
// With ROOFED it shows only in tunnels.
#pragma keywords NO_GORE ROOFED
#pragma queue Decal
#pragma blend Multiply
#pragma depth test
#include "include/vertex"
#include "include/light"

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1);

vary vec3 uv;
vary float level;    // the mipmap

#ifdef VERTEX
// The road is seen so flat that the usual mipmaps, which suit its length, would melt a double line into one.
// These are a compromise between its length and its width.
float mipmapAt(vec3 way)
{
    const float texels = 55.0; // in a metre of road, for most marks
    float distance = length(way), facing = abs(way.y) / distance;
    return log2(texels * distance * 2.0 * length(upward.xyz) * picture.w) - 0.6 * log2(max(facing, 0.001));
}

void main()
{
    vec3 place = worldPlace(), seen = bent(place);
    gl_Position = toClip * vec4(seen, 1);
    // A depth bias keeps the decal in front of the road.
    gl_Position.z -= 0.0004 * gl_Position.w;
    level = mipmapAt(seen - eye.xyz);
    uv = vec3(inUv.xy, inColor.a * tint.a * _Color.a * (1.0 - fogAt(distance(seen, eye.xyz))));
#ifdef ROOFED
    uv.z *= roofed(place);
#endif
}
#else
out vec4 pixel;

void main()
{
    vec4 paint = textureLod(_MainTex, uv.xy, level);
#ifdef NO_GORE
    // Nothing but blood is this red: sand and leaves have more than half as much green.
    paint.rg = mix(paint.rg, paint.gr * vec2(2.5, 0.9), 1.0 - smoothstep(0.4, 0.55, paint.g / (paint.r + 0.001)));
#endif
    pixel = vec4(mix(vec3(0.5), paint.rgb, paint.a * uv.z), 0.5);
}
#endif
