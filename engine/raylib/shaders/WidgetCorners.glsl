// The corners of a picture of the interface: the colour is multiplied by its alpha here.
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
