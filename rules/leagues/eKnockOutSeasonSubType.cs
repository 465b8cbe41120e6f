namespace Rules.Leagues;

/// <summary>What the rule of a knockout season is about.</summary>
public enum eKnockOutSeasonSubType
{
    Character = 1, Gear, Skill, Mode, DmgDown, Unrecoverable, Update,
}
