using System.Collections;

namespace Engine;

// TemplatePlanner.cs     what the text says: includes, parameters, repeats
// TemplateKeys.cs        what stands behind a key
// TemplateReferences.cs  how fields find nodes, and events their handlers

/// <summary>
/// Makes the sleeping objects of a template. All faults are collected, so that one reading names them all; with one of them
/// the template is refused. Assets that are missing leave a hole, which is only told.
/// </summary>
sealed partial class TemplateBuilder : ValueReader
{
    static readonly Dictionary<string, SceneObject> _opening = new(StringComparer.OrdinalIgnoreCase);

    readonly List<TemplateNode> _nodes = [];
    readonly HashSet<(SceneComponent, string)> _given = [];
    readonly List<ContentException> _faults = [], _holes = [];
    TemplateNode _now = null!;

    TemplateBuilder() { }

    /// <summary>A template that could be built has a root; it may have holes all the same.</summary>
    public readonly record struct Result(SceneObject? root, IReadOnlyList<ContentException> faults, IReadOnlyList<ContentException> holes);

    /// <param name="path">The resource path: two templates that name each other meet the other one half built.</param>
    public static Result Build(string path, DataValue template, Func<DataValue, DataValue> find)
    {
        if (_opening.TryGetValue(path, out var half))
            return new(half, [], []);

        var builder = new TemplateBuilder();
        try
        {
            var plan = new TemplatePlanner(find).Plan(path[(path.LastIndexOf('/') + 1)..], template);
            builder.Make(plan, null, path);
        }
        catch (ContentException fault)
        {
            builder._faults.Add(fault);
        }
        finally
        {
            _opening.Remove(path);
        }
        return new(builder._faults.Count == 0 ? builder._nodes[0].sceneObject : null, builder._faults, builder._holes);
    }

    void Make(NodePlan plan, TemplateNode? parent, string path)
    {
        MakeNodes(plan, parent);
        if (_faults.Count > 0)
            return;     // everything else would only be their echo
        _opening[path] = _nodes[0].sceneObject;
        foreach (var node in _nodes)
            SetKeys(node);
        foreach (var node in _nodes)
            BindFields(node);
        if (_faults.Count > 0)
            return;
        _nodes[0].sceneObject.TellFieldsSet();
        if (ContentCheck.isRunning)
            AskComponents();
    }

    /// <summary>First all nodes and components, since fields and handlers point at them.</summary>
    void MakeNodes(NodePlan plan, TemplateNode? parent)
    {
        _now = new(this, plan, parent);
        _nodes.Add(_now);
        for (var i = 0; i < plan.keys.Count; i++)
        {
            var (key, value) = plan.keys[i];
            Try(() => AddComponents(_now, key, value));
        }

        var node = _now;
        foreach (var child in plan.children)
            MakeNodes(child, node);
    }

    static void AddComponents(TemplateNode node, string key, DataValue value)
    {
        if (key == "component")
            node.Add(ClassOf(value, value.text));
        else if (key == "components")
        {
            foreach (var (name, fields) in value.map)
                node.Add(ClassOf(fields, name));
        }
        else if (TemplateKey.Find(key) is { component: { } type } known)
        {
            if (node.components.All(c => c.GetType() != type))
                node.Add(type);
            // A style stands below the node's own keys, and may bring further components.
            if (known.isStyled && !IsBare(value) && (FieldSet.Of(type).chief == null || Styles.Has(key, value.text)))
                foreach (var (styled, standard) in Styles.KeysOf(key, value))
                    if (node.plan[styled] == null)
                        node.plan.Set(styled, standard);
        }
    }

    static Type ClassOf(DataValue place, string name) => TypeIndex.Named(name, typeof(SceneComponent))
        ?? throw place.Fault($"there is no component {name}{Nearest.Hint(name, TypeIndex.All(typeof(SceneComponent)).Select(t => t.Name))}");

    void SetKeys(TemplateNode node)
    {
        _now = node;
        foreach (var (key, value) in node.plan.keys)
            Try(() => SetKey(node, key, value));
        foreach (var call in node.last)
            Try(call);
    }

