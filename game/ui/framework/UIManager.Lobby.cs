namespace Velmora.UI;

/// <summary>What stands over all screens from the lobby on.</summary>
public sealed partial class UIManager
{
    [Runtime] public UITopMenu? topMenu { get; private set; }

    /// <summary>What the title does not need.</summary>
    public void InitForGame()
    {
        if (topMenu == null && staticObjects != null)
        {
            topMenu = UITopMenu.Create(staticObjects, "prefabs/ui/common/topmenu", UIPopupManager.instance);
            topMenu?.Show(false);
        }
        toastCRIManager ??= new(Root);
        toastCollectionManager ??= new(Root);
    }

    public void SetViewTopMenu(bool enable) => topMenu.OrNull()?.Show(enable);

    public void SetViewTopMenuStarPoint(bool enable) => topMenu.OrNull()?.SetViewLeagueInfo(enable);

    public void ShowHelpPopup() => topMenu.OrNull()?.OnClickHelpButton();
}
