#name Lit/Figure
#queue 2000

// People and what they wear. Corners tell where a colour comes from: 0 their own, 1 the main colour, 2 the skin, 3 the trim; a
// value between 1 and 2 mixes hair into skin. Their first texture number is the gloss, their alpha how much sky they see.
uniform vec4 _Color = vec4(1.0);
uniform vec4 _SubColor = vec4(1.0);
uniform sampler2D _Matcap;                           // the skin's colour by the direction in which it faces
uniform float _Hair;                                 // 1: strands
uniform float _Stripe;                               // 1: side stripe and hem in the trim's colour

#vertex
out vec3 place;
out vec3 direction;
out vec3 built;
out vec4 tint;
out vec2 surface;

void main()
{
    mat4 way = _ObjectToWorld * BoneWay();
    vec4 p = way * vec4(point, 1.0);
    place = p.xyz;
    direction = mat3(way) * normal;
    built = point;
    tint = vertexColor;
    surface = texturePoint;
    gl_Position = _WorldToClip * p;
}

#fragment
#include Light
#include Noise

in vec3 place;
in vec3 direction;
in vec3 built;
in vec4 tint;
in vec2 surface;

void main()
{
    vec3 n = normalize(direction);
    vec3 color = _Color.rgb;
    float skin = clamp(surface.y - 1.0, 0.0, 1.0);
    if (surface.y < 0.5)
        color = vec3(1.0);
    else if (surface.y > 2.5)
    {
        color = _SubColor.rgb;
        skin = 0.0;
    }
    else if (skin > 0.0)
    {
        // The picture of a ball, lit from the eye: its edge is what turns away.
        vec3 view = normalize(_CameraPosition - place);
        float turned = sqrt(1.0 - pow(clamp(dot(n, view), 0.0, 1.0), 2.0));
        color = mix(color, texture(_Matcap, vec2(0.5 + 0.49 * turned, 0.5)).rgb, skin);
    }

    if (_Stripe > 0.0)
    {
        float edge = fwidth(built.z) + fwidth(built.x) + 0.01;
        float trim = min(max(abs(built.z + 0.02) - 0.3, 0.9 - abs(built.x)), built.y - 6.85);
        color = mix(color, _SubColor.rgb, smoothstep(edge, -edge, trim));
    }
    vec3 albedo = Albedo(color * tint.rgb);
    if (_Hair > 0.0)
    {
        float strand = Noise(built * vec3(26.0, 9.0, 5.0));
        albedo = albedo * (0.55 + 0.9 * strand) + 0.012 * strand;
        n = normalize(n + vec3(0.35 * (strand - 0.5), 0.0, 0.0));
    }
    result = Developed(Shade(albedo, n, place, tint.a, surface.x, skin), place);
}
