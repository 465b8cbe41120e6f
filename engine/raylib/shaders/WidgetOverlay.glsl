#name Unlit/Overlay
#queue 3000
#blend premultiplied
#depth test
#cull none

// Dark grounds get darker and light ones lighter; the grey picture changes nothing.
uniform sampler2D _MainTex;
uniform sampler2D _Behind;

#include WidgetCorners

void main()
{
    vec4 c = texture(_MainTex, place) * tint * Clip(world);
    vec3 under = texelFetch(_Behind, ivec2(gl_FragCoord.xy), 0).rgb;
    vec3 layer = c.rgb / max(c.a, 1e-4);
    vec3 mixed = mix(2.0 * under * layer, 1.0 - 2.0 * (1.0 - under) * (1.0 - layer), step(0.5, under));
    result = vec4(mixed * c.a, c.a);
}
