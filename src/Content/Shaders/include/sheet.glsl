// Shared by the translucent effects, which stand in the world or on a screen and have extra textures besides the main one.
#include "include/vertex"
#include "include/light"

uniform sampler2D _MainTex;
uniform vec4 _MainTex_ST = vec4(1, 1, 0, 0);

vary vec4 color;
vary vec2 uv;       // as the mesh has it

#ifdef VERTEX
// Writes the vertex's outputs and returns the vector from the camera to it.
vec3 place()
{
    vec3 seen = bent(worldPlace());
    gl_Position = toClip * vec4(seen, 1);
    color = vec4(inColor.rgb * (1.0 + inSurface.a * 255.0 / 64.0), inColor.a * (1.0 - fogAt(distance(seen, eye.xyz))));
    // The main texture's scale and offset are baked into the vertices; undo them for the other textures.
    uv = (inUv.xy - _MainTex_ST.zw) / _MainTex_ST.xy;
    return seen - eye.xyz;
}
#endif
