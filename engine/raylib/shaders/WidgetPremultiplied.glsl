#name Unlit/Premultiplied Colored
#queue 3000
#blend premultiplied
#depth test
#cull none

// The corners' colours are multiplied by their alpha already.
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
    tint = vertexColor;
    gl_Position = _WorldToClip * p;
}

#fragment
in vec2 place;
in vec2 world;
in vec4 tint;

void main()
{
    result = Picture(_MainTex, place) * tint * Clip(world);
}
