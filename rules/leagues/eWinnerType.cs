namespace Rules.Leagues;

/// <summary>Who won. A forgiven defeat costs nothing.</summary>
public enum eWinnerType
{
    PLAYER, ENEMY, FORGIVE,
}
