#pragma queue Transparent
#pragma depth off
#pragma sides both
// Blends three colour lookup tables into one, so that each pixel needs only one lookup.
// With 128 slices, there is no need to interpolate between slices.
#pragma keywords VQ_COLOR_CORRECTION VQ_COLOR_CORRECTION_BLEND VQ_COLOR
#include "include/screen"

uniform sampler2D _ColorCorrection_LUT;
uniform sampler2D _ColorCorrection_LUT_Blend;
uniform sampler2D _Beast_LUT;
uniform float _ColorCorrection_Contribution = 0.0;
uniform float _ColorCorrection_Blend_Factor = 0.0;
uniform float _Beast_Blend = 0.0;

#ifdef FRAGMENT
out vec4 pixel;

// A colour lookup table has 16 slices of 16 x 16: red goes right, green down, blue from slice to slice.
vec3 lookUp(sampler2D table, vec3 color)
{
    vec3 at = clamp(color, 0.0, 1.0) * 15.0;
    float slice = min(floor(at.b), 14.0);
    vec2 place = vec2((slice * 16.0 + at.r + 0.5) / 256.0, (at.g + 0.5) / 16.0);
    return mix(texture(table, place).rgb, texture(table, place + vec2(1.0 / 16.0, 0)).rgb, at.b - slice);
}

void main()
{
    vec2 cell = floor(gl_FragCoord.xy);
    vec3 color = vec3(mod(cell.x, 16.0) / 15.0, cell.y / 15.0, floor(cell.x / 16.0) / 127.0);
#ifdef VQ_COLOR_CORRECTION
    vec3 graded = lookUp(_ColorCorrection_LUT, color);
#ifdef VQ_COLOR_CORRECTION_BLEND
    graded = mix(graded, lookUp(_ColorCorrection_LUT_Blend, color), _ColorCorrection_Blend_Factor);
#endif
    color = mix(color, graded, _ColorCorrection_Contribution);
#endif
#ifdef VQ_COLOR
    color = mix(color, lookUp(_Beast_LUT, color), _Beast_Blend);
#endif
    pixel = vec4(color, 1);
}
#endif
