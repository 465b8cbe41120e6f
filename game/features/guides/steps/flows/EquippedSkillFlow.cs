namespace Game.Features.Guides.Steps.Flows;

/// <summary>The first bout with a skill: which it is, and which punch sets it off.</summary>
public sealed class EquippedSkillFlow : TutorialBase
{
    readonly InGameEars _ears = new();

    /// <summary>The first one that a punch can set off; none when he has learnt none.</summary>
    public static SkillItemData? SelectedSkill => GameManager.player.OrNull()?.GetAllSkillItem().Select(item => item.data).FirstOrDefault(row => row is { Skill_Type: SkillType.ACTIVE });

    /// <summary>The graph has a state for each punch.</summary>
    public void OnSelectedSkill() => SendEvent((GameManager.playing ? SelectedSkill?.Control : null) switch
    {
        SkillControlType.JAB => "JAB SKILL",
        SkillControlType.HOOK => "HOOK SKILL",
        SkillControlType.UPPERCUT => "UPPERCUT SKILL",
        _ => "OTHER SKILL",
    });

    protected override void OnEnter()
    {
        SetStringValue("selectedSkillName", SelectedSkill?.Name ?? "");
        _ears.On<eInGameEvent.OnAttackBegin>(e =>
        {
            if (GameManager.IsPlayer(e.Boxer) && SkillExtension.CheckSkillControlType(SelectedSkill?.Control ?? default, e.Boxer.Punch()))
                SendEvent("THROWN");
        });
    }

    protected override void OnExit() => _ears.Clear();
}
