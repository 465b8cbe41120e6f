namespace Rules.Fight.Skills;

/// <summary>The kinds of skills.</summary>
public enum SkillType
{
    ACTIVE = 0, PASSIVE, GLOVE_ACTIVE, GLOVE_PASSIVE, MEGAPUNCH, BUFF, STANCE, CLAN_PASSIVE, ACQUIRE,
}
