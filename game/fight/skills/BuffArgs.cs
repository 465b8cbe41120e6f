namespace Game.Fight.Skills;

/// <summary>What a buff is made of: its boxer, its row, its abilities at the level in force, and who must know when it ends.</summary>
/// <remarks>Building a buff changes nothing yet, so one that is refused after all leaves nothing behind.</remarks>
public readonly record struct BuffArgs(
    Character Target, BuffItemData Row, List<SkillAbilityItemData> Abilities, Action<BaseBuff> OnExit, bool IsChargeBuff = false);
