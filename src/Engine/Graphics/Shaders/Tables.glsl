#pragma queue Transparent
#pragma depth off
#pragma sides both
// Makes one table of colours out of three and their shares: the whole picture then looks each pixel up only once.
#include "include/screen"
#include "include/table"

uniform sampler2D _Table;
uniform sampler2D _NextTable;
uniform sampler2D _StateTable;
uniform vec4 _Shares;

#ifdef FRAGMENT
out vec4 pixel;

void main()
{
    vec2 cell = floor(gl_FragCoord.xy);
    vec3 color = vec3(mod(cell.x, 16.0), cell.y, floor(cell.x / 16.0)) / 15.0;
    color = mix(color, mix(lookUp(_Table, color), lookUp(_NextTable, color), _Shares.y), _Shares.x);
    pixel = vec4(mix(color, lookUp(_StateTable, color), _Shares.z), 1);
}
#endif
