using System.Numerics;

namespace Engine;

public enum Blending { None, Alpha, Premultiplied, Additive }
public enum DepthUse { None, Test, TestAndWrite }
public enum Culling { None, Back, Front }

/// <summary>
/// A program of the graphics processor, written as one text: lines that begin with # say how its surfaces are drawn
/// (<c>#queue 3000</c>, <c>#blend premultiplied</c>, <c>#depth test</c>, <c>#cull none</c>), then come the uniforms, then
/// the parts <c>#vertex</c> and <c>#fragment</c>. <c>engine/raylib/shaders/Common.glsl</c> stands before every one of them.
/// </summary>
public sealed partial class Shader
{
    public Shader(string name, string source) => this.name = name;

    public string name { get; }

    /// <summary>False when the graphics processor refused it; the log says why.</summary>
    public bool isSupported { get; private set; } = true;

    /// <summary>2000 for solid surfaces, 3000 for those that one sees through.</summary>
    public int renderQueue { get; private set; } = 2000;
    public Blending blending { get; private set; }
    public DepthUse depth { get; private set; } = DepthUse.TestAndWrite;
    public Culling culling { get; private set; } = Culling.Back;

    /// <summary>Finds one of the engine's shaders or an added one; null if there is none of that name.</summary>
    public static Shader? Find(string name) => throw new NotImplementedException();

    /// <summary>Makes a shader findable. A later one of the same name replaces it.</summary>
    public static void Add(Shader shader) => throw new NotImplementedException();

    /// <summary>Whether the shader has a property of that name.</summary>
    public bool Has(string property) => throw new NotImplementedException();

    /// <summary>Sets a property for all shaders that have it, wherever a material leaves it open.</summary>
    public static void SetGlobal(string property, Color value) => globals.Set(property, value);
    public static void SetGlobal(string property, float value) => globals.Set(property, value);
    public static void SetGlobal(string property, Vector4 value) => globals.Set(property, value);
    public static void SetGlobal(string property, in Matrix4x4 value) => globals.Set(property, value);
    public static void SetGlobal(string property, Texture? value) => globals.Set(property, value);

    internal static ShaderValues globals { get; } = new();
}

/// <summary>Values for a shader's properties, by name: the inside of a material.</summary>
public sealed partial class ShaderValues
{
    public void Set(string property, float value) => throw new NotImplementedException();
    public void Set(string property, Color value) => throw new NotImplementedException();
    public void Set(string property, Vector4 value) => throw new NotImplementedException();
    public void Set(string property, in Matrix4x4 value) => throw new NotImplementedException();
    public void Set(string property, Texture? value) => throw new NotImplementedException();

    public bool Has(string property) => throw new NotImplementedException();

    /// <summary>A float, a colour, a vector, a matrix or a texture; the type's default where nothing is set.</summary>
    public T? Get<T>(string property) => throw new NotImplementedException();

    public void CopyTo(ShaderValues other) => throw new NotImplementedException();
}
