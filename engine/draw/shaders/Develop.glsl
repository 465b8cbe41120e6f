#name Engine/Develop
#blend none
#depth none
#cull none

uniform sampler2D _MainTex;
uniform sampler2D _Glow;
uniform vec4 _Amounts;                               // glow, vignette, contrast, saturation

#include WholePicture

void main()
{
    vec3 glow = texture(_Glow, at).rgb * _Amounts.x;
    vec3 color = texture(_MainTex, at).rgb;
    color = 1.0 - (1.0 - color) * (1.0 - glow);
    color = mix(vec3(dot(color, vec3(0.299, 0.587, 0.114))), color, _Amounts.w);
    color = (color - 0.5) * _Amounts.z + 0.5;
    vec2 corner = at * 2.0 - 1.0;
    result = vec4(color * (1.0 - _Amounts.y * smoothstep(0.5, 2.0, dot(corner, corner))), 1.0);
}
