namespace Game.Features.Matches.Practice;

/// <summary>Names the combo, says what it does, and shows how far the player is in it.</summary>
public class UISuperComboSkillPreviewPanel : UIPractisePanel
{
    public UILabel _skillName = null!, _skillDesc = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        if (GameManager.GetGameMode<SuperComboSkillPreviewMode>() is not { combo: { } combo, level: var level })
            return;

        _skillName.SetTextWithId(combo.SuperComboSkillName);
        _skillDesc.text = BioGearManager.GetBioGearSuperComboDesc(combo, level);
    }

    public void OnClickLesson() => GameManager.Goto(GameSceneType.SuperComboTutorial);

    public void OnClickTipButton() => UIPopupUtil.ShowPopup(UISuperComboCommandListPopup.NAME);

    public void OnBackButton() => GameManager.OnBackButton();
}
