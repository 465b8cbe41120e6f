using Settings = Game.Core.Options;

namespace Game.Features.Lobby.Options;

/// <summary>How fine the picture is: shows the level, and lets the player choose another.</summary>
public sealed class QualitySelector : SceneComponent
{
    bool _isFilled;

    public DropDownList listQualities = null!;

    public static string GetQualityName(int quality) => StringTable.Instance.GetItem($"OptionPopup_QualityName_{quality}");

    public void OnChoose()
    {
        if (!_isFilled || listQualities.data is not int level || level == Settings.quality)
            return;

        LogManager.UserAction(LogBase.ActionName.OPTION_QUALITY_CHANGE);
        Settings.quality = level;
        if (Settings.quality == level)
            return;

        // The best is none for a slow machine: it keeps what it had.
        UIPopupUtil.ShowCommonPopupByStringID("Common_Popup_Title_ChangeOptions", "Common_Popup_Desc_ChangeOptions", eCommonPopupType.OK);
        listQualities.value = GetQualityName(Settings.quality);
    }

    protected override void Enabled()
    {
        _isFilled = false;
        listQualities.Clear();
        for (var level = 0; level < QualityLevels.names.Count; level++)
            listQualities.AddItem(GetQualityName(level), level);
        listQualities.value = GetQualityName(Settings.quality);
        _isFilled = true;
    }
}
