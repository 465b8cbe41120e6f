namespace Game.UI.Framework.Tabs;

/// <summary>A page behind a tab. Its data is there before it is entered and goes after it is left.</summary>
public abstract class UITabActivity : SceneComponent
{
    /// <summary>What the page was entered with.</summary>
    [Runtime] public Intent? Parcel { get; set; }

    public abstract void OnEnterPanel();

    public virtual void OnLeavePanel()
    {
    }

    /// <summary>The whole screen closes while this page shows.</summary>
    public virtual void OnClose()
    {
    }

    public virtual void OnRefresh()
    {
    }

    public virtual void init()
    {
    }

    /// <summary>A view of its own lies over the page.</summary>
    public virtual bool IsSubPopupOpen => false;

    public virtual void CloseSubTab()
    {
    }
}
