#name Unlit/Grayscale
#queue 3000
#blend premultiplied
#depth test
#cull none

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
    vec4 c = Picture(_MainTex, place) * tint;
    result = vec4(vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), c.a) * Clip(world);
}
