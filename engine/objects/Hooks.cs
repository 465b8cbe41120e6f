using System.Reflection;

namespace Engine;

/// <summary>The hooks that cost something to call, so that only those who override them are called.</summary>
[Flags]
enum Hooks
{
    Started = 1, EachFrame = 2, EachFixedStep = 4, LateFrame = 8, DrawOverlay = 16,
    ParentHasChanged = 32, FocusChanged = 64, PauseChanged = 128, Quitting = 256,
}

/// <summary>What the engine knows about a component class: found out once.</summary>
sealed class ComponentKind
{
    static readonly Dictionary<Type, ComponentKind> _kinds = [];

    readonly Type _type;

    ComponentKind(Type type)
    {
        _type = type;
        order = type.GetCustomAttribute<FrameOrderAttribute>()?.order ?? 0;
        foreach (var hook in Enum.GetValues<Hooks>())
            if (Overrides(type, hook.ToString()))
                hooks |= hook;
    }

    public Hooks hooks { get; }
    public int order { get; }
    public FieldSet fields => field ??= FieldSet.Of(_type);

    public static ComponentKind Of(Type type)
    {
        if (!_kinds.TryGetValue(type, out var kind))
            _kinds[type] = kind = new(type);
        return kind;
    }

    static bool Overrides(Type type, string hook)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly;
        for (var t = type; t != null && t != typeof(SceneComponent); t = t.BaseType)
            foreach (var member in t.GetMember(hook, MemberTypes.Method, Own))
                if (((MethodInfo)member).GetBaseDefinition().DeclaringType == typeof(SceneComponent))
                    return true;
        return false;
    }
}
