#pragma queue Transparent
#pragma blend Premultiplied
#pragma depth off
#pragma sides both
#pragma keywords MASKED ADDITIVE
#include "include/vertex"

// Letters, icons and plates, with premultiplied textures.
// The vertices carry the material's colour, the desaturation, and how much of the colour is additive.
uniform sampler2D _MainTex; // white
uniform sampler2D _Alpha; // white
uniform vec4 _Color = vec4(1);

vary vec4 color;
vary vec2 uv;
vary vec2 effect;

#ifdef VERTEX
void main()
{
    gl_Position = toClip * vec4(worldPlace(), 1);
    color = vec4(inColor.rgb * (1.0 + inSurface.a * 255.0 / 64.0) * inColor.a, inColor.a);
    uv = inUv.xy;
    effect = inSurface.xy;
}
#else
out vec4 pixel;

void main()
{
    // Bias towards the larger mipmap of an icon, because a stretched one is blurry.
    vec4 drawn = texture(_MainTex, uv, -0.45);
#ifdef MASKED
    drawn *= texture(_Alpha, uv).a;
#endif
    drawn.rgb = mix(drawn.rgb, vec3(dot(drawn.rgb, vec3(0.3, 0.59, 0.11))), effect.x);
    pixel = drawn * color;
    pixel.a *= 1.0 - effect.y;
#ifdef ADDITIVE
    pixel.a = 0.0;
#endif
}
#endif
