namespace Rules.Fight.Skills;

/// <summary>The special effects that a match counts.</summary>
public enum eSpecialSkill
{
    None, Weaving, Shock, BlockBreak, Count,
}
