namespace Game.Features.Matches.Practice;

/// <summary>Names the mega punch that is shown, and says what it does.</summary>
public sealed class UIMegaPunchPreviewPanel : UIPanelActivity
{
    public UILabel _name = null!, _desc = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        if (GameManager.GetGameMode<MegaPunchPreviewMode>()?.skill is not { } skill)
            return;

        _name.text = StringTable.Instance.GetItem(skill.Name);
        _desc.text = StringTable.Instance.GetItem(skill.SkillDescID);
    }
}
