namespace Game.UI.Framework.Lists;

/// <summary>Rows that stand in a screen already, as many as it can ever show.</summary>
public static class RowExtension
{
    /// <summary>One thing for each row, in their order. Rows that are left over hide.</summary>
    public static void Fill<TRow, T>(this IReadOnlyList<TRow> rows, IReadOnlyList<T> things, Action<TRow, T> show) where TRow : SceneComponent
    {
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].sceneObject.active = i < things.Count;
            if (i < things.Count)
                show(rows[i], things[i]);
        }
    }
}
