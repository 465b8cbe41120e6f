#name Unlit/Screen
#queue 3000
#blend premultiplied
#depth test
#cull none

// As two slides thrown onto one wall: it gets lighter, and white at the most.
uniform sampler2D _MainTex;

#include WidgetCorners

void main()
{
    vec4 c = texture(_MainTex, place) * tint * Clip(world);
    result = vec4(c.rgb, max(c.r, max(c.g, c.b)));
}
