namespace Game.Features.Matches.Practice;

/// <summary>Names the skill that is shown, and says what it does.</summary>
public sealed class UISkillPreviewPanel : UIPanelActivity
{
    public UILabel _labelSkillName = null!, _labelSkillDesc = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        if (GameManager.GetGameMode<SkillPreviewMode>()?.skill is not { } skill)
            return;

        _labelSkillName.text = StringTable.Instance.GetItem(skill.Name);
        _labelSkillDesc.text = StringTable.Instance.GetItem(skill.SkillDescID);
    }
}
