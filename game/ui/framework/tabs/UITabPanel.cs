namespace Game.UI.Framework.Tabs;

/// <summary>A page of a popup with tabs.</summary>
public abstract class UITabPanel : SceneComponent
{
    [Runtime] public int SelectTabIndex { get; set; }

    /// <summary>The popup whose state the page shares.</summary>
    [Runtime] public UITabPopup? SharedRootPopup { get; set; }

    public virtual void OnEnterPanel(Intent intent)
    {
    }

    public virtual void OnLeavePanel()
    {
    }

    public virtual void OnClose()
    {
    }

    public virtual void OnCreateCompleted()
    {
    }
}
