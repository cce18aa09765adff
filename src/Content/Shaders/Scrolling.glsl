// Light that sweeps over something: the product of up to three textures, each with its own offset and rotation.
#pragma queue Transparent
#pragma blend Add
#pragma depth test
#pragma sides both
#pragma keywords MAIN_TEX MASK EFFECT_TEX
#include "include/sheet"

uniform sampler2D _Mask;
uniform vec4 _Mask_ST = vec4(1, 1, 0, 0);
uniform sampler2D _EffectTex;
uniform vec4 _EffectTex_ST = vec4(1, 1, 0, 0);
uniform float _MainTexRotation;     // degrees, around the middle
uniform float _MaskRotation;
uniform float _EffectTexRotation;

#ifdef VERTEX
void main()
{
    place();
}
#else
out vec4 pixel;

vec4 read(sampler2D from, vec4 scaleAndOffset, float degrees)
{
    float across = cos(radians(degrees)), along = sin(radians(degrees));
    vec2 turned = mat2(across, along, -along, across) * (uv - 0.5) + 0.5;
    return texture(from, turned * scaleAndOffset.xy + scaleAndOffset.zw);
}

void main()
{
    vec4 light = color;
#ifdef MAIN_TEX
    light *= read(_MainTex, _MainTex_ST, _MainTexRotation);
#endif
#ifdef MASK
    light.a *= read(_Mask, _Mask_ST, _MaskRotation).a;
#endif
#ifdef EFFECT_TEX
    light *= read(_EffectTex, _EffectTex_ST, _EffectTexRotation);
#endif
    pixel = vec4(light.rgb, 0.5) * light.a;
}
#endif
