using System.Globalization;

namespace Engine;

/// <summary>
/// Works out the node tree of a template from its text: includes, parameters, slots and repeats. Nothing here knows what the
/// other keys mean.
/// </summary>
/// <param name="find">The text of a template by path or unique name.</param>
sealed class TemplatePlanner(Func<DataValue, DataValue> find)
{
    readonly Stack<DataValue> _open = [];

    public NodePlan Plan(string name, DataValue template) => Make(name, template, Arguments(template, null, template));

    /// <summary>The values of a template's parameters: those given, else their defaults.</summary>
    static Dictionary<string, DataValue> Arguments(DataValue template, DataValue? given, DataValue place)
    {
        var wanted = template["params"]?.map ?? [];
        foreach (var (name, value) in given?.map ?? [])
            if (!wanted.Any(w => w.Key == name))
                throw value.Fault($"the included template has no parameter {name}{Nearest.Hint(name, wanted.Select(w => w.Key))}");

        var arguments = new Dictionary<string, DataValue>();
        foreach (var (name, standard) in wanted)
        {
            var value = given?[name] ?? standard;
            arguments[name] = value.isEmpty && given?[name] == null ? throw place.Fault($"the parameter {name} is missing") : value;
        }
        return arguments;
    }

    NodePlan Make(string name, DataValue data, Dictionary<string, DataValue> arguments, bool isRoot = true)
    {
        if (!data.isMap && !data.isEmpty)
            throw data.Fault($"{name}: a node needs keys with values");

        NodePlan node;
        NodePlan? slot = null;
        if (data["include"] is { } include)
        {
            include = Fill(include, arguments);
            var included = find(include);
            if (_open.Contains(included))
                throw include.Fault($"{include.text} includes itself");
            _open.Push(included);
            var inner = Make(name, included, Arguments(included, data["with"] is { } with ? Fill(with, arguments) : null, data));
            _open.Pop();

            // Faults name the file that one has to open, and that is the includer's.
            node = new(name, data) { isSlot = inner.isSlot };
            foreach (var (key, value) in inner.keys)
                node.Set(key, value);
            foreach (var child in inner.children)
                node.Add(child);

            slot = node.FindSlot() ?? node;
            while (node.FindSlot() is { } open)
                open.isSlot = false;
        }
        else
            node = new(name, data);

        Refine(node, data, arguments, slot);

        // Who includes a template that stands on another fills the slot of that one, unless there is a new one.
        if (isRoot && slot != null && node.FindSlot() == null)
            slot.isSlot = true;
        return node;
    }

    /// <param name="slot">Where new children of an included template go.</param>
    void Refine(NodePlan node, DataValue data, Dictionary<string, DataValue> arguments, NodePlan? slot)
    {
        foreach (var (key, value) in data.map)
        {
            switch (key)
            {
                case "include" or "with" or "params" or "children" or "repeat" or "step":
                    break;
                case "slot":
                    node.isSlot = value.To<bool>();
                    break;
                // Refining a part of several components must not repeat the others.
                case "fields" or "components" when node[key] is { } before:
                    node.Set(key, Merge(before, Fill(value, arguments)));
                    break;
                default:
                    var filled = Fill(value, arguments);
                    if (!(filled.isText && filled.text == "none" && value.text.StartsWith('$')))
                        node.Set(key, filled);
                    break;
            }
        }

        // What an earlier child brings along is its own, whatever its name.
        var known = slot == null ? [] : node.Below().ToArray();
        foreach (var (key, child) in data["children"]?.map ?? [])
        {
            if (child["repeat"] is not { } repeat)
            {
                AddChild(node, FillText(key, child, arguments), child, arguments, slot, known);
                continue;
            }

            var count = Fill(repeat, arguments).To<int>();
            for (var i = 0; i < count; i++)
            {
                var number = i.ToString(CultureInfo.InvariantCulture);
                var own = new Dictionary<string, DataValue>(arguments) { ["i"] = new(number, child.file, child.line) };
                var made = AddChild(node, FillText(key, child, own) + (key.Contains("$i", StringComparison.Ordinal) ? "" : number), child, own, slot, known);
                if (child["step"] is { } step)
                    made.Set("at", Moved(made["at"], Fill(step, own), i));
            }
        }
    }

    /// <param name="before">The nodes of the included template: a child that bears the name of one refines it.</param>
    NodePlan AddChild(NodePlan node, string name, DataValue data, Dictionary<string, DataValue> arguments, NodePlan? slot, NodePlan[] before)
    {
        if (Array.Find(before, other => other.name == name) is { } known)
        {
            if (data["include"] is { } include)
                throw include.Fault($"{name} exists in the included template; what refines it cannot include another");
            Refine(known, data, arguments, known);
            return known;
        }

        if ((slot ?? node).children.Any(c => c.name == name))
            throw data.Fault($"{node.path} has two children {name}");
        var child = Make(name, data, arguments, isRoot: false);
        (slot ?? node).Add(child);
        return child;
    }

    static DataValue Merge(DataValue below, DataValue above)
    {
        if (!below.isMap || !above.isMap)
            return above;
        var keys = below.map.ToList();
        foreach (var (key, value) in above.map)
        {
            var place = keys.FindIndex(k => k.Key == key);
            if (place < 0)
                keys.Add(new(key, value));
            else
                keys[place] = new(key, Merge(keys[place].Value, value));
        }
        return new(keys, above.file, above.line);
    }

    static DataValue Moved(DataValue? from, DataValue step, int times)
    {
        var start = from?.To<System.Numerics.Vector3>() ?? default;
        var place = start + step.To<System.Numerics.Vector3>() * times;
        return new(new[] { place.X, place.Y, place.Z }.Select(x => new DataValue(x.ToString(CultureInfo.InvariantCulture), step.file, step.line)), step.file, step.line);
    }

    /// <summary>Puts in the values of parameters. A text that is only "$size" becomes the parameter itself, list or map.</summary>
    static DataValue Fill(DataValue value, Dictionary<string, DataValue> arguments)
    {
        if (!Mentions(value))
            return value;
        if (value.isList)
            return new(value.list.Select(v => Fill(v, arguments)), value.file, value.line);
        if (value.isMap)
            return new(value.map.Select(v => new KeyValuePair<string, DataValue>(FillText(v.Key, v.Value, arguments), Fill(v.Value, arguments))), value.file, value.line);
        return value.text[0] == '$' && arguments.TryGetValue(value.text[1..], out var whole) ? whole : new(FillText(value.text, value, arguments), value.file, value.line);
    }

    static bool Mentions(DataValue value) => value.isText ? value.text.Contains('$')
        : value.list.Any(Mentions) || value.map.Any(v => v.Key.Contains('$') || Mentions(v.Value));

    static string FillText(string text, DataValue place, Dictionary<string, DataValue> arguments)
    {
        var start = text.IndexOf('$');
        if (start < 0)
            return text;

        var end = start + 1;
        while (end < text.Length && (char.IsLetterOrDigit(text[end]) || text[end] == '_'))
            end++;
        var name = text[(start + 1)..end];
        if (name.Length == 0 || char.IsDigit(name[0]))      // a price
            return text[..end] + FillText(text[end..], place, arguments);
        if (!arguments.TryGetValue(name, out var value))
            throw place.Fault($"there is no parameter {name}{Nearest.Hint(name, arguments.Keys)}");
        return text[..start] + value.text + FillText(text[end..], place, arguments);
    }
}
