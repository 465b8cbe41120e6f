namespace Game.Features.Boxes;

/// <summary>A list of rewards, with headings between them.</summary>
public abstract class UIContentsPopup : UIPopupActivity
{
    const int RowsInView = 10, RowsPerFrame = 5;

    public UILabel title = null!;
    public UITitleBarGrid grid = null!;
    public ScrollView scroll = null!;

    /// <summary>Those that were not made yet.</summary>
    readonly Queue<Action> _rows = [];

    protected void AddHeading(string text) => Add<UIContentsRow>("ContentsHeading", row => row.Set(text));

    /// <param name="isOwned">The player has it, and one is enough.</param>
    protected void Add(RewardItem reward, string note, bool isOwned = false) => Add<UIContentsRow>("ContentsRow", row => row.Set(reward, note, isOwned));

    /// <summary>A row of another kind, from its template.</summary>
    protected void Add<T>(string template, Action<T> fill) where T : SceneComponent => _rows.Enqueue(() =>
    {
        if (grid.transform.AttatchObject<T>($"prefabs/ui/listitems/{template}") is { } row)
            fill(row);
    });

    protected void Clear()
    {
        _rows.Clear();
        foreach (var row in grid.sceneObject.AllBelow<UIContentsRow>(hiddenToo: true))
        {
            row.sceneObject.active = false;
            row.sceneObject.Destroy();
        }
    }

    /// <summary>The window opens with as many rows as it shows; those below come while it does.</summary>
    protected void End()
    {
        MakeRows(RowsInView);
        scroll.ResetPosition();
    }

    protected override void EachFrame()
    {
        if (_rows.Count > 0)
            MakeRows(RowsPerFrame);
    }

    void MakeRows(int most)
    {
        for (; most > 0 && _rows.TryDequeue(out var make); most--)
            make();
        grid.Reposition();
        scroll.InvalidateBounds();
    }
}
