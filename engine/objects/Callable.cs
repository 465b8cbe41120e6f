using System.Reflection;

namespace Engine;

/// <summary>
/// A method that messages and content files call by its name. Open to them is what the game's classes declare, private
/// methods too; of the engine's own classes only the calls that a touched object receives, so no file can destroy anything.
/// </summary>
public sealed class Callable
{
    static readonly HashSet<string> _openInEngine =
    [
        "OnClick", "OnDoubleClick", "OnPress", "OnDragStart", "OnDrag", "OnDragEnd", "OnScroll", "OnHover", "OnSelected", "OnActivated",
        "OnSpawned", "OnDespawned",
    ];

    static readonly Dictionary<Type, Dictionary<string, Callable[]>> _all = [];

    readonly MethodInvoker _invoker;

    Callable(MethodInfo method)
    {
        _invoker = MethodInvoker.Create(method);
        (name, returnType) = (method.Name, method.ReturnType);
        parameters = [.. method.GetParameters().Select(p => p.ParameterType)];
    }

    public string name { get; }
    public Type returnType { get; }
    public IReadOnlyList<Type> parameters { get; }

    /// <summary>Everything of that name; those of derived classes come first. An overridden method stands there once.</summary>
    public static IReadOnlyList<Callable> All(Type type, string name)
    {
        if (!_all.TryGetValue(type, out var ofType))
            _all[type] = ofType = [];
        if (!ofType.TryGetValue(name, out var methods))
            ofType[name] = methods = [.. MethodsOf(type).Where(m => m.Name == name).Select(m => new Callable(m))];
        return methods;
    }

    /// <summary>What could be called, to hint at the right name.</summary>
    public static IEnumerable<string> NamesOf(Type type) => MethodsOf(type).Select(m => m.Name).Distinct();

    /// <summary>The method that takes the argument, else the one without any.</summary>
    public static Callable? Find(Type type, string name, object? argument = null)
    {
        Callable? plain = null;
        foreach (var method in All(type, name))
        {
            if (argument != null && method.parameters.Count == 1 && method.parameters[0].IsInstanceOfType(argument))
                return method;
            if (method.parameters.Count == 0)
                plain ??= method;
        }
        return plain;
    }

    /// <summary>A method without parameters leaves the argument aside.</summary>
    public object? Invoke(object target, object? argument = null) =>
        parameters.Count == 0 ? _invoker.Invoke(target) : _invoker.Invoke(target, argument);

    public object? Invoke(object target, Span<object?> arguments) => _invoker.Invoke(target, arguments);

    /// <summary>Logs what goes wrong, so that the caller goes on.</summary>
    internal void TryInvoke(object target, object? argument = null)
    {
        try
        {
            Invoke(target, argument);
        }
        catch (Exception e)
        {
            World.Report(target, name, e);
        }
    }

    static IEnumerable<MethodInfo> MethodsOf(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var seen = new HashSet<MethodInfo>();
        for (var t = type; t != null && t != typeof(SceneComponent) && t != typeof(object); t = t.BaseType)
            foreach (var method in t.GetMethods(Own))
                if (!method.IsSpecialName && !method.ContainsGenericParameters && seen.Add(method.GetBaseDefinition())
                    && (t.Assembly != typeof(Callable).Assembly || _openInEngine.Contains(method.Name)))
                    yield return method;
    }
}
