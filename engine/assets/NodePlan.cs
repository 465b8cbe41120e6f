namespace Engine;

/// <summary>One node of a template, with everything that includes, parameters and repeats bring to it.</summary>
sealed class NodePlan(string name, DataValue source)
{
    readonly List<KeyValuePair<string, DataValue>> _keys = new(8);

    public string name { get; } = name;

    /// <summary>Where the node stands in its file; for faults.</summary>
    public DataValue source { get; } = source;

    public NodePlan? parent { get; private set; }
    public List<NodePlan> children { get; } = [];
    public IReadOnlyList<KeyValuePair<string, DataValue>> keys => _keys;
    public bool isSlot;

    public DataValue? this[string key] => _keys.Find(k => k.Key == key).Value;

    /// <summary>"CommonPopup/_btnOK"</summary>
    public string path => parent == null ? name : $"{parent.path}/{name}";

    public void Set(string key, DataValue value)
    {
        var place = _keys.FindIndex(k => k.Key == key);
        if (place < 0)
            _keys.Add(new(key, value));
        else
            _keys[place] = new(key, value);
    }

    public void Add(NodePlan child)
    {
        child.parent = this;
        children.Add(child);
    }

    /// <summary>All below it, each before its own children.</summary>
    public IEnumerable<NodePlan> Below() => children.SelectMany(child => child.Below().Prepend(child));

    /// <summary>This node or the first one below that takes the children of whoever includes the template.</summary>
    public NodePlan? FindSlot()
    {
        if (isSlot)
            return this;
        foreach (var child in children)
            if (child.FindSlot() is { } slot)
                return slot;
        return null;
    }
}
