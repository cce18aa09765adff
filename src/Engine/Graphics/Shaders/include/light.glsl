// The lighting model shared by everything on the road, so that it all looks consistent.
// Colours are as painted, light is linear: a pixel is albedo * sqrt(light).

// 1 in a tunnel, 0 outside: each has its own light and fog, whichever of them the camera is in.
float roofed(vec3 place)
{
    vec4 past = smoothstep(-5.0, 5.0, place.z - roofs);
    return (past.x - past.y + past.z - past.w) * step(abs(place.x), 12.0) * step(place.y, 9.7);
}

// Ambient light, with the strength of the lamps in w.
vec4 lightAround(vec3 place, vec3 normal)
{
    float up = 0.5 + 0.5 * normal.y;
    return mix(vec4(mix(ground.rgb, sky.rgb, up), lamps.x), vec4(mix(roofGround.rgb, roofSky.rgb, up), roofSky.w), roofed(place));
}

// Light on a surface: openness to the sky, share of the sun, lamps near by.
vec3 lightOn(vec3 place, vec3 normal, float open, float sunShare, vec3 lampLight)
{
    vec3 toEye = normalize(eye.xyz - place);
    vec4 around = lightAround(place, normal);
    // Surfaces that face the camera are a little brighter, or whole facades would vanish in their own shade.
    vec3 light = around.rgb * open * (0.82 + 0.18 * max(-normal.z, 0.0));
    light += sun.rgb * max(dot(normal, sunDirection.xyz), 0.0) * sunShare;
    light += lampLight * around.w;
    // A rim light on the sun's side separates objects from their background.
    float edge = 1.0 - max(dot(normal, toEye), 0.0);
    float edge2 = edge * edge;
    vec3 rim = 0.55 * around.rgb + 0.16 * sun.rgb * max(-dot(toEye, sunDirection.xyz), 0.0);
    light += rim * edge2 * edge2 * open * max(normal.y + 0.35, 0.0);
    return light;
}

vec3 spotOn(vec3 place, vec3 normal)
{
#ifdef SPOT
    vec3 way = place - spotPlace.xyz;
    float distance = max(length(way), 0.01), left = max(1.0 - distance / spotPlace.w, 0.0);
    float inside = smoothstep(spotDirection.w, mix(spotDirection.w, 1.0, 0.6), dot(way, spotDirection.xyz) / distance);
    // The light only grazes the road, so every surface gets a minimum share.
    return spotLight.rgb * (inside * left * left * (0.25 + 0.75 * max(-dot(normal, way) / distance, 0.0)));
#else
    return vec3(0);
#endif
}

// Two beams ahead of the player's car.
vec3 headlightOn(vec3 place, vec3 normal)
{
    vec3 way = place - headlights.xyz;
    if (lamps.y <= 0.0 || way.z <= 0.0) return vec3(0);
    float width = 0.75 + 0.095 * way.z;
    vec2 side = (vec2(way.x - 0.7, way.x + 0.7)) / width;
    vec2 beams = exp(-side * side);
    float high = way.y / (0.6 + 0.07 * way.z);
    float facing = 0.35 + 0.65 * max(-normal.z, normal.y * 0.5);
    return vec3(1, 0.76, 0.44) * (lamps.y * (beams.x + beams.y) * exp(-high * high - 0.036 * way.z) * facing);
}

// The amount of fog at a distance, 0 to 1. Its colour depends only on the direction, so that far hills melt into the sky.
float fogAt(float distance)
{
    float thick = min(1.0 - exp(-pow(distance / fog.w, 1.7)), 0.96);
    return mix(thick, 1.0, smoothstep(fogTowardSun.w, zenith.w, distance));
}

// Hills and dips lift and lower the far end of the road; the horizon goes with it.
float horizon()
{
    return bend.y * 0.03;
}

vec3 fogColor(vec3 direction)
{
    float toSun = max(dot(direction, sunInSky.xyz), 0.0);
    toSun *= toSun;
    toSun *= toSun;
    // A low sun glows in a narrow part of the horizon.
    float narrow = toSun * toSun;
    narrow *= narrow;
    vec3 color = mix(fog.rgb, fogTowardSun.rgb, mix(toSun, narrow * narrow, sunInSky.w));
    color = mix(color, zenith.rgb, smoothstep(0.0, 0.13, direction.y - horizon()));
    // From deep inside a tunnel the world outside is only a glimmer, until its end comes near.
    return mix(color, roofFog.rgb, roofGround.w);
}

// The fog colour in front of a position, seen in a direction.
vec3 hazeColor(vec3 place, vec3 direction)
{
    return mix(fogColor(direction), roofFog.rgb, roofed(place));
}
