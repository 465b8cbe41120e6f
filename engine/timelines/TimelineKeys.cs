namespace Engine;

/// <summary>How templates carry timelines: the content builder writes one node for each track.</summary>
static class TimelineKeys
{
    /// <summary><c>{ at: 1.0, for: 0.5, move: [[0, 24, -30], [4, 21, -17]], ease: out }</c>, and more of these.</summary>
    [Named("events")]
    static void Events(TemplateNode node, DataValue value)
    {
        foreach (var one in value.list)
        {
            var (name, chief) = one.map.FirstOrDefault(k => k.Key is not ("at" or "for"));
            if (name == null || TypeIndex.Named(name, typeof(TimelineEvent)) is not { } type)
            {
                node.Fault(one, $"there is no event {name}{Nearest.Hint(name ?? "", TypeIndex.NamesOf(typeof(TimelineEvent)))}");
                continue;
            }

            var made = node.Add(type);
            foreach (var (key, field) in one.map)
            {
                if (key != name)
                    node.Set(made, key, field);
                else if (FieldSet.Of(type).chief is { } chiefField && !chief.isEmpty)
                    node.Set(made, chiefField.name, chief);
            }
        }
    }
}
