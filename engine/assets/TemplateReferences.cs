using System.Collections;

namespace Engine;

partial class TemplateBuilder
{
    Dictionary<string, List<TemplateNode>>? _byName;

    /// <summary>Nodes by name, without letter case and leading underscore.</summary>
    Dictionary<string, List<TemplateNode>> byName
    {
        get
        {
            if (_byName != null)
                return _byName;
            _byName = new(StringComparer.OrdinalIgnoreCase);
            foreach (var node in _nodes)
            {
                var name = Plain(node.plan.name);
                if (!_byName.TryGetValue(name, out var same))
                    _byName[name] = same = [];
                same.Add(node);
            }
            return _byName;
        }
    }

    static string Plain(string name) => name.StartsWith('_') ? name[1..] : name;

    static bool IsSceneType(Type type) => type == typeof(SceneObject) || type.IsAssignableTo(typeof(SceneComponent));

    /// <summary>The object itself, or a component on it.</summary>
    static object? PartOf(TemplateNode node, Type type) =>
        type == typeof(SceneObject) ? node.sceneObject
        : type == typeof(Transform) ? node.sceneObject.transform
        : node.components.FirstOrDefault(type.IsInstanceOfType);

    static int LevelsBelow(TemplateNode node, TemplateNode top)
    {
        var levels = 0;
        for (var at = node; at != null; at = at.parent, levels++)
            if (at == top)
                return levels;
        return -1;
    }

    void BindByName(TemplateNode node, SceneComponent component, FieldSet.Field field)
    {
        if (IsSceneType(field.type))
        {
            if (FindBelow(node, field.type, field.name) is { } found)
                field.Set(component, found);
            return;
        }

        var element = field.type.IsArray ? field.type.GetElementType()!
            : field.type.IsGenericType && field.type.GetGenericTypeDefinition() == typeof(List<>) ? field.type.GenericTypeArguments[0]
            : null;
        if (element == null || !IsSceneType(element))
            return;

        var items = new List<object>();
        while (FindBelow(node, element, field.name + items.Count.ToString(System.Globalization.CultureInfo.InvariantCulture)) is { } item)
            items.Add(item);
        if (items.Count == 0 && FindBelow(node, typeof(SceneObject), field.name) is SceneObject holder)
            items.AddRange(_nodes.Where(n => n.parent?.sceneObject == holder).Select(n => PartOf(n, element)).OfType<object>());
        if (items.Count == 0)
            return;

        IList list = field.type.IsArray ? Array.CreateInstance(element, items.Count) : (IList)Activator.CreateInstance(field.type)!;
        for (var i = 0; i < items.Count; i++)
        {
            if (field.type.IsArray)
                list[i] = items[i];
            else
                list.Add(items[i]);
        }
        field.Set(component, list);
    }

    /// <summary>The node of a name below another one that has the wanted type. Of several the one that is fewest levels away counts.</summary>
    object? FindBelow(TemplateNode top, Type type, string name)
    {
        var found = byName.GetValueOrDefault(Plain(name), [])
            .Select(n => (part: n == top ? null : PartOf(n, type), levels: LevelsBelow(n, top)))
            .Where(n => n is { part: not null, levels: > 0 })
            .OrderBy(n => n.levels).Take(2).ToArray();
        if (found.Length == 2 && found[0].levels == found[1].levels)
            throw top.plan.source.Fault($"two nodes are called {name}; say which one is meant, as in 'fields: {{ {name}: Parent/{name} }}'");
        return found.Length > 0 ? found[0].part : null;
    }

    string HintFor(TemplateNode node, Type type, string name) =>
        byName.TryGetValue(Plain(name), out var same) && same.FirstOrDefault(n => LevelsBelow(n, node) > 0) is { } other
            ? $": {other.plan.path} has no {type.Name}"
            : Nearest.Hint(name, _nodes.Where(n => LevelsBelow(n, node) > 0 && PartOf(n, type) != null).Select(n => n.plan.name));

