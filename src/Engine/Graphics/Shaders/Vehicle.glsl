// Vehicles, their parts and weapons: painted sheet metal, bare steel, rubber, glass. The only surfaces that mirror what is around them.
#pragma keywords STUDIO
#include "include/vertex"
#include "include/light"

// The paint, drawn for the whole vehicle; its opacity is roughness. Only painted surfaces read it.
uniform sampler2D _MainTex;
// Dirt and scratches, repeated every 1.1 m, for all the others.
uniform sampler2D _Grunge;
uniform vec4 _Color = vec4(1);

vary vec4 uv;        // in the paint; on the surface
vary vec3 side;      // the normal
vary vec4 way;       // from the camera; fog
vary vec4 light;     // without what is mirrored; share of the sun
vary vec4 paint;     // colour; glow
vary vec4 surface;   // painted, openness, wear, roughness
vary float metal;

#ifdef VERTEX
void main()
{
    vec3 place = worldPlace();
    vec3 normal = worldNormal();
    vec3 seen = bent(place);
    gl_Position = toClip * vec4(seen, 1);
    way.xyz = seen - eye.xyz;
    way.w = fogAt(length(way.xyz));
    side = normal;
    float sunShare = inLamps.a * copyLight.w;
    // The player must find his car in the darkest tunnel.
    light = vec4(max(lightOn(place, normal, inSurface.y, sunShare, inLamps.rgb * 2.0 + copyLight.rgb), vec3(0.14) * inSurface.y), sunShare);
    paint = vec4(inColor.rgb * tint.rgb, inColor.a);
    surface = inSurface;
    metal = inNormal.w;
    // Dirt lies on the object's own sides, wherever it stands.
    vec3 flat_ = abs(inNormal.xyz);
    vec2 on = flat_.y > max(flat_.x, flat_.z) ? inPosition.xz : flat_.x > flat_.z ? inPosition.zy : inPosition.xy;
    uv = vec4(inUv.xy, on * 0.9);
}
#else
out vec4 pixel;

// What a direction shows: road below, sky above, and in a studio two long lamps that draw the body's lines.
vec3 around(vec3 direction, float rough)
{
    vec3 high = mix(fog.rgb * fog.rgb, zenith.rgb * zenith.rgb, smoothstep(-0.1, 0.6, direction.y));
    vec3 color = mix(ground.rgb * 0.4, high, smoothstep(-0.06 - 0.5 * rough, 0.06 + 0.5 * rough, direction.y));
#ifdef STUDIO
    float soft = 0.05 + 0.45 * rough;
    float strip = exp(-pow((direction.y - 0.34) / soft, 2.0)) * 0.1 / soft;
    color += strip * (vec3(0.6, 1.0, 1.6) * smoothstep(0.2, 0.7, -direction.x) + vec3(1.8, 1.2, 0.7) * smoothstep(0.2, 0.7, direction.x));
#endif
    return color;
}

void main()
{
    vec3 normal = normalize(side), toEye = -normalize(way.xyz);
    vec4 drawn = texture(_MainTex, uv.xy);
    float dirt = texture(_Grunge, uv.zw).r;
    float painted = surface.x;

    // Edges are rubbed bright, corners keep their dirt.
    float worn = smoothstep(0.5, 0.72, 0.62 * surface.z + 0.5 * dirt) * (1.0 - painted) * metal;
    vec3 own = mix(paint.rgb * (0.78 + 0.3 * dirt), vec3(0.78, 0.8, 0.82), worn * 0.6);
    own = mix(own, vec3(0.36, 0.28, 0.2), 0.35 * smoothstep(0.75, 0.35, surface.y) * dirt);
    vec3 albedo = mix(own, drawn.rgb * paint.rgb, painted) * _Color.rgb;
    float rough = clamp(mix(surface.w + 0.2 * (dirt - 0.5), drawn.a, painted), 0.04, 1.0);

    float facing = max(dot(normal, toEye), 0.0);
    float graze = pow(1.0 - facing, 5.0);
    vec3 mirrored = reflect(-toEye, normal);
    float open = surface.y;
    vec3 base = albedo * albedo;
    vec3 shine = mix(vec3(0.04), base, metal);

    vec3 color = base * light.rgb * (1.0 - 0.65 * metal);
    color += around(mirrored, rough) * mix(shine, vec3(1), 0.07 * graze) * open;
    // The sun's spot.
    float tight = rough * rough + 0.002, near = max(dot(normal, normalize(toEye + sunDirection.xyz)), 0.0);
    float spot = tight / (near * near * (tight * tight - 1.0) + 1.0);
    color += sun.rgb * light.a * min(0.22 * spot * spot, 24.0) * shine;
    // Clear coat: a second, sharp mirror over paint that is not rusty, in the paint's own hue.
    float coat = painted * (1.0 - smoothstep(0.45, 0.8, rough));
    vec3 hue = albedo / max(max(albedo.r, albedo.g), max(albedo.b, 0.05));
    color += around(mirrored, 0.05) * mix(vec3(1), hue, 0.55) * ((0.05 + 0.48 * graze) * coat * open);

    float haze = way.w * (1.0 - 0.75 * paint.a);
    vec3 lit = mix(sqrt(color), albedo, paint.a);
    pixel = vec4(lit * (1.0 - haze) + fogColor(-toEye) * haze, paint.a * (1.0 - haze));
}
#endif
