// Fire, smoke, dust, sparks, glows: pictures in the world. Colour in the picture is already multiplied by opacity.
#pragma queue Transparent
#pragma blend Sprite
#pragma depth test
#pragma sides both
#pragma keywords ONLY_COVER ONLY_GLOW
#include "include/vertex"
#include "include/light"

uniform sampler2D _MainTex; // dot

vary vec2 uv;
vary vec4 color;     // rgb: colour, dimmed by fog; a: opacity
vary vec4 inFog;     // rgb: fog colour; a: how additive the sprite is

#ifdef VERTEX
void main()
{
    vec3 place = worldPlace();
    vec3 seen = bent(place);
    gl_Position = toClip * vec4(seen, 1);
    vec3 way = seen - eye.xyz;
    float distance = length(way);
    float shines = inSurface.x;
    float haze = fogAt(distance);
    vec3 light = mix(vec3(1), sqrt(0.5 * (sky.rgb + ground.rgb) + 0.5 * sun.rgb), inSurface.y);
    color = vec4(inColor.rgb * (1.0 + inSurface.a * 255.0 / 64.0) * light * (1.0 - haze), inColor.a);
    // Smoke that the camera flies through would otherwise black out the picture.
    color.a *= smoothstep(0.5, 4.0, distance);
    // Light that is only added fades in fog; smoke takes its colour.
    inFog = vec4(hazeColor(place, way / distance) * haze * (1.0 - shines), shines);
    uv = inUv.xy;
}
#else
// Dual-source blending: the added colour with its glow, and its coverage of the background.
layout(location = 0, index = 0) out vec4 pixel;
#if !defined(ONLY_COVER) && !defined(ONLY_GLOW)
layout(location = 0, index = 1) out vec4 cover;
#endif

void main()
{
    vec4 drawn = texture(_MainTex, uv) * color.a;
    pixel = vec4(drawn.rgb * color.rgb + drawn.a * inFog.rgb, drawn.a * inFog.a * 0.7);
    float covered = drawn.a * (1.0 - inFog.a);
    // Where a driver can't do it, colour and glow are drawn one after the other.
#if defined(ONLY_COVER)
    pixel.a = covered;
#elif !defined(ONLY_GLOW)
    cover = vec4(covered);
#endif
}
#endif
