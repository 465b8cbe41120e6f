using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>
/// A method that messages and content files call by its name. Open to them is what the game's classes declare, private
/// and static methods too; of the engine's own classes only the calls that a touched object receives, so no file can destroy anything.
/// </summary>
public sealed class Callable
{
    static readonly HashSet<string> _openInEngine =
    [
        "OnClick", "OnDoubleClick", "OnPress", "OnDragStart", "OnDrag", "OnDragEnd", "OnScroll", "OnHover", "OnSelected", "OnActivated",
        "OnSpawned", "OnDespawned",
    ];

    // By name first: a message goes to hundreds of components, and few of them know it.
    static readonly Dictionary<string, Dictionary<Type, Callable[]>> _all = [];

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
    public static Callable[] All(Type type, string name) => All(type, name, Known(name));

    static Callable[] All(Type type, string name, Dictionary<Type, Callable[]> known)
    {
        if (!known.TryGetValue(type, out var methods))
            known[type] = methods = Look(type, name);
        return methods;
    }

    /// <summary>Who asks many types for one name takes this once.</summary>
    internal static Dictionary<Type, Callable[]> Known(string name)
    {
        if (!_all.TryGetValue(name, out var known))
            _all[name] = known = [];
        return known;
    }

    /// <summary>Apart from <see cref="All"/>, which would else make garbage with every message.</summary>
    static Callable[] Look(Type type, string name) => [.. MethodsOf(type).Where(m => m.Name == name).Select(m => new Callable(m))];

    /// <summary>What could be called, to hint at the right name.</summary>
    public static IEnumerable<string> NamesOf(Type type) => MethodsOf(type).Select(m => m.Name).Distinct();

    /// <summary>The method that takes the argument, else the one without any. A text from a file also fits a number that it spells.</summary>
    public static Callable? Find(Type type, string name, object? argument = null) => Find(type, name, argument, Known(name));

    internal static Callable? Find(Type type, string name, object? argument, Dictionary<Type, Callable[]> known)
    {
        Callable? plain = null, fitting = null;
        foreach (var method in All(type, name, known))
        {
            if (method.parameters.Count == 0)
                plain ??= method;
            if (argument == null || method.parameters.Count != 1)
                continue;
            if (method.parameters[0].IsInstanceOfType(argument))
                return method;
            if (Fit(argument, method.parameters[0]) != null)
                fitting ??= method;
        }
        return fitting ?? plain;
    }

    /// <summary>A method without parameters leaves the argument aside.</summary>
    public object? Invoke(object target, object? argument = null) =>
        parameters.Count == 0 ? _invoker.Invoke(target) : _invoker.Invoke(target, Fit(argument, parameters[0]) ?? argument);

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

    /// <summary>The argument as the type wants it; null if it doesn't fit.</summary>
    static object? Fit(object? argument, Type type)
    {
        if (argument is not string text || type == typeof(string))
            return type.IsInstanceOfType(argument) ? argument : null;
        var culture = CultureInfo.InvariantCulture;
        return type == typeof(int) && int.TryParse(text, culture, out var whole) ? whole
            : type == typeof(float) && float.TryParse(text, culture, out var number) ? number
            : type == typeof(bool) && bool.TryParse(text, out var isTrue) ? isTrue
            : type.IsEnum && Enum.TryParse(type, text, out var member) ? member
            : null;
    }

    static IEnumerable<MethodInfo> MethodsOf(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var seen = new HashSet<MethodInfo>();
        for (var t = type; t != null && t != typeof(SceneComponent) && t != typeof(object); t = t.BaseType)
            foreach (var method in t.GetMethods(Own))
                if (!method.IsSpecialName && !method.ContainsGenericParameters && seen.Add(method.GetBaseDefinition())
                    && (t.Assembly != typeof(Callable).Assembly || _openInEngine.Contains(method.Name)))
                    yield return method;
    }
}
