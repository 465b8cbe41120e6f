// A boxer of whom one sees only the outline.
uniform vec4 _Color = vec4(0.035, 0.06, 0.055, 1.0);

#vertex
out vec3 place;
out vec3 direction;

void main()
{
    mat4 way = _ObjectToWorld * BoneWay();
    vec4 p = way * vec4(point, 1.0);
    place = p.xyz;
    direction = mat3(way) * normal;
    gl_Position = _WorldToClip * p;
}

#fragment
#include Light

in vec3 place;
in vec3 direction;

void main()
{
    vec3 n = normalize(direction), view = normalize(_CameraPosition - place);
    float rim = smoothstep(0.5, 0.95, 1.0 - clamp(dot(n, view), 0.0, 1.0));
    vec3 edge = _LeftColor * smoothstep(-0.1, 0.7, dot(n, _LeftDirection)) + _RightColor * smoothstep(-0.1, 0.7, dot(n, _RightDirection));
    result = Developed(Albedo(_Color.rgb) + edge * rim * 0.5, place);
}
