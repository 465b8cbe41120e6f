namespace Game.Features.Matches.Practice;

/// <summary>Names the skill that is shown, and says what it does.</summary>
public sealed class UISkillPreviewPanel : UIPanelActivity
{
    public UILabel labelSkillName = null!, labelSkillDesc = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        if (GameManager.GetGameMode<SkillPreviewMode>()?.skill is not { } skill)
            return;

        labelSkillName.text = StringTable.Instance.GetItem(skill.Name);
        labelSkillDesc.text = StringTable.Instance.GetItem(skill.SkillDescID);
    }
}
