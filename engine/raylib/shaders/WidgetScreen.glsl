#name Unlit/Screen
#queue 3000
#blend premultiplied
#depth test
#cull none

// As two slides thrown onto one wall: it gets lighter, and white at the most.
uniform sampler2D _MainTex;

#vertex
out vec2 place;
out vec2 world;
out vec4 tint;

void main()
{
    vec4 p = InWorld();
    place = texturePoint;
    world = p.xy;
    tint = vec4(vertexColor.rgb * vertexColor.a, vertexColor.a);
    gl_Position = _WorldToClip * p;
}

#fragment
in vec2 place;
in vec2 world;
in vec4 tint;

void main()
{
    vec4 c = texture(_MainTex, place) * tint * Clip(world);
    result = vec4(c.rgb, max(c.r, max(c.g, c.b)));
}
