// Cars and their parts: paint under clear coat, worn metal, glass, rubber and lamps.
// Lighting is per vertex, reflections per pixel. Coat.cs repeats the paint's formulas for the pictures in menus.
#pragma keywords PAINT STUDIO VQ_IOS_SPECULAR
#include "include/vertex"
#include "include/light"

uniform vec4 _Color = vec4(1);
uniform sampler2D _MainTex; // black
uniform sampler2D _Wear; // black
// How much of the light from above gets past what stands around; the zenith is in its middle, the horizon its rim.
uniform sampler2D _Cube;
uniform float _Damage = 0.0;
uniform float _Blood = 0.0;
uniform float _Braking = 0.0;
uniform float _Headlights = 0.0;
// 1 for a wreck that has burnt out: soot, broken glass, dead lamps.
uniform float _Burnt = 0.0;
#ifdef PAINT
uniform sampler2D _Seams;
uniform vec4 _Second = vec4(0);
uniform vec4 _Third = vec4(0);
uniform vec4 _Fourth = vec4(0);
uniform float _Age = 0.5;
// From 0 to 1: the paint glows like iron in a forge, most of all where it turns away from the eye.
uniform float _Rage = 0.0;
#endif
#ifdef STUDIO
// Studio soft boxes beside and above the car; their directions rotate with the camera.
uniform vec4 _KeyLight = vec4(1.9, 1.55, 1.1, 0);
uniform vec4 _RimLight = vec4(0.35, 0.75, 1.2, 0);
uniform vec4 _FillLight = vec4(0.42, 0.34, 0.26, 0);
#endif

vary vec3 place;
vary vec3 normal;
vary vec4 light;     // rgb: light on the surface; a: openness to the sky
vary vec4 stuff;     // metal, wear of edges, roughness, glow
vary vec3 color;
vary vec2 uv;
vary vec4 mist;

#ifdef VERTEX
void main()
{
    place = worldPlace();
    normal = worldNormal();
    gl_Position = toClip * vec4(bent(place), 1);

    float open = inSurface.y;
#ifdef STUDIO
    vec3 toEye = normalize(eye.xyz - place);
    vec3 side = normalize(cross(vec3(0, 1, 0), toEye));
    float above = max(dot(normal, normalize(vec3(0, 1, 0) + 0.35 * toEye - 0.35 * side)), 0.0);
    float behind = max(dot(normal, normalize(side - 0.55 * toEye + vec3(0, 0.35, 0))), 0.0);
    float ahead = max(dot(normal, normalize(toEye + 0.5 * side)), 0.0);
    light.rgb = (mix(ground.rgb, sky.rgb, 0.5 + 0.5 * normal.y) + _FillLight.rgb * ahead) * open
        + (_KeyLight.rgb * above + _RimLight.rgb * behind) * (0.25 + 0.75 * open);
#else
    light.rgb = lightOn(place, normal, open, inLamps.a * copyLight.w * smoothstep(0.05, 0.4, open), inLamps.rgb * 2.0 + copyLight.rgb);
#ifdef PAINT
    // Extra ambient light keeps the paint's colour visible on the shaded side.
    light.rgb += 0.35 * open * mix(ground.rgb, sky.rgb, 0.5 + 0.5 * normal.y);
#endif
    // The player must find his car in the darkest tunnel.
    light.rgb = max(light.rgb, vec3(0.14) * open);
#endif
    light.a = open;
    float glow = inColor.a * tint.a;
    if (inSurface.x > 0.75) glow = min(glow + 0.5 * _Headlights, 1.0);
    else if (inSurface.x > 0.25) glow = min(glow + 0.6 * _Braking, 1.0);
    stuff = vec4(inNormal.w, inSurface.z, inSurface.w, glow * (1.0 - _Burnt));
    color = inColor.rgb * tint.rgb;
    uv = inUv.xy;
    vec3 way = place - eye.xyz;
    float distance = length(way);
    float haze = fogAt(distance) * (1.0 - 0.75 * glow);
    mist = vec4(fogColor(way / distance) * haze, haze);
}
#else
out vec4 pixel;

