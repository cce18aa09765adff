// A table of colours has 16 slices of 16 x 16: red goes right, green down, blue from slice to slice.
vec3 lookUp(sampler2D table, vec3 color)
{
    vec3 at = clamp(color, 0.0, 1.0) * 15.0;
    float slice = min(floor(at.b), 14.0);
    vec2 place = vec2((slice * 16.0 + at.r + 0.5) / 256.0, (at.g + 0.5) / 16.0);
    return mix(texture(table, place).rgb, texture(table, place + vec2(1.0 / 16.0, 0)).rgb, at.b - slice);
}
