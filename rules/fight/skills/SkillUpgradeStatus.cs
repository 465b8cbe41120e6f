namespace Rules.Fight.Skills;

/// <summary>Whether an ability is being trained.</summary>
public enum SkillUpgradeStatus
{
    Idle, Upgrading, Complete,
}