    protected override bool ReadReference(Type type, DataValue value, out object? reference)
    {
        reference = null;
        if (type == typeof(EventList))
        {
            var events = new EventList();
            foreach (var handler in value.isList ? value.list : [value])
                Bind(events, handler);
            reference = events;
            return true;
        }

        if (!IsSceneType(type))
            return false;
        if (value.isEmpty)
            return true;

        var node = FindNode(value.text);
        if (node != null)
        {
            reference = PartOf(node, type) ?? throw value.Fault($"{node.plan.path} has no {type.Name}");
            return true;
        }

        // Not a node of this template: another template.
        if (AssetLoader.Has(typeof(SceneObject), value.text))
        {
            if (AssetLoader.Load<SceneObject>(value.text) is { } other)
                reference = type == typeof(SceneObject) ? other
                    : other.AllOn<SceneComponent>().Find(type.IsInstanceOfType) ?? throw value.Fault($"the template {value.text} has no {type.Name}");
            return true;
        }
        throw value.Fault($"there is no node {value.text}{Nearest.Hint(value.text, _nodes.Select(n => n.plan.name).Concat(AssetLoader.PathsOf(typeof(SceneObject))))}");
    }

    /// <summary>"self", a name, or a path: first below the present node, then from each one above it.</summary>
    TemplateNode? FindNode(string path)
    {
        if (path == "self")
            return _now;
        var names = path.Split('/');
        if (!byName.TryGetValue(Plain(names[^1]), out var candidates))
            return null;
        for (var top = _now; top != null; top = top.parent)
            if (candidates.Where(c => c.plan.name == names[^1] && Ends(c, names) && LevelsBelow(c, top) >= 0).MinBy(c => LevelsBelow(c, top)) is { } found)
                return found;
        return null;
    }

    static bool Ends(TemplateNode node, string[] names)
    {
        var at = node;
        for (var i = names.Length - 1; i >= 0; i--, at = at.parent)
            if (at == null || at.plan.name != names[i])
                return false;
        return true;
    }

    /// <summary>Ties an event to "Method", "Node.Method" or "Node.Method(argument, …)".</summary>
    void Bind(EventList events, DataValue handler)
    {
        var parts = Handlers.Notation().Match(handler.text);
        if (!parts.Success)
            throw handler.Fault($"'{handler}' is no handler; it has the form Method, Node.Method or Node.Method(argument)");

        var name = parts.Groups["method"].Value;
        var arguments = Handlers.Arguments(parts.Groups["arguments"].Value).Select(a => new DataValue(a, handler.file, handler.line)).ToArray();
        IReadOnlyList<SceneComponent> targets = parts.Groups["target"] is { Success: true, Value: var node }
            ? (FindNode(node) ?? throw handler.Fault($"there is no node {node}{Nearest.Hint(node, _nodes.Select(n => n.plan.name))}")).components
            : [.. Above(_now)];

        // The press of another button reaches all that listen there, as that of a finger does.
        var isPress = parts.Groups["target"].Success && name == "OnClick";
        var isBound = false;
        foreach (var target in targets)
        {
            var methods = Callable.All(target.GetType(), name);
            if (methods.Length == 0)
                continue;
            if (name == "OnClick" && _now?.components.Contains(target) == true)
                throw handler.Fault("a click calls OnClick here by itself; bound too, it would run twice");
            var method = methods.FirstOrDefault(m => m.parameters.Count == arguments.Length)
                ?? throw handler.Fault($"{target.GetType().Name}.{name} takes ({string.Join(", ", methods[0].parameters.Select(p => p.Name))})");
            events.Bind(target, method, [.. arguments.Select((a, i) => Read(method.parameters[i], a))]);
            isBound = true;
            if (!isPress)
                return;
        }
        if (isBound)
            return;

        if (targets.Count == 0)
            throw handler.Fault($"no component here or above has a method {name}");
        var meant = Nearest.To(name, targets.SelectMany(t => Callable.NamesOf(t.GetType())));
        var owner = targets.FirstOrDefault(t => meant != null && Callable.All(t.GetType(), meant).Length > 0) ?? targets[^1];
        throw handler.Fault($"{owner.GetType().Name} has no method {name}{(meant == null ? "" : $"; nearest: {meant}")}");
    }

    static IEnumerable<SceneComponent> Above(TemplateNode node)
    {
        for (var at = node; at != null; at = at.parent)
            foreach (var component in at.components)
                yield return component;
    }
}
