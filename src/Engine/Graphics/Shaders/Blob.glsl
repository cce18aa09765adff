// The round shadow under whatever moves. The texture coordinates run from 0 to 1 across the quad; the colour's opacity is its strength.
// With ROOFED it shows only in tunnels.
#pragma keywords ROOFED
#pragma queue Decal
#pragma blend Multiply
#pragma depth test
#pragma sides both
#include "include/vertex"
#include "include/light"

uniform vec4 _Color = vec4(0, 0, 0, 0.5);

vary vec3 uv;

#ifdef VERTEX
void main()
{
    vec3 place = worldPlace(), seen = bent(place);
    gl_Position = toClip * vec4(seen, 1);
    gl_Position.z -= 0.0004 * gl_Position.w;
    uv = vec3(inUv.xy * 2.0 - 1.0, _Color.a * tint.a * (1.0 - fogAt(distance(seen, eye.xyz))));
#ifdef ROOFED
    uv.z *= roofed(place);
#endif
}
#else
out vec4 pixel;

void main()
{
    float rest = max(1.0 - dot(uv.xy, uv.xy), 0.0);
    pixel = vec4(vec3(0.5 - 0.5 * rest * uv.z), 0.5);
}
#endif
