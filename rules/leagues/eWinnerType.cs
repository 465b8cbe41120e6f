namespace Rules.Leagues;

/// <summary>Who won. Whoever gave up has FORGIVE.</summary>
public enum eWinnerType
{
    PLAYER, ENEMY, FORGIVE,
}
