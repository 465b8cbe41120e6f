namespace Game.App;

/// <summary>The match that comes or runs.</summary>
public partial class GameManager
{
    public static MatchType matchType { get; private set; }

    public static void SetMatchType(MatchType type) => matchType = type;
}
