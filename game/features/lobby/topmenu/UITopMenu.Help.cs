namespace Velmora.UI;

public sealed partial class UITopMenu
{
    /// <summary>That of the panel on the screen; none when it needs no help.</summary>
    HelpPrefab_Data? _help;

    public UICustomButton? helpButton;

    /// <summary>Seen until the player has opened that help once.</summary>
    public SceneObject? helpButtonFx;

    public void RefreshHelpButton(string panelName)
    {
        _help = HelpTable.Instance.GetHelpPrefabData(panelName);
        helpButton.OrNull()?.sceneObject.active = _help != null;
        if (_help == null)
            return;

        HelpPrefabTabManager.instance.SetHelpPrefabTabIndex(_help.DefaultTabID);
        helpButtonFx.OrNull()?.active = !CommonUtil.GetBool(_help.PrefabName);
    }

    public void OnClickHelpButton()
    {
        if (_help is not { } help)
            return;

        UIGearManagementHelpPopup.Show(help);
        CommonUtil.SetBool(help.PrefabName, true);
        helpButtonFx.OrNull()?.active = false;
    }
}