    void SetKey(TemplateNode node, string key, DataValue value)
    {
        switch (key)
        {
            case "component" or "slot":
                return;
            case "components":
                foreach (var (name, fields) in value.map)
                    SetFields(node, node.components.First(c => c.GetType() == ClassOf(fields, name)), fields);
                return;
            case "fields":
                var component = ClassOf(value, (node["component"] ?? throw value.Fault("'fields' needs a 'component' beside it")).text);
                SetFields(node, node.components.First(c => c.GetType() == component), value);
                return;
        }

        switch (TemplateKey.Find(key))
        {
            case { method: { } method }:
                method(node, value);
                break;
            case { component: { } type } known:
                var added = node.components.First(c => c.GetType() == type);
                var chief = FieldSet.Of(type).chief;
                if (value.isMap && (chief == null || !TakesMap(chief.type)))
                    SetFields(node, added, value);
                else if (chief != null && (!IsBare(value) || !value.isEmpty && chief.type == typeof(bool)))
                    Set(node, added, chief.name, value);
                else if (!known.isStyled && !IsBare(value))
                    throw value.Fault($"'{key}' takes no value");
                break;
            default:
                if (node.components.FirstOrDefault(c => FieldSet.Of(c.GetType()).Find(key) != null) is not { } owner)
                    throw value.Fault($"there is no key {key}{Nearest.Hint(key, KnownKeys(node))}");
                Set(node, owner, key, value);
                break;
        }
    }

    /// <summary><c>camera: { fieldOfView: 30 }</c> sets fields, unless the chief field itself is made of several values.</summary>
    static bool TakesMap(Type type) => type.IsClass && type != typeof(string) && AssetReader.For(type) == null && !IsSceneType(type);

    /// <summary><c>box: true</c> or <c>box:</c> only say that the component is wanted.</summary>
    static bool IsBare(DataValue value) => value.isEmpty || value.text == "true";

    static IEnumerable<string> KnownKeys(TemplateNode node) =>
        TypeIndex.NamesOf(typeof(SceneComponent)).Concat(node.components.SelectMany(c => FieldSet.Of(c.GetType()).fields.Select(f => f.name)))
            .Concat(["include", "with", "params", "children", "slot", "repeat", "step", "component", "components", "fields"]);

    void SetFields(TemplateNode node, SceneComponent component, DataValue fields)
    {
        foreach (var (name, value) in fields.map)
            Try(() => Set(node, component, name, value));
    }

    public void Set(TemplateNode node, SceneComponent component, string field, DataValue value)
    {
        _now = node;
        Set(component, field, value);
        _given.Add((component, FieldSet.Of(component.GetType()).Find(field)!.name));
    }

    public object? Read(TemplateNode node, Type type, DataValue value)
    {
        _now = node;
        return Read(type, value);
    }

    void Try(Action call)
    {
        var node = _now;
        try
        {
            call();
        }
        catch (ContentException fault)
        {
            Fault(node, fault.place, fault.fault);
        }
        _now = node;
    }

    public void Fault(TemplateNode node, DataValue value, string message) => Fault(node, value.place, message);

    void Fault(TemplateNode node, string place, string message) => _faults.Add(new(place, $"{node.plan.path}: {message}"));

    void AskComponents()
    {
        // Whoever opens a popup waits for the tweens of its root.
        var root = _nodes[0];
        if (root.Get<RenderPanel>() != null && root.components.Any(c => c is TweenComponent { loops: < 0 }))
            Fault(root, root["tween"] ?? root.plan.source, "an endless tween on the root of a popup would block all input; put it on a node below");

        // Whether a text fits shows only when everything has its size.
        var screen = SceneObject.NewTemplate("Screen");
        screen.Add<ScreenRoot>();
        root.sceneObject.transform.SetParent(screen.transform, keepWorld: false);
        var pass = WidgetLayout.Now.NextPass();
        foreach (var rect in _nodes.SelectMany(n => n.components).OfType<LayoutRect>().Where(r => r.isAnchored))
            rect.FollowAnchors(pass);

        foreach (var node in _nodes)
            foreach (var component in node.components.OfType<IChecked>())
                foreach (var fault in component.Faults())
                    _holes.Add(new(node.plan.source.place, $"{node.plan.path}: {fault}"));
        root.sceneObject.transform.SetParent(null, keepWorld: false);
    }

    protected override object? Missing(DataValue value, string message)
    {
        _holes.Add(new(value.place, $"{_now.plan.path}: {message}"));
        return null;
    }

    /// <summary>Fields that the file leaves out take the node of their name; those that must not stay empty are checked.</summary>
    void BindFields(TemplateNode node)
    {
        _now = node;
        foreach (var component in node.components)
        {
            foreach (var field in FieldSet.Of(component.GetType()).references)
            {
                if (field.Get(component) is { } there and not ICollection { Count: 0 })
                    continue;
                if (!_given.Contains((component, field.name)))
                    Try(() => BindByName(node, component, field));
                if (!field.mayStayEmpty && field.Get(component) == null)
                    Try(() => throw node.plan.source.Fault($"{component.GetType().Name}.{field.name} stays empty{HintFor(node, field.type, field.name)}"));
            }
        }
    }
}
