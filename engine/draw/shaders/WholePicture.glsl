// One picture drawn over another from edge to edge: each point is where it was.
#vertex
out vec2 at;

void main()
{
    at = texturePoint;
    gl_Position = _WorldToClip * InWorld();
}

#fragment
in vec2 at;
