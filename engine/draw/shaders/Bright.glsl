#name Engine/Bright
#blend none
#depth none
#cull none

// What is brighter than the first number of _Pixel.
uniform sampler2D _MainTex;
uniform vec2 _Pixel;

#include WholePicture

void main()
{
    vec3 color = texture(_MainTex, at).rgb;
    float light = dot(color, vec3(0.299, 0.587, 0.114));
    result = vec4(color * smoothstep(_Pixel.x, 1.0, light), 1.0);
}
