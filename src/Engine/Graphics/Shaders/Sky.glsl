// The backdrop: the fog's colours, clouds, and three ridges that fade into the fog with distance.
#pragma queue Sky
#pragma depth test
#pragma sides both
#pragma keywords STARS LIGHTNING
#include "include/frame"
#include "include/light"

// Soft noise that repeats: red for clouds, green for ridges; blue are stars.
uniform sampler2D _MainTex; // black
uniform vec4 _Tint = vec4(1);
// Degrees by which the sky is turned.
uniform float _Rotation = 0.0;
uniform float _Clouds = 0.6;
// The radius of the sun or the moon in degrees.
uniform float _Disc = 2.0;
uniform float _Stars = 0.0;
// Strength of a flash now; its direction in turns; how far along its picture it is taken from.
uniform vec4 _Flash = vec4(0);
uniform vec4 _Ridges = vec4(0.55, 0.42, 0.36, 0.035);     // colour; height as a slope
// 0 for soft hills, 1 for table mountains.
uniform float _Mesas = 1.0;

vary vec3 ray;

#ifdef VERTEX
layout(location = 0) in vec3 inPosition;

void main()
{
    gl_Position = vec4(inPosition.xy, 1, 1);
    ray = look.xyz + across.xyz * inPosition.x + upward.xyz * inPosition.y;
    ray.y *= bend.z;
}
#else
out vec4 pixel;

void main()
{
    vec3 direction = normalize(ray);
    float height = direction.y - horizon();
    float turn = atan(direction.x, direction.z) / 6.2831853 + _Rotation / 360.0;
    vec3 color = fogColor(direction);

    float toSun = max(dot(direction, sunInSky.xyz), 0.0);
#ifdef STARS
    float star = texture(_MainTex, vec2(turn * 6.0, height * 0.955)).b;
    color += star * _Stars * smoothstep(0.02, 0.1, height) * vec3(0.85, 0.92, 1.0);
#endif
    float edge = 1.0 - 0.000152 * _Disc * _Disc;
    float disc = smoothstep(edge, mix(edge, 1.0, 0.15), toSun) * smoothstep(0.0, 0.01, height);
    color = mix(color + 0.18 * pow(toSun, 60.0) * min(sun.r, 1.0) * fogTowardSun.rgb, min(fogTowardSun.rgb * 1.5, 1.0), disc);

    float cloud = texture(_MainTex, vec2(turn * 6.0, height * 3.0 / (0.35 + abs(height)))).r;
    float cover = smoothstep(0.52, 0.72, cloud) * smoothstep(0.01, 0.07, height) * _Clouds;
    color = mix(color, mix(fog.rgb, fogTowardSun.rgb, 0.35 + 0.65 * toSun) * 1.05, cover);
#ifdef LIGHTNING
    // A crooked line from the clouds to the hills, in a glow that shows the clouds from inside.
    float aside = turn - _Flash.y, crook = texture(_MainTex, vec2(height * 1.7, _Flash.z)).r - 0.5;
    float bolt = 1.0 - smoothstep(0.0003, 0.0012, abs(aside + 0.05 * crook));
    color += _Flash.x * (vec3(0.30, 0.34, 0.46) * exp(-400.0 * aside * aside) * (0.4 + cloud) + vec3(0.9, 0.95, 1.0) * bolt);
#endif

    for (int i = 0; i < 3; i++)
    {
        float far = 1.0 - float(i) / 3.0;
        float noise = texture(_MainTex, vec2(turn * (4.0 + 3.0 * float(i)), 0.13 + 0.31 * float(i))).g;
        float top = _Ridges.a * (0.35 + 0.65 * far) * (0.3 + 1.1 * mix(noise, smoothstep(0.35, 0.65, noise), _Mesas));
        // Haze lies at the foot of the ridges, where the far end of the road fades into fog.
        float haze = min(0.68 + 0.22 * far + 0.4 * (1.0 - smoothstep(0.0, 0.03, height)), 1.0);
        color = mix(color, mix(_Ridges.rgb, fogColor(vec3(direction.x, horizon(), direction.z)), haze),
            (1.0 - smoothstep(top - 0.0012, top + 0.0012, height)) * step(0.001, _Ridges.a));
    }
    pixel = vec4(mix(color * _Tint.rgb, roofFog.rgb, roofGround.w), 0.35 * disc * (1.0 - roofGround.w));
}
#endif
