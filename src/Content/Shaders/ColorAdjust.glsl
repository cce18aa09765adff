// A texture whose colours a clip can adjust, optionally masked by a second one. 1 is neutral for each of the three values.
#pragma queue Transparent
#pragma blend Alpha
#pragma depth test
#pragma sides both
#pragma keywords USE_ALPHA_TEXTURE BRIGHTNESS SATURATION CONTRAST
#include "include/sheet"

uniform sampler2D _AlphaTex;
uniform vec4 _AlphaTex_ST = vec4(1, 1, 0, 0);
uniform vec4 _MainColor = vec4(1);
uniform float _Brightness = 1;
uniform float _Saturation = 1;
uniform float _Contrast = 1;

#ifdef VERTEX
void main()
{
    place();
}
#else
out vec4 pixel;

void main()
{
    pixel = texture(_MainTex, uv * _MainTex_ST.xy + _MainTex_ST.zw) * color * _MainColor;
#ifdef USE_ALPHA_TEXTURE
    pixel.a *= texture(_AlphaTex, uv * _AlphaTex_ST.xy + _AlphaTex_ST.zw).a;
#endif
#ifdef BRIGHTNESS
    pixel.rgb *= _Brightness;
#endif
#ifdef SATURATION
    pixel.rgb = mix(vec3(dot(pixel.rgb, vec3(0.299, 0.587, 0.114))), pixel.rgb, _Saturation);
#endif
#ifdef CONTRAST
    pixel.rgb = mix(vec3(0.5), pixel.rgb, _Contrast);
#endif
}
#endif
