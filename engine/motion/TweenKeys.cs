namespace Engine;

/// <summary>
/// The key <c>tween</c> of a node: a map or a list of maps, such as <c>{ alpha: [0, 1], for: 0.2, ease: out cubic }</c>. Its
/// first key says what changes: a class by its name, with or without "Tween" at the end.
/// </summary>
static class TweenKeys
{
    [Named("tween")]
    static void Tween(TemplateNode node, DataValue value)
    {
        if (value.isList)
        {
            foreach (var one in value.list)
                Tween(node, one);
            return;
        }
        if (value.map.Count == 0)
            throw value.Fault("a tween needs to say what it changes, as in { alpha: [0, 1], for: 0.2 }");

        var (name, way) = value.map[0];
        var type = TypeIndex.Named(char.ToUpperInvariant(name[0]) + name[1..] + "Tween", typeof(TweenComponent))
            ?? TypeIndex.Named(name, typeof(TweenComponent))
            ?? throw way.Fault($"there is no tween {name}{Nearest.Hint(name, TypeIndex.All(typeof(TweenComponent)).Select(t => t.Name.Replace("Tween", "").ToLowerInvariant()))}");
        var tween = (TweenComponent)node.Add(type);
        SetWay(node, tween, way);
        foreach (var (field, setting) in value.map.Skip(1))
            node.Set(tween, field, setting);
    }

    /// <summary>From one value to another; a single one is the end, and the node's own value the beginning.</summary>
    static void SetWay(TemplateNode node, TweenComponent tween, DataValue way)
    {
        if (way.isEmpty || FieldSet.Of(tween.GetType()).Find("to") == null)
            return;
        // [0, 1] are two ends of a number or a scale, but a single place.
        var isPair = way.list.Count == 2 && (way.list[0].isList || tween is not (PositionTween or SizeTween));
        if (isPair)
            node.Set(tween, "from", Widen(tween, way.list[0]));
        else
            node.Afterwards(tween.SetStartToCurrentValue);
        node.Set(tween, "to", Widen(tween, isPair ? way.list[1] : way));
    }

    /// <summary>One number scales all sides alike, and turns on the screen.</summary>
    static DataValue Widen(TweenComponent tween, DataValue value)
    {
        if (value.isList || tween is not (ScaleTween or TurnTween))
            return value;
        var rest = tween is ScaleTween ? value : new("0", value.file, value.line);
        return new([rest, rest, value], value.file, value.line);
    }
}
