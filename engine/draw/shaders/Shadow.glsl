#name Engine/Shadow

#vertex
void main()
{
    gl_Position = _WorldToClip * _ObjectToWorld * BoneWay() * vec4(point, 1.0);
}

#fragment
void main()
{
    result = vec4(1.0);
}
