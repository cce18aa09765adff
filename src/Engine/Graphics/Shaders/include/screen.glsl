// A pass over a whole picture.
#include "include/frame"

vary vec2 uv;

#ifdef VERTEX
layout(location = 0) in vec3 inPosition;

void main()
{
    gl_Position = vec4(inPosition, 1);
    uv = inPosition.xy * 0.5 + 0.5;
}
#endif
