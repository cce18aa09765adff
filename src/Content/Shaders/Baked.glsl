// A room whose light was baked into its vertices and pictures. Only the welding arc and the fire still change it.
#include "include/vertex"

uniform sampler2D _MainTex;
#ifdef FLOOR
uniform sampler2D _Mirror;
#endif
// The place of each live light, and its strength.
uniform vec4 _Arc = vec4(0);
uniform vec4 _Fire = vec4(0);

vary vec2 uv;
vary vec4 lit;
vary vec3 sheen;

#ifdef VERTEX
float reach(vec4 light, vec3 place)
{
    vec3 way = light.xyz - place;
    return light.w / (1.0 + dot(way, way));
}

void main()
{
    vec3 place = worldPlace();
    gl_Position = toClip * vec4(bent(place), 1);
    vec3 live = vec3(0.6, 0.85, 1.3) * reach(_Arc, place) + vec3(1, 0.5, 0.15) * reach(_Fire, place);
    lit = vec4(inColor.rgb * 2.0 * (1.0 + live), inColor.a);
    uv = inUv.xy;
    float facing = max(dot(reflect(normalize(place - eye.xyz), vec3(0, 1, 0)), sunDirection.xyz), 0.0);
    sheen = vec3(0.07, 0.13, 0.19) * pow(facing, 5.0) * (1.0 - smoothstep(4.0, 9.0, length(place.xz)));
}
#else
out vec4 pixel;

void main()
{
    vec4 painted = texture(_MainTex, uv, -0.6);
    pixel = vec4(painted.rgb * lit.rgb, lit.a);
#ifdef FLOOR
    pixel.rgb += sheen * painted.a;
#ifdef WET
    pixel.rgb += texture(_Mirror, gl_FragCoord.xy * picture.zw).rgb * (0.5 * painted.a * painted.a);
#endif
#endif
}
#endif
