#name Unlit/Grayscale
#queue 3000
#blend premultiplied
#depth test
#cull none

uniform sampler2D _MainTex;

#include WidgetCorners

void main()
{
    vec4 c = Picture(_MainTex, place) * tint;
    result = vec4(vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), c.a) * Clip(world);
}
