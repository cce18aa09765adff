#include "include/vertex"

uniform vec4 _Color = vec4(1);

vary vec4 color;

#ifdef VERTEX
void main()
{
    gl_Position = toClip * vec4(bent(worldPlace()), 1);
    color = vec4(inColor.rgb * tint.rgb * (0.6 + 0.4 * worldNormal().y), inColor.a);
}
#else
out vec4 pixel;

void main()
{
    pixel = color * _Color;
}
#endif
