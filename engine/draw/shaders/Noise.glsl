uniform sampler2D _NoiseMap;

// Four different kinds of soft chance between 0 and 1, a hill for each unit, again every 32 units.
vec4 Clouds(vec2 at)
{
    return texture(_NoiseMap, at / 32.0);
}

float Random(vec3 p)
{
    p = fract(p * 0.3183099 + 0.1) * 17.0;
    return fract(p.x * p.y * p.z * (p.x + p.y + p.z));
}

// Smooth hills between 0 and 1, one for each unit.
float Noise(vec3 p)
{
    vec3 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(mix(Random(i), Random(i + vec3(1, 0, 0)), f.x), mix(Random(i + vec3(0, 1, 0)), Random(i + vec3(1, 1, 0)), f.x), f.y),
        mix(mix(Random(i + vec3(0, 0, 1)), Random(i + vec3(1, 0, 1)), f.x), mix(Random(i + vec3(0, 1, 1)), Random(i + vec3(1, 1, 1)), f.x), f.y), f.z);
}
