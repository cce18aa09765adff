// Additive light in the air: the rays out of a loot box, the cone under a lamp. The vertices' alpha is its strength.
#pragma queue Transparent
#pragma blend Add
#pragma depth test
#pragma sides both
#include "include/vertex"

uniform vec4 _Color = vec4(1);

vary float share;

#ifdef VERTEX
void main()
{
    gl_Position = toClip * vec4(bent(worldPlace()), 1);
    share = inColor.a;
}
#else
out vec4 pixel;

void main()
{
    pixel = vec4(_Color.rgb * _Color.a * share * share, 0);
}
#endif
