namespace Game.UI.Widgets.Layout;

/// <summary>For screens that have a fixed number of rows, and often less to show.</summary>
public static class RowsExtension
{
    /// <summary>Fills a row for each thing, and hides the rows that are left.</summary>
    public static void ShowEach<TRow, T>(this TRow[] rows, IReadOnlyList<T> things, Action<TRow, T> fill) where TRow : SceneComponent
    {
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].sceneObject.active = i < things.Count;
            if (i < things.Count)
                fill(rows[i], things[i]);
        }
    }
}
