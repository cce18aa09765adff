// The ground: painted map with baked shade, and grain close up. Two texture fetches a pixel; it fills half the picture.
#pragma queue Ground
#pragma keywords WET SPOT AUTUMN SNOW
#include "include/vertex"
#include "include/light"

// Colour times openness to the sky; share of the sun.
uniform sampler2D _MainTex;
// Grain, cracks; gloss. One for each kind of soil.
uniform sampler2DArray _Detail;
uniform vec4 _Color = vec4(1);
// The reflection of what stands on the road, in screen space.
uniform sampler2D _Mirror;
uniform float _Wetness;

vary vec4 uv;
vary float soil;
vary vec4 shade;     // rgb: light in shadow; a: the sun's sheen
vary vec3 sunny;     // what the sun adds
vary vec3 inFog;
vary float slant;
vary float level;    // the mipmap of the grain
#ifdef SNOW
vary float outdoors;
#endif

#ifdef VERTEX
// The grain repeats every 5 m. It is turned against the road, because a repetition along the road would show.
const mat2 grain = mat2(0.8507, 0.5257, -0.5257, 0.8507) / 5.0;

// Choosing mipmaps here saves a software renderer a tenth of each pixel, and the vertices are close enough together.
float mipmapAt(float distance, float facing)
{
    const float texels = 1024.0 / 5.0;
    float pixel = distance * 2.0 * length(upward.xyz) * picture.w;
    // A camera close to the ground sees it so flat that the usual mipmaps would blur the grain away.
    return log2(texels * pixel / max(facing, 0.001)) + clamp(eye.y - 2.5, -1.7, 0.0) - 0.4;
}

void main()
{
    vec3 place = worldPlace();
    vec3 seen = bent(place);
    gl_Position = toClip * vec4(seen, 1);

    vec3 normal = worldNormal();
    vec3 way = seen - eye.xyz;
    float distance = length(way);
    vec3 direction = way / distance;
    float haze = fogAt(distance);
    vec4 open = lightAround(place, normal);
    vec3 around = open.rgb + (inLamps.rgb * 2.0 + copyLight.rgb) * open.w + headlightOn(place, normal) + spotOn(place, normal);
    // Even the lowest sun draws clear shadows.
    vec3 full = around + sun.rgb * max(dot(normal, sunDirection.xyz), 0.24);
    vec3 dark = 2.0 * sqrt(around);
    vec3 albedo = inColor.rgb * _Color.rgb * (1.0 - haze);
    float mirror = max(dot(reflect(direction, normal), sunDirection.xyz), 0.0);
    mirror *= mirror;
    float mirror4 = mirror * mirror;
    shade = vec4(dark * albedo, 0.32 * mirror4 * mirror4 * mirror * (1.0 - haze));
    sunny = (2.0 * sqrt(full) - dark) * albedo;
    inFog = hazeColor(place, direction) * haze;
    soil = floor(inSurface.x * 255.0 + 0.5);
    level = mipmapAt(distance, abs(dot(direction, normal)));
    uv = vec4(inUv.xy, grain * place.xz);
#ifdef SNOW
    outdoors = 1.0 - roofed(vec3(0, 0, place.z));
#endif
    // Seen from above, a puddle shows its bottom rather than a reflection.
    float steep = 1.0 + direction.y;
    slant = 0.12 + 0.88 * steep * steep;
}
#else
out vec4 pixel;

void main()
{
    // The map has 8 texels a metre. It is a little sharper than it should be, which keeps shadows far ahead from smearing out.
    vec4 map = textureLod(_MainTex, uv.xy, level - 5.5);
    vec4 detail = textureLod(_Detail, vec3(uv.zw, soil), level);
    vec3 light = shade.rgb + sunny * map.a;
    vec3 color = detail.rgb * map.rgb;
#ifdef AUTUMN
    color.r += 2.2 * max(color.g - max(color.r, color.b), 0.0) + 0.3 * max(color.g - color.b, 0.0);
#endif
#ifdef SNOW
    // Snow lies beside the road and reaches into the outer lanes in patches. The map's green channel keeps the baked shade.
    float snow = smoothstep(0.76, 0.87, abs(uv.x * 6.4 - 3.2) + 0.6 * (detail.g - 0.4) + 0.9 * (detail.a - 0.5) + soil) * outdoors;
    color.g = min(color.g, max(color.r, color.b));
    color = mix(color, vec3(0.385, 0.39, 0.43) * min(0.5 + 0.9 * map.g + 0.5 * detail.g, 1.1), snow);
#endif
    pixel = vec4(color * light + sun.rgb * (shade.a * detail.a * map.a) + inFog, 0);
#ifdef WET
    float puddle = 0.35 + 0.75 * smoothstep(0.5, 0.6, detail.a);
    vec4 mirrored = texture(_Mirror, gl_FragCoord.xy * picture.zw);
    float strength = puddle * slant * _Wetness;
    // The film of water adds what it mirrors, and hides little of the road: a dark house must not paint the road black.
    pixel = vec4(pixel.rgb * (1.0 - 0.45 * strength) + mirrored.rgb * (1.8 * strength), mirrored.a * 0.7 * strength);
#endif
}
#endif
