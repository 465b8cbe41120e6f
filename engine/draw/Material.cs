using System.Numerics;

namespace Engine;

/// <summary>What a surface looks like: a shader and the values of its properties.</summary>
public sealed class Material : IAsset<Material>
{
    int? queue;

    public Material(Shader shader, string name = "") => (this.shader, this.name) = (shader, name);

    public string name { get; set; }
    public Shader shader { get; set; }

    /// <summary>Lower ones are drawn first. −1 goes back to the shader's own: 2000 for solid surfaces, 3000 for the others.</summary>
    public int renderQueue
    {
        get => queue ?? shader.renderQueue;
        set => queue = value < 0 ? null : value;
    }

    public Texture? mainTexture
    {
        get => Get<Texture>("_MainTex");
        set => Set("_MainTex", value);
    }

    public Color color
    {
        get => values.Has("_Color") ? Get<Color>("_Color") : Color.white;
        set => Set("_Color", value);
    }

    /// <summary>Plain data in an order of its own, such as the part of a costume; the shader does not see it.</summary>
    public List<string> keywords { get; set; } = [];

    internal ShaderValues values { get; } = new();

    /// <summary>Whether the shader has that property.</summary>
    public bool Has(string property) => shader.Has(property);

    public void Set(string property, Texture? value) => values.Set(property, value);
    public void Set(string property, Color value) => values.Set(property, value);
    public void Set(string property, float value) => values.Set(property, value);
    public void Set(string property, Vector4 value) => values.Set(property, value);

    /// <summary>A texture, a colour, a float or a vector; the type's default where nothing is set.</summary>
    public T? Get<T>(string property) => values.Get<T>(property);

    public Material Clone()
    {
        var copy = new Material(shader, name) { queue = queue, keywords = [.. keywords] };
        values.CopyTo(copy.values);
        return copy;
    }

    /// <summary>
    /// A map with <c>shader</c> (one of the engine's or of <c>content/shaders</c>), <c>queue</c> and <c>keywords</c>; every other key is a property of the shader: a number, a colour,
    /// a list of numbers or the path of a texture.
    /// </summary>
    public static Material Read(AssetFile file)
    {
        var data = DataValue.Read(file);
        var shaderName = data["shader"] ?? throw data.Fault($"the material '{file.name}' names no shader");
        var shader = Shader.Find(shaderName.text) ?? AssetLoader.Load<Shader>($"shaders/{shaderName.text}") ?? throw shaderName.Fault($"there is no shader '{shaderName.text}'");
        var material = new Material(shader, file.name);
        material.Set(data);
        return material;
    }

    /// <summary>Changes what a map of a content file names.</summary>
    internal void Set(DataValue data)
    {
        foreach (var (key, value) in data.map)
            switch (key)
            {
                case "shader": break;
                case "queue": renderQueue = value.To<int>(); break;
                case "keywords": keywords = value.To<List<string>>(); break;
                default: Set(key, value); break;
            }
    }

    void Set(string property, DataValue value)
    {
        var uniform = Array.Find(shader.uniforms, u => u.name == property)
            ?? throw value.Fault($"the shader '{shader.name}' has no property '{property}'{Nearest.Hint(property, shader.uniforms.Select(u => u.name))}");
        if (uniform.isTexture)
            Set(property, value.To<Texture>());
        else if (value.isList)
            Set(property, new Vector4(value.list.Select(v => v.To<float>()).Concat([0f, 0f, 0f, 0f]).Take(4).ToArray()));
        else if (uniform.type is "float" or "int")
            Set(property, value.To<float>());
        else
            Set(property, value.To<Color>());
    }
}
