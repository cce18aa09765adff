// One direction of a soft blur: seven texels with four reads, each between two of them.
vec4 spread(sampler2D picture, vec2 at, vec2 texel)
{
    vec2 near = texel * 0.6, far = texel * 2.4;
    return 0.36 * (texture(picture, at + near) + texture(picture, at - near))
        + 0.14 * (texture(picture, at + far) + texture(picture, at - far));
}
