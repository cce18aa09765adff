#pragma queue Transparent
#pragma blend Alpha
#pragma depth off
#pragma sides both
#include "include/vertex"

// Colour, scale and offset are in the vertices already.
uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1);

vary vec4 color;
vary vec2 uv;

#ifdef VERTEX
void main()
{
    gl_Position = toClip * vec4(worldPlace(), 1);
    color = vec4(inColor.rgb * (1.0 + inSurface.a * 255.0 / 64.0), inColor.a);
    uv = inUv.xy;
}
#else
out vec4 pixel;

void main()
{
    pixel = texture(_MainTex, uv) * color;
}
#endif
