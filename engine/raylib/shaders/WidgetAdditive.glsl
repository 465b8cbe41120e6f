#name Unlit/Additive
#queue 3000
#blend premultiplied
#depth test
#cull none

// Light is only added: nothing behind it gets darker.
uniform sampler2D _MainTex;

#include WidgetCorners

void main()
{
    vec4 c = texture(_MainTex, place) * tint * Clip(world);
    result = vec4(c.rgb, 0.0);
}
