namespace Rules.Leagues;

/// <summary>Whether a knockout season helps or hinders.</summary>
public enum eKnockOutSeasonType
{
    Bonus = 1, Challenge,
}
