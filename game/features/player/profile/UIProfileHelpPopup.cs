namespace Game.Features.Player.Profile;

/// <summary>Explains what stands in a profile, a page for each thing that a boxer is made of.</summary>
public sealed class UIProfileHelpPopup : UIPopupActivity
{
    public const string NAME = "ProfileHelpPopup";

    public UILabel _contents = null!;

    /// <summary>In the order of the pages.</summary>
    public UITabButton[] _tabs = [];

    public override void OnCreate(Intent it)
    {
        Action[] pages = [OnStatsTabClick, OnSkillTabClick, OnGlovesTabClick, OnCostumeTabClick];
        foreach (var tab in _tabs)
            tab.onTrigger = pressed => pages[pressed.tabID]();
        OnStatsTabClick();
    }

    public void OnStatsTabClick() => Select(0, "Popup_ProfileHelp_Desc_Stats");

    public void OnSkillTabClick() => Select(1, "Popup_ProfileHelp_Desc_Skill");

    public void OnGlovesTabClick() => Select(2, "Popup_ProfileHelp_Desc_Gloves");

    public void OnCostumeTabClick() => Select(3, "Popup_ProfileHelp_Desc_Costume");

    void Select(int page, string text)
    {
        foreach (var tab in _tabs)
            tab.isChecked = tab.tabID == page;
        _contents.SetTextWithId(text);
    }
}