// The reflected environment: road below, sky above, and the brightest line at the horizon.
vec3 mirrored(vec3 direction, float roughness)
{
    float soft = 0.05 + roughness * roughness;
    float free = mix(textureLod(_Cube, 0.5 + 0.5 * direction.xz / (1.0 + abs(direction.y)), 0.0).r, 1.0, roughness);
#ifdef STUDIO
    float up = clamp(direction.y / (soft + 0.2) * 0.5 + 0.5, 0.0, 1.0);
    vec3 around = mix(ground.rgb * 0.3, sky.rgb * 0.9, up);
    // A car photographer's two strips of light, cool on one side and warm on the other: they run along the shoulder as one bright line.
    float high = direction.y - 0.36;
    float strip = exp(-high * high / (0.010 + soft * soft)) * 0.16 / (0.11 + soft);
    float side = dot(normalize(cross(vec3(0, 1, 0), look.xyz)), direction);
    return (around + strip * mix(vec3(1.8, 1.2, 0.7), vec3(0.6, 1.0, 1.6), smoothstep(-0.4, 0.4, side)) * 2.0) * free;
#else
    // The sky's colours as in the fog, but without the sun, whose highlight is added below.
    vec3 above = mix(fog.rgb, zenith.rgb, clamp(direction.y * 2.0, 0.0, 1.0));
    // Desaturate the sky, so that black paint does not look blue.
    above = mix(vec3(dot(above, vec3(0.3333))), above, 0.45);
    vec3 below = ground.rgb * (0.35 * sun.g * sunDirection.y + 0.35);
    float band = 1.0 + 0.8 / (1.0 + direction.y * direction.y / (0.02 + soft * soft));
    return mix(below, above * above * (band * free), clamp((direction.y - 0.02) / (soft + 0.06) * 0.5 + 0.5, 0.0, 1.0));
#endif
}

