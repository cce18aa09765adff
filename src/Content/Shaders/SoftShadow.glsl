// Darkens the floor under the parked vehicle. The picture is scaled to the vehicle's footprint, and is light at its border.
#pragma queue Decal
#pragma blend Multiply
#pragma depth test
#include "include/vertex"

uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST;

vary vec2 uv;

#ifdef VERTEX
void main()
{
    gl_Position = toClip * vec4(bent(worldPlace()), 1);
    uv = inUv.xy * _MainTex_ST.xy + _MainTex_ST.zw;
}
#else
out vec4 pixel;

void main()
{
    pixel = vec4(0.5 * texture(_MainTex, clamp(uv, 0.01, 0.99)).rgb, 0.5);
}
#endif
