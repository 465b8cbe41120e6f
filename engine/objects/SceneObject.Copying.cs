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
        try
        {
            var copy = MakeTwin();
            FillTwin();
            return copy;
        }
        finally
        {
            ForgetTwin();
        }
    }

    SceneObject MakeTwin()
    {
        var copy = new SceneObject(name) { tag = tag, layer = layer, _active = _active };
        copy.transform.Place(transform.localPosition, transform.localRotation, transform.localScale);
        (twin, transform.twin) = (copy, copy.transform);
        foreach (var component in _components)
        {
            if (component is Transform)
                continue;
            var its = SceneComponent.MakeOn(component.GetType(), copy);
            copy._components.Add(its);
            component.twin = its;
        }
        for (var i = 0; i < transform.childCount; i++)
            transform[i].sceneObject.MakeTwin().transform.Attach(copy.transform, null);
        return copy;
    }

    /// <summary>Only when all twins are there, since fields point at them.</summary>
    void FillTwin()
    {
        foreach (var component in _components)
            if (component is not Transform)
                ((SceneComponent)component.twin!).TakeOver(component);
        for (var i = 0; i < transform.childCount; i++)
            transform[i].sceneObject.FillTwin();
    }

    void ForgetTwin()
    {
        twin = null;
        foreach (var component in _components)
            component.twin = null;
        for (var i = 0; i < transform.childCount; i++)
            transform[i].sceneObject.ForgetTwin();
    }
}
