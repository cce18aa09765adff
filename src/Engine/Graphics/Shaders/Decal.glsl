// Paint, cracks, skid marks, blood: flat on the road. Middle grey changes nothing, so one picture darkens and brightens,
// and the shadows and lamps below stay right.
// With ROOFED it shows only in tunnels. FLAT is for pictures that lie along the whole road, and have some 55 texels a metre.
#pragma keywords NO_GORE ROOFED FLAT
#pragma queue Decal
#pragma blend Multiply
#pragma depth test
#include "include/vertex"
#include "include/light"

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1);

vary vec3 uv;
#ifdef FLAT
vary float level;    // the mipmap
#endif

#ifdef VERTEX
#ifdef FLAT
// The road is seen so flat that the usual mipmaps, which suit its length, would melt a double line into one.
// These are a compromise between its length and its width.
float mipmapAt(vec3 way)
{
    const float texels = 55.0;
    float distance = length(way), facing = abs(way.y) / distance;
    return log2(texels * distance * 2.0 * length(upward.xyz) * picture.w) - 0.6 * log2(max(facing, 0.001));
}
#endif

void main()
{
    vec3 place = worldPlace(), seen = bent(place);
    gl_Position = toClip * vec4(seen, 1);
    // A depth bias keeps the decal in front of the road.
    gl_Position.z -= 0.0004 * gl_Position.w;
    uv = vec3(inUv.xy, inColor.a * tint.a * _Color.a * (1.0 - fogAt(distance(seen, eye.xyz))));
#ifdef FLAT
    level = mipmapAt(seen - eye.xyz);
#endif
#ifdef ROOFED
    uv.z *= roofed(place);
#endif
}
#else
out vec4 pixel;

void main()
{
#ifdef FLAT
    vec4 paint = textureLod(_MainTex, uv.xy, level);
#else
    vec4 paint = texture(_MainTex, uv.xy);
#endif
#ifdef NO_GORE
    // Nothing but blood is this red: sand and leaves have more than half as much green.
    paint.rg = mix(paint.rg, paint.gr * vec2(2.5, 0.9), 1.0 - smoothstep(0.4, 0.55, paint.g / (paint.r + 0.001)));
#endif
    pixel = vec4(mix(vec3(0.5), paint.rgb, paint.a * uv.z), 0.5);
}
#endif
