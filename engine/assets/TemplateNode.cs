namespace Engine;

/// <summary>A node of a template that is being built, as the methods behind <see cref="NamedAttribute">keys</see> see it.</summary>
public sealed class TemplateNode
{
    internal TemplateNode() { }

    /// <summary>The component of that type on this node; a new one if there is none yet.</summary>
    public T Need<T>() where T : class => throw new NotImplementedException();

    public T? Get<T>() where T : class => throw new NotImplementedException();

    /// <summary>Another key of the same node.</summary>
    public DataValue? this[string key] => throw new NotImplementedException();

    /// <summary>Sets a field of a component as a content file would: by name, with conversion and a fault that names the place.</summary>
    public void Set(object component, string field, DataValue value) => throw new NotImplementedException();

    /// <summary>Notes a fault at the value's place. The template is refused once all of them are known.</summary>
    public void Fault(DataValue value, string message) => throw new NotImplementedException();
}
