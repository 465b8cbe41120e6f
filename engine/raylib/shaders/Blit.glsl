#name Engine/Picture
#queue 3000
#blend premultiplied
#depth none
#cull none

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1.0);

#vertex
out vec2 place;

void main()
{
    place = texturePoint;
    gl_Position = _WorldToClip * InWorld();
}

#fragment
in vec2 place;

void main()
{
    result = texture(_MainTex, place) * vec4(_Color.rgb * _Color.a, _Color.a);
}
