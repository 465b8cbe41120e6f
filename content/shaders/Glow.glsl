#queue 3000
#blend additive
#depth test
#cull none

// Lamps and their beams in the haze. Edges that turn away fade; the first texture number fades along a beam.
#vertex
out vec3 place;
out vec3 direction;
out vec4 tint;
out float share;

void main()
{
    vec4 p = InWorld();
    place = p.xyz;
    direction = mat3(_ObjectToWorld) * normal;
    tint = vertexColor;
    share = texturePoint.x;
    gl_Position = _WorldToClip * p;
}

#fragment
in vec3 place;
in vec3 direction;
in vec4 tint;
in float share;

void main()
{
    float facing = abs(dot(normalize(direction), normalize(_CameraPosition - place)));
    result = vec4(tint.rgb, tint.a * facing * facing * share);
}
