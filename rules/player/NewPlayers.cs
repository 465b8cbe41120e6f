namespace Rules.Player;

/// <summary>Who has just begun: less is told to him at once, and some of it is done for him.</summary>
public static class NewPlayers
{
    /// <summary>From this level on a player knows his way.</summary>
    public const int Until = 5;
}
