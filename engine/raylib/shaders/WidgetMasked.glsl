#name Unlit/Masked Colored
#queue 3000
#blend premultiplied
#depth test
#cull none

// Shows a picture through the alpha of another one, which is stretched over _MaskRect (left, bottom, width, height of the picture).
uniform sampler2D _MainTex;
uniform sampler2D _Mask;
uniform vec4 _MaskRect = vec4(0.0, 0.0, 1.0, 1.0);

#include WidgetCorners

void main()
{
    result = Picture(_MainTex, place) * tint * texture(_Mask, (place - _MaskRect.xy) / _MaskRect.zw).a * Clip(world);
}
