// One direction of a soft blur with four reads, each between two texels. At these distances each texel counts equally,
// or a small light would flicker as it moves.
const float NEAR = 0.75, FAR = 2.25;
const float NEAR_SHARE = 0.36, FAR_SHARE = 0.14;

vec4 spread(sampler2D picture, vec2 at, vec2 texel)
{
    vec2 near = texel * NEAR, far = texel * FAR;
    return NEAR_SHARE * (texture(picture, at + near) + texture(picture, at - near))
        + FAR_SHARE * (texture(picture, at + far) + texture(picture, at - far));
}
