// A small light with a halo, seen through fog and darkness. The texture coordinates run from -1 to 1 across each square.
#pragma queue Transparent
#pragma blend Add
#pragma depth test
#pragma sides both
#include "include/vertex"
#include "include/light"

uniform vec4 _Color = vec4(1);

vary vec3 uv;

#ifdef VERTEX
void main()
{
    vec3 seen = bent(worldPlace());
    gl_Position = toClip * vec4(seen, 1);
    uv = vec3(inUv.xy, _Color.a * tint.a * (1.0 - 0.6 * fogAt(distance(seen, eye.xyz))));
}
#else
out vec4 pixel;

void main()
{
    float away = length(uv.xy);
    float core = 1.0 - smoothstep(0.16, 0.34, away);
    float halo = max(1.0 - away, 0.0);
    halo *= halo;
    pixel = vec4(mix(_Color.rgb, vec3(1), core * 0.5) * (core + 0.45 * halo) * uv.z, 0);
}
#endif
