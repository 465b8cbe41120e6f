namespace Game.Features.Matches.Practice;

/// <summary>Names the combo, says what it does, and shows how far the player is in it.</summary>
public class UISuperComboSkillPreviewPanel : UISkillTraining
{
    public UILabel _skillName = null!, _skillDesc = null!;

    /// <summary>Where the player boxes as he likes.</summary>
    public UIAttackInfoTooltip? lastBlow;

    public override void OnEnter()
    {
        base.OnEnter();
        lastBlow?.Enter();
        if (GameManager.GetGameMode<SuperComboSkillPreviewMode>() is not { combo: { } combo, level: var level })
            return;

        _skillName.SetTextWithId(combo.SuperComboSkillName);
        _skillDesc.text = BioGearManager.GetBioGearSuperComboDesc(combo, level);
    }

    public override void OnExit()
    {
        lastBlow?.Exit();
        base.OnExit();
    }

    public void OnClickLesson() => GameManager.Goto(GameSceneType.SuperComboTutorial);

    public void OnClickTipButton() => UIPopupUtil.ShowPopup(UISuperComboCommandListPopup.NAME);

    public void OnBackButton() => GameManager.OnBackButton();
}
