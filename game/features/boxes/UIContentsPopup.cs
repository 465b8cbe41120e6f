namespace Game.Features.Boxes;

/// <summary>A list of rewards, with headings between them.</summary>
public abstract class UIContentsPopup : UIPopupActivity
{
    public UILabel title = null!;
    public UITitleBarGrid grid = null!;
    public ScrollView scroll = null!;

    public override void OnClose()
    {
    }

    protected void AddHeading(string text) => grid.transform.AttatchObject<UIContentsRow>("prefabs/ui/listitems/ContentsHeading")?.Set(text);

    /// <param name="isOwned">The player has it, and one is enough.</param>
    protected void Add(RewardItem reward, string note, bool isOwned = false) =>
        grid.transform.AttatchObject<UIContentsRow>("prefabs/ui/listitems/ContentsRow")?.Set(reward, note, isOwned);

    protected void Clear()
    {
        foreach (var row in grid.sceneObject.AllBelow<UIContentsRow>(hiddenToo: true))
        {
            row.sceneObject.active = false;
            row.sceneObject.Destroy();
        }
    }

    protected void End()
    {
        grid.Reposition();
        scroll.ResetPosition();
    }
}
