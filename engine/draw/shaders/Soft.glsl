#name Engine/Soft
#blend none
#depth none
#cull none

// Out of focus: a spiral of samples in which bright places weigh more, so that lamps become discs.
uniform sampler2D _MainTex;
uniform vec2 _Pixel;

#include WholePicture

void main()
{
    vec3 sum = vec3(0.0);
    float weights = 0.0;
    for (int i = 0; i < 22; i++)
    {
        float angle = float(i) * 2.39996, far = sqrt(float(i) + 0.5) * 0.52;
        vec3 color = texture(_MainTex, at + _Pixel * far * vec2(cos(angle), sin(angle))).rgb;
        float weight = 1.0 + 6.0 * dot(color, color);
        sum += color * weight;
        weights += weight;
    }
    result = vec4(sum / weights, 1.0);
}
