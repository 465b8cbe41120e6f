namespace Rules.Fight.Skills;

/// <summary>When an ability of a super combo starts.</summary>
public enum eSuperComboSkillAblityTrigger
{
    None = -1, OnHit, SuperComboActivated,
}
