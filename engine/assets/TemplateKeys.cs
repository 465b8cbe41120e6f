using System.Reflection;

namespace Engine;

/// <summary>What stands behind a key of a node: a component that it adds, or a method of its own.</summary>
/// <param name="isStyled">The value names a style; with a chief field it may.</param>
sealed record TemplateKey(Type? component, bool isStyled, Action<TemplateNode, DataValue>? method)
{
    static readonly Dictionary<string, TemplateKey?> _known = [];
    static int _version;

    /// <summary>Null: the key can only be a field of the node's components.</summary>
    public static TemplateKey? Find(string name)
    {
        if (_version != TypeIndex.version)
        {
            _known.Clear();
            _version = TypeIndex.version;
        }
        if (!_known.TryGetValue(name, out var key))
            _known[name] = key = Look(name);
        return key;
    }

    static TemplateKey? Look(string name)
    {
        if (TypeIndex.Method(name) is { } method)
            return new(null, false, method.CreateDelegate<Action<TemplateNode, DataValue>>());
        return TypeIndex.Named(name, typeof(SceneComponent)) is { } type && type.GetCustomAttribute<NamedAttribute>(false) is { } mark && mark.name == name
            ? new(type, mark.styled, null)
            : null;
    }
}
