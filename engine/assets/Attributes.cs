namespace Engine;

/// <summary>Lets templates set a private field. Public fields and properties need no mark.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class BoundAttribute : Attribute;

/// <summary>Run-time state: templates neither set this public member nor does a copy take its value over.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class RuntimeAttribute : Attribute;

/// <summary>The field that takes the value standing behind the name of its class, as in <c>wait: 2.5</c>.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ChiefAttribute : Attribute;

/// <summary>
/// What something is called in content files. On a component class: the key of a node that adds it (<c>sprite: bell</c>
/// adds a <c>UISprite</c> and sets its <see cref="ChiefAttribute">chief</see> field). On a class of actions, events or tweens:
/// its short name. On a field: another name for it. On a static method <c>(TemplateNode node, DataValue value)</c>:
/// a key of a node with code of its own. The game's keys win over the engine's.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method, Inherited = false)]
public sealed class NamedAttribute(string name) : Attribute
{
    public string name { get; } = name;

    /// <summary>The value is a style of <c>content/styles.yaml</c>, whose keys stand below those of the node.</summary>
    public bool styled { get; init; }
}
