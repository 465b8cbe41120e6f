#name Custom/SimpleGrabPassBlur
#queue 3000
#blend premultiplied
#depth test
#cull none

// A pane of frosted glass: what was drawn so far, out of focus.
uniform sampler2D _Behind;
uniform float _Radius = 3.0;

#vertex
out vec2 world;
out vec4 tint;

void main()
{
    vec4 p = InWorld();
    world = p.xy;
    tint = vertexColor;
    gl_Position = _WorldToClip * p;
}

#fragment
in vec2 world;
in vec4 tint;

void main()
{
    vec2 size = vec2(textureSize(_Behind, 0));
    vec3 sum = vec3(0.0);
    for (int i = 0; i < 32; i++)
    {
        float angle = float(i) * 2.39996, far = sqrt((float(i) + 0.5) / 32.0) * _Radius * 3.0;
        sum += texture(_Behind, (gl_FragCoord.xy + far * vec2(cos(angle), sin(angle))) / size).rgb;
    }
    float alpha = tint.a * Clip(world);
    result = vec4(sum / 32.0 * tint.rgb * alpha, alpha);
}
