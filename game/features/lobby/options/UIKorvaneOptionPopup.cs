namespace Game.Features.Lobby.Options;

/// <summary>The settings, on four pages. What is changed there counts at once.</summary>
public sealed class UIKorvaneOptionPopup : UIPopupActivity
{
    public UITabPanelActivity tabPanelActivity = null!;

    public override void OnCreate(Intent it)
    {
        for (var i = 0; i < tabPanelActivity.tabCount; i++)
            tabPanelActivity.GetTab(i)?.TabButton?.onTrigger = button => tabPanelActivity.SetTab(button, null);
        if (GameManager.IsFightMode)
            OnInGameTab();
        else
            OnGameTab();
    }

    public void OnGameTab() => tabPanelActivity.SetTab(0, null);

    public void OnInGameTab() => tabPanelActivity.SetTab(3, null);

    public override void OnClose() => tabPanelActivity.OnExit();

    /// <summary>A match may stand behind the settings. What leads away from it has to wait: true, and the player knows why.</summary>
    public static bool WaitsForMatch()
    {
        if (GameManager.IsFightMode)
            UIPopupUtil.ShowCommonPopupByStringID("OptionPopup_AfterMatch_Title", "OptionPopup_AfterMatch_Desc", eCommonPopupType.OK);
        return GameManager.IsFightMode;
    }

    /// <summary>What lies over a page closes first.</summary>
    public override void OnBackButton()
    {
        if (backButtonEnable && tabPanelActivity.GetCurTab() is { IsSubPopupOpen: true } page)
            page.CloseSubTab();
        else
            base.OnBackButton();
    }
}
