namespace Game.Features.Training.Skills;

/// <summary>The mega punch of the gloves that the boxer wears, and what makes it stronger.</summary>
public sealed class UIGloveSkillUpgradePanel : UIGloveSkillPanel
{
    /// <summary>It has grown as far as it can with these gloves, or was not made to: only others bring more.</summary>
    bool isMaxLv;

    public UILabel _upgradeText = null!;

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        if (_parentPanel?.MegaPunch is not { } skill)
            return;

        isMaxLv = skill.IsMaxLevel || !_parentPanel.Boxer!.GetEquippedAllGearItemList().Exists(gear => gear.isMegapunchGear);
        _skillLevel.SetTextWithId(skill.IsMaxLevel ? "Popup_SkillInfo_SkillLevel_LvMax" : "Popup_SkillInfo_SkillLevel", skill.Level);
        _upgradeText.SetTextWithId(isMaxLv ? "Popup_SkillInfo_Button_GlovesUpgrade_MAX" : "Popup_SkillInfo_Button_GlovesUpgrade");
        ShowAbilities(skill);
    }

    public void OnUpgradeClick()
    {
        if (isMaxLv)
            UIGloveShopTap.ShowGloveShopPanel();
        else
            ShowGuide(UISkillInfoPopup.GLOVE_SKILL_UPGRADE);
    }
}
