// A loot box under the trader's work lamp, with its own light inside. It ignores the scene's light.
// Surface: metal, openness, worn edge, and 1 on the medal, whose emblem is a texture.
#include "include/vertex"

uniform sampler2D _MainTex;
uniform sampler2D _Emblem; // black
// The colour of the light inside, and its strength.
uniform vec4 _Inside = vec4(0);

vary vec3 normal;
vary vec3 toEye;
vary vec2 uv;
vary vec4 paint;
vary vec4 surface;

#ifdef VERTEX
void main()
{
    vec3 place = worldPlace();
    gl_Position = toClip * vec4(bent(place), 1);
    normal = worldNormal();
    toEye = eye.xyz - place;
    uv = inUv.xy;
    paint = inColor * vec4(tint.rgb, 1);
    surface = inSurface;
}
#else
out vec4 pixel;

void main()
{
    vec3 n = normalize(normal);
    float dirt = 2.0 * texture(_MainTex, uv).r;
    vec3 color = paint.rgb * mix(dirt * dirt, dirt, surface.x) * (1.0 + 0.3 * surface.z);
    if (surface.w > 0.5)
    {
        float sign = texture(_Emblem, uv).a, shadow = texture(_Emblem, uv - vec2(0.02, 0.035)).a;
        color = mix(paint.rgb * 0.5 * (1.0 - 0.7 * shadow), vec3(1.0, 0.96, 0.86) * (0.72 + 0.4 * shadow), sign);
    }
    vec3 lamp = normalize(vec3(-0.35, 0.75, -0.6)), mirrored = reflect(-normalize(toEye), n);
    vec3 light = vec3(1.5, 1.25, 0.95) * max(dot(n, lamp), 0.0) + vec3(0.1, 0.13, 0.19)
        + vec3(0.25, 0.5, 0.9) * max(dot(n, vec3(0.9, 0.3, 0.3)), 0.0);
    float streak = pow(max(dot(mirrored, lamp), 0.0), 10.0) * 1.5 + 0.3 * smoothstep(-0.5, 0.2, mirrored.y + 0.5 * mirrored.x);
    vec3 lit = color * sqrt((light + surface.x * streak * dirt) * 0.7 * (0.25 + 0.75 * surface.y * surface.y));
    lit += color * _Inside.rgb * _Inside.a * 0.1 * (0.3 + surface.z);
    pixel = mix(vec4(lit, 0.0), vec4(_Inside.rgb * (0.04 + _Inside.a * 1.3), min(_Inside.a, 1.0)), paint.a);
}
#endif
