// Translucent effects that fade in and out: haze, shafts of light, glass. Towards its outline a surface takes the reflection colour.
#pragma queue Transparent
#pragma blend Alpha
#pragma depth test
#pragma sides both
#include "include/sheet"

uniform vec4 _Color = vec4(1);      // in the vertices already
uniform float _Fade = 1;
uniform vec4 _ReflectionColor = vec4(0);

#ifdef VERTEX
void main()
{
    float slant = 1.0 - abs(dot(normalize(place()), worldNormal()));
    color.rgb = mix(color.rgb, _ReflectionColor.rgb, _ReflectionColor.a * (0.3 + 0.7 * slant));
    color.a *= _Fade;
}
#else
out vec4 pixel;

void main()
{
    pixel = texture(_MainTex, uv * _MainTex_ST.xy + _MainTex_ST.zw) * color;
}
#endif
