using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>The variables of a graph, or those that all graphs share. Names count letter case; a variable keeps its type.</summary>
public sealed class GraphVariables
{
    readonly Dictionary<string, GraphVariable> _all = [];

    /// <summary>False, and nothing happens, if there is no variable of that name and type.</summary>
    public bool Set<T>(string name, T value)
    {
        if (_all.GetValueOrDefault(name) is not GraphVariable<T> variable)
            return false;
        variable.value = value;
        return true;
    }

    public bool TryGet<T>(string name, out T value)
    {
        var variable = _all.GetValueOrDefault(name) as GraphVariable<T>;
        value = variable == null ? default! : variable.value;
        return variable != null;
    }

    internal IEnumerable<string> names => _all.Keys;

    internal GraphVariable? Find(string name) => _all.GetValueOrDefault(name);

    /// <summary>As <c>content/globals.yaml</c> lists them.</summary>
    internal static GraphVariables ReadShared()
    {
        var shared = new GraphVariables();
        if (AssetLoader.Has<DataValue>("globals"))
            foreach (var (name, example) in AssetLoader.Load<DataValue>("globals")!.map)
                shared.Declare(name, example);
        return shared;
    }

    /// <summary>Makes a variable from an example ("0", "true", "[0, 1, 2]") or from the name of a type.</summary>
    internal void Declare(string name, DataValue example) => _all[name] = From(example);

    static GraphVariable From(DataValue example)
    {
        if (example.isList)
            return new GraphVariable<Vector3>(example.To<Vector3>());
        return example.text switch
        {
            "bool" => new GraphVariable<bool>(false),
            "int" => new GraphVariable<int>(0),
            "float" => new GraphVariable<float>(0),
            "string" => new GraphVariable<string>(""),
            "object" => new GraphVariable<SceneObject?>(null),
            "vector" => new GraphVariable<Vector3>(default),
            "color" => new GraphVariable<Color>(Color.white),
            "true" or "false" => new GraphVariable<bool>(example.text == "true"),
            _ when int.TryParse(example.text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole) => new GraphVariable<int>(whole),
            _ when float.TryParse(example.text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) => new GraphVariable<float>(number),
            _ => new GraphVariable<string>(example.text),
        };
    }
}

abstract class GraphVariable
{
    public abstract Type type { get; }
    public abstract object? boxed { get; set; }

    /// <summary>This variable as the value of an action's field, or null if the field wants another type.</summary>
    public abstract object? AsField(Type field);
}

sealed class GraphVariable<T>(T value) : GraphVariable
{
    public T value = value;

    public override Type type => typeof(T);
    public override object? boxed { get => value; set => this.value = (T)value!; }
    public override object? AsField(Type field) => field == typeof(GraphValue<T>) ? new GraphValue<T>(this) : null;
}

/// <summary>A field of an action that is either constant or a variable of the graph ("$name"). An action can also store into it.</summary>
public struct GraphValue<T>
{
    readonly GraphVariable<T>? _variable;
    readonly bool _isGiven;
    T _constant;

    public GraphValue(T constant) => (_constant, _isGiven, _variable) = (constant, true, null);

    internal GraphValue(GraphVariable<T> variable) => (_constant, _isGiven, _variable) = (default!, true, variable);

    public T value
    {
        readonly get => _variable != null ? _variable.value : _constant;
        set
        {
            if (_variable != null)
                _variable.value = value;
            else
                _constant = value;
        }
    }

    /// <summary>The file leaves the field out, and it has no value of its own.</summary>
    public readonly bool isNone => !_isGiven;

    public static implicit operator GraphValue<T>(T constant) => new(constant);
}
