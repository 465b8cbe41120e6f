namespace Game.UI.Framework.Lists;

/// <summary>For lists whose rows stand in the template, as many as there can be.</summary>
public static class RowsExtension
{
    /// <summary>Shows an entry in each row, and hides the rows that are left over.</summary>
    public static void Fill<TRow, T>(this TRow[] rows, IReadOnlyList<T> entries, Action<TRow, T> show) where TRow : SceneComponent
    {
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].sceneObject.active = i < entries.Count;
            if (i < entries.Count)
                show(rows[i], entries[i]);
        }
    }
}