void main()
{
    vec3 n = normalize(normal), toEye = normalize(eye.xyz - place);
    float open = light.a, roughness = stuff.z, metal = stuff.x, coat = 0.0;
#ifdef PAINT
    vec4 wear = texture(_Wear, uv);
    // The mask has soft edges; this sharpens them.
    vec3 shares = clamp((texture(_MainTex, uv).rgb - 0.5) * 3.0 + 0.5, 0.0, 1.0);
    vec3 albedo = mix(mix(mix(_Color.rgb, _Second.rgb, shares.r), _Third.rgb, shares.g), _Fourth.rgb, shares.b);
    albedo *= texture(_Seams, uv).r * 2.0;
    float age = _Age + 0.6 * _Damage;
    float chip = clamp((wear.g - 0.74 + 0.06 * age + 0.10 * _Damage) * 25.0, 0.0, 1.0);
    float rust = clamp((wear.r - 0.90 + 0.24 * age) * 33.0, 0.0, 1.0);
    float dust = clamp(wear.b * 0.7 - 0.05, 0.0, 0.75) * (0.4 + 0.6 * min(age, 1.0));
    albedo = mix(albedo, vec3(0.42, 0.40, 0.38), chip * 0.8);
    albedo = mix(albedo, mix(vec3(0.29, 0.149, 0.082), vec3(0.604, 0.353, 0.173), wear.g), rust);
    albedo = mix(albedo, vec3(0.541, 0.459, 0.345), dust * 0.7);
    float stain = clamp((wear.a - 1.0 + 0.92 * _Blood) * 12.0, 0.0, 1.0);
    albedo = mix(albedo, vec3(0.36, 0.03, 0.02), stain * 0.9);
    // The paint survives in a few blistered patches.
    float soot = _Burnt * clamp(1.25 - 1.1 * wear.r * wear.g, 0.55, 0.97);
    albedo = mix(albedo, vec3(0.13, 0.115, 0.105) * (0.6 + 0.8 * wear.g), soot);
    coat = (1.0 - max(rust, dust)) * (1.0 - 0.5 * stain) * (1.0 - _Burnt);
    roughness = 0.18 + 0.7 * (1.0 - coat);
#else
    vec3 albedo = color;
    vec4 wear = texture(_Wear, uv);
    float knocked = smoothstep(0.50, 0.72, 0.62 * stuff.y + 0.45 * wear.r + 0.5 * (wear.g - 0.5));
    float hard = 1.0 - smoothstep(0.80, 0.86, roughness);
    albedo = mix(albedo * (0.82 + 0.36 * wear.g), vec3(0.62, 0.63, 0.64), knocked * hard * 0.7);
    metal = mix(metal, 1.0, knocked * hard * 0.6);
    // Dirt collects in crevices.
    albedo = mix(albedo, vec3(0.30, 0.24, 0.18), (1.0 - open) * 0.45 * wear.b);
    float stain = clamp((wear.a - 1.0 + 0.55 * _Blood) * 6.0, 0.0, 1.0);
    albedo = mix(albedo, vec3(0.36, 0.03, 0.02), stain * 0.8);
    if (_Burnt > 0.0)
    {
        // Shards in the frame, and a black hole between them.
        bool isGlass = roughness < 0.08;
        float shard = smoothstep(0.56, 0.6, wear.g + 0.25 * (1.0 - open));
        vec3 burnt = isGlass ? mix(vec3(0.03), vec3(0.42, 0.45, 0.44), shard) : vec3(0.15, 0.135, 0.125) * (0.6 + 0.8 * wear.g);
        albedo = mix(albedo, burnt, _Burnt * (isGlass ? 1.0 : 0.88));
        roughness = mix(roughness, 0.85, _Burnt);
        metal *= 1.0 - 0.7 * _Burnt;
    }
#endif
    vec3 base = albedo * albedo;
    float edge = 1.0 - max(dot(n, toEye), 0.0);
    edge *= edge * edge * edge;
    // Glass gets extra reflectance, because it has two panes with darkness behind them.
    vec3 clear = mix(vec3(roughness < 0.08 ? 0.16 : 0.045), base, metal);
#ifdef PAINT
    // Clear coat is a second, smooth layer, slightly tinted by the paint. It replaces the paint's own reflection.
    vec3 strength = mix(vec3(1), base / (max(base.r, max(base.g, base.b)) + 0.001), 0.55) * (0.07 + 0.40 * edge) * coat
        + (1.0 - coat) * 0.02;
    vec3 shine = mirrored(reflect(-toEye, n), 0.1) * strength;
#else
    vec3 shine = mirrored(reflect(-toEye, n), roughness) * mix(clear, vec3(1), 0.5 * edge * (1.0 - roughness));
#endif
#ifndef STUDIO
    // The sun's specular highlight.
    float a = roughness * roughness + 0.002, near = max(dot(n, normalize(toEye + sunDirection.xyz)), 0.0);
    float spread = near * near * (a * a - 1.0) + 1.0;
    shine += sun.rgb * clear * min(0.22 * a * a / (spread * spread), 24.0);
#ifdef VQ_IOS_SPECULAR
    shine += sun.rgb * coat * pow(near, 200.0);
#endif
#endif
    shine *= open;
    // Embers, and the glow of the flames at the outline: by night the wreck would be black before black.
    if (_Burnt > 0.0)
        shine += _Burnt * vec3(1.0, 0.28, 0.05) * (0.012 + 0.14 * sqrt(edge) + 0.6 * smoothstep(0.74, 0.92, wear.g));
    vec3 lit = base * light.rgb * (1.0 - 0.7 * metal);
    vec3 painted = mix(sqrt(lit + shine), color, stuff.w);
    pixel = vec4(painted * (1.0 - mist.a) + mist.rgb, stuff.w * (1.0 - mist.a));
#ifdef PAINT
    // Red-hot steel, yellow at its outline. It replaces the paint, because adding it would turn a dark car brown.
    float heat = clamp(1.1 * sqrt(edge) + 0.9 * (wear.g - 0.5) + 0.3 * albedo.g, 0.0, 1.0);
    pixel = mix(pixel, vec4(mix(vec3(1.0, 0.2, 0.02), vec3(1.0, 0.88, 0.3), heat), 0.45 + 0.5 * heat), _Rage * (0.72 + 0.25 * heat));
#endif
}
#endif
