namespace Engine;

partial class SceneObject
{
    /// <summary>
    /// Copies the whole tree with what content files can set. References inside it point into the copy, others stay.
    /// </summary>
    public SceneObject Copy(Transform? parent = null, string? name = null)
    {
        if (isGone)
            return this;

        parent = parent.OrNull();
        var copy = Sleeper();
        copy.name = name ?? this.name;
        copy.transform.Attach(parent, null);
        copy.TellFieldsSet();
        if (parent is not { sceneObject.isTemplate: true })
            copy.Wake();
        return copy;
    }

    /// <summary>The root of a template. What is made below it sleeps as well.</summary>
    internal static SceneObject NewTemplate(string name) => new(name);

    /// <summary>Tells all components of the tree that their fields were filled.</summary>
    internal void TellFieldsSet()
    {
        for (var i = 0; i < _components.Count; i++)
            _components[i].TellFieldsSet();
        for (var i = 0; i < transform.childCount; i++)
            transform[i].sceneObject.TellFieldsSet();
    }

    /// <summary>A copy that sleeps and hangs nowhere.</summary>
    internal SceneObject Sleeper()
    {
        var twins = new Dictionary<object, object>();
        var copy = MakeTwin(twins);
        foreach (var (original, twin) in twins)
            if (original is SceneComponent and not Transform)
                FieldSet.Copy(original, twin, x => twins.GetValueOrDefault(x, x));
        return copy;
    }

    SceneObject MakeTwin(Dictionary<object, object> twins)
    {
        var twin = new SceneObject(name) { tag = tag, layer = layer, _active = _active };
        twin.transform.Place(transform.localPosition, transform.localRotation, transform.localScale);
        twins[this] = twin;
        twins[transform] = twin.transform;
        foreach (var component in _components)
        {
            if (component is Transform)
                continue;
            var copy = SceneComponent.MakeOn(component.GetType(), twin);
            twin._components.Add(copy);
            twins[component] = copy;
        }
        for (var i = 0; i < transform.childCount; i++)
            transform[i].sceneObject.MakeTwin(twins).transform.Attach(twin.transform, null);
        return twin;
    }
}
