namespace Engine;

/// <summary>A node of a template that is being built, as the methods behind <see cref="NamedAttribute">keys</see> see it.</summary>
public sealed class TemplateNode
{
    readonly TemplateBuilder _builder;
    readonly List<SceneComponent> _components = [];

    internal TemplateNode(TemplateBuilder builder, NodePlan plan, TemplateNode? parent)
    {
        (_builder, this.plan, this.parent) = (builder, plan, parent);
        sceneObject = parent == null ? SceneObject.NewTemplate(plan.name) : new(plan.name, parent.sceneObject.transform);
        sceneObject.layer = parent?.sceneObject.layer ?? 0;
    }

    public SceneObject sceneObject { get; }
    public TemplateNode? parent { get; }

    internal NodePlan plan { get; }
    internal IReadOnlyList<SceneComponent> components => _components;

    /// <summary>What happens once all keys of this node are set.</summary>
    internal List<Action> last { get; } = [];

    /// <summary>Another key of the same node; null if it is not there.</summary>
    public DataValue? this[string key] => plan[key];

    /// <summary>The component of that type on this node; a new one if there is none yet.</summary>
    public T Need<T>() where T : SceneComponent => Get<T>() ?? (T)Add(typeof(T));

    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found)
                return found;
        return sceneObject.transform as T;
    }

    /// <summary>Another component, even if there is one of that class already.</summary>
    internal SceneComponent Add(Type type)
    {
        var component = sceneObject.Add(type);
        _components.Add(component);
        return component;
    }

    /// <summary>Sets a field of a component as a content file would: by name, with conversion and a fault that names the place.</summary>
    public void Set(SceneComponent component, string field, DataValue value) => _builder.Set(this, component, field, value);

    /// <summary>Turns a value into what a field of that type would get, nodes of the template included.</summary>
    public T Read<T>(DataValue value) => (T)_builder.Read(this, typeof(T), value)!;

    /// <summary>Notes a fault at the value's place. The template is refused once all of them are known.</summary>
    public void Fault(DataValue value, string message) => _builder.Fault(this, value, message);

    /// <summary>Runs when all keys of the node are set, whatever their order in the file.</summary>
    public void Afterwards(Action call) => last.Add(call);
}
