using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;

namespace Engine;

public enum Blending { None, Alpha, Premultiplied, Additive }
public enum DepthUse { None, Test, TestAndWrite }
public enum Culling { None, Back, Front }

/// <summary>
/// A program of the graphics processor, written as one text: lines that begin with # say how its surfaces are drawn
/// (<c>#queue 3000</c>, <c>#blend premultiplied</c>, <c>#depth test</c>, <c>#cull none</c>), then come the uniforms, then
/// the parts <c>#vertex</c> and <c>#fragment</c>. <c>shaders/Common.glsl</c> stands before every one of them.
/// <c>#include Light</c> puts another of these files in its place.
/// Every .glsl file of the engine with a line <c>#name</c> is found by <see cref="Find"/>.
/// </summary>
public sealed partial class Shader
{
    static readonly string common = ReadResource("Common.glsl");
    static readonly Dictionary<string, Shader> known = ReadAll();

    readonly string source;

    public Shader(string name, string source)
    {
        this.name = name;
        this.source = Include(source);
        ReadHead();
        uniforms = [.. ReadUniforms()];
    }

    public string name { get; }

    /// <summary>False when the graphics processor refused it; the log says why.</summary>
    public bool isSupported { get; internal set; } = true;

    /// <summary>2000 for solid surfaces, 3000 for those that one sees through.</summary>
    public int renderQueue { get; private set; } = 2000;
    public Blending blending { get; private set; }
    public DepthUse depth { get; private set; } = DepthUse.TestAndWrite;
    public Culling culling { get; private set; } = Culling.Back;

    /// <summary>Finds one of the engine's shaders or an added one; null if there is none of that name.</summary>
    public static Shader? Find(string name) => known.GetValueOrDefault(name);

    /// <summary>Makes a shader findable. A later one of the same name replaces it.</summary>
    public static void Add(Shader shader) => known[shader.name] = shader;

    /// <summary>Whether the shader has a property of that name.</summary>
    public bool Has(string property) => Array.Exists(uniforms, u => u.name == property);

    /// <summary>Sets a property for all shaders that have it, wherever a material leaves it open.</summary>
    public static void SetGlobal(string property, Color value) => globals.Set(property, value);
    public static void SetGlobal(string property, float value) => globals.Set(property, value);
    public static void SetGlobal(string property, Vector4 value) => globals.Set(property, value);
    public static void SetGlobal(string property, in Matrix4x4 value) => globals.Set(property, value);
    public static void SetGlobal(string property, Texture? value) => globals.Set(property, value);

    internal static ShaderValues globals { get; } = new();

    /// <summary>What the source declares, in its order.</summary>
    internal Uniform[] uniforms { get; }

    internal GraphicsMemory? memory { get; set; }

    /// <summary>The whole text of one stage, as the graphics processor gets it.</summary>
    internal string Stage(bool vertex)
    {
        var text = new StringBuilder("#version 330\n").Append(vertex ? "#define VERTEX\n" : "#define FRAGMENT\n").Append(common).Append('\n');
        var wanted = true;
        foreach (var line in source.Split('\n'))
        {
            if (line.StartsWith("#vertex", StringComparison.Ordinal))
                wanted = vertex;
            else if (line.StartsWith("#fragment", StringComparison.Ordinal))
                wanted = !vertex;
            else if (wanted && !HeadLine().IsMatch(line))
                text.Append(line).Append('\n');
        }
        return text.ToString();
    }

    static string Include(string source) => IncludeLine().Replace(source, line => Include(ReadResource(line.Groups["file"].Value + ".glsl")));

    void ReadHead()
    {
        foreach (Match line in HeadLine().Matches(source))
        {
            var value = line.Groups["value"].Value.Trim();
            switch (line.Groups["key"].Value)
            {
                case "queue": renderQueue = int.Parse(value, CultureInfo.InvariantCulture); break;
                case "blend": blending = Enum.Parse<Blending>(value, ignoreCase: true); break;
                case "depth": depth = value == "write" ? DepthUse.TestAndWrite : Enum.Parse<DepthUse>(value, ignoreCase: true); break;
                case "cull": culling = Enum.Parse<Culling>(value, ignoreCase: true); break;
            }
        }
    }

    IEnumerable<Uniform> ReadUniforms()
    {
        foreach (Match line in UniformLine().Matches(common + "\n" + source))
        {
            var numbers = Number().Matches(line.Groups["start"].Value).Select(n => float.Parse(n.Value, CultureInfo.InvariantCulture)).ToArray();
            var start = numbers.Length switch
            {
                0 => Vector4.Zero,
                1 => new Vector4(numbers[0]),
                _ => new(numbers[0], numbers[1], numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3)),
            };
            yield return new(line.Groups["name"].Value, line.Groups["type"].Value, start);
        }
    }

    static Dictionary<string, Shader> ReadAll()
    {
        var found = new Dictionary<string, Shader>();
        foreach (var file in typeof(Shader).Assembly.GetManifestResourceNames().Where(n => n.EndsWith(".glsl", StringComparison.Ordinal)))
        {
            var source = ReadResource(file);
            var name = HeadLine().Matches(source).FirstOrDefault(m => m.Groups["key"].Value == "name")?.Groups["value"].Value.Trim();
            if (name != null)
                found.Add(name, new(name, source));
        }
        return found;
    }

    static string ReadResource(string name)
    {
        using var reader = new StreamReader(typeof(Shader).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }

    [GeneratedRegex(@"^#(?<key>name|queue|blend|depth|cull)[ ]+(?<value>[^\r\n]*)", RegexOptions.Multiline)]
    private static partial Regex HeadLine();

    [GeneratedRegex(@"^#include[ ]+(?<file>\w+)[^\r\n]*", RegexOptions.Multiline)]
    private static partial Regex IncludeLine();

    [GeneratedRegex(@"^\s*uniform\s+(?<type>\w+)\s+(?<name>\w+)\s*(\[\s*\w+\s*\])?\s*(=\s*(?<start>[^;]+))?;", RegexOptions.Multiline)]
    private static partial Regex UniformLine();

    [GeneratedRegex(@"(?<![\w.])-?\d+(\.\d*)?(e-?\d+)?")]
    private static partial Regex Number();
}

/// <summary>A property that a shader declares: its name, its GLSL type and the value that it has while nobody sets it.</summary>
sealed class Uniform(string name, string type, Vector4 start)
{
    public string name { get; } = name;
    public int id { get; } = ShaderValues.Id(name);
    public string type { get; } = type;
    public Vector4 start { get; } = start;
    public bool isTexture { get; } = type.StartsWith("sampler", StringComparison.Ordinal);
    public bool isMatrix { get; } = type == "mat4";

    /// <summary>Where the graphics processor keeps it; −1 where no stage reads it.</summary>
    public int location = -1;

    /// <summary>What the graphics processor holds now, so that equal values are not sent again.</summary>
    public Vector4? sent;
}
