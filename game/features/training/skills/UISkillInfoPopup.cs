namespace Game.Features.Training.Skills;

/// <summary>Mega punches come with gloves: sends the player to where he gets or improves some.</summary>
public sealed class UISkillInfoPopup : UIPopupActivity
{
    public const string NAME = "SkillInfoPopup", GLOVE_SKILL_PURCHASE = "GLOVE_SKILL_PURCHASE", GLOVE_SKILL_UPGRADE = "GLOVE_SKILL_UPGRADE";

    public static readonly IntentKey<string> SKILL_POPUP_TYPE = new();

    string skillPopupType = "";

    public UILabel _title = null!, _desc = null!, _buttonName = null!;

    public override void OnCreate(Intent it)
    {
        skillPopupType = it.Get(SKILL_POPUP_TYPE) ?? GLOVE_SKILL_PURCHASE;
        var (title, desc, button) = skillPopupType == GLOVE_SKILL_PURCHASE
            ? ("Popup_MoveGlovesPurchaseGuide_Title", "Popup_MoveGlovesPurchaseGuide_Desc", "Popup_MoveGlovesPurchaseGuide_Button_GlovesPurchaseNow")
            : ("Popup_GlovesSkillUpgradeGuide_Title", "Popup_GlovesSkillUpgradeGuide_Desc", "Popup_GlovesSkillUpgradeGuide_Button_GlovesUpgrade");
        _title.SetTextWithId(title);
        _desc.SetTextWithId(desc);
        _buttonName.SetTextWithId(button);
    }

    public void OnButtonClick()
    {
        OnCancel();
        if (skillPopupType == GLOVE_SKILL_PURCHASE)
            GameManager.Goto(GameSceneType.InAppMode);
        else
            UIGloveShopTap.ShowGloveShopPanel(eGloveShopType.MEGA_PUNCH);
    }
}
