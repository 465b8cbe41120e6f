namespace Game.App;

/// <summary>What a match is about, and what can be asked of it.</summary>
public partial class GameManager
{
    /// <summary>The player's boxer.</summary>
    public static Character? player { get; set; }

    public static Character? enemy { get; set; }

    /// <summary>A match, a practice or a replay runs.</summary>
    public static bool playing { get; set; }

    public static bool paused { get; private set; }

    /// <summary>The only command that the player may give; 0 for all.</summary>
    public static CommandID keyRestrictions { get; set; }

    /// <summary>Type of the match that comes or runs.</summary>
    public static MatchType matchType { get; private set; }

    /// <summary>From 1 on; 0 before the first round.</summary>
    public static int currentRoundCount { get; set; }

    public static RoundSystem? roundSystem { get; private set; }

    /// <summary>The mode that runs; none without a main scene.</summary>
    public static GameMode? curGameMode => GameModeManager.available ? GameModeManager.instance.curGameMode : null;

    public static bool rounding => curGameMode?.rounding ?? false;

    public static bool roundPaused => curGameMode?.roundPaused ?? false;

    public static bool roundEnd => curGameMode?.roundEnd ?? false;

    public static bool practiceMode => curGameMode?.practicing ?? false;

    /// <summary>A recorded match is shown.</summary>
    public static bool isNewReplayPlaying => playing && CheckGameMode(GameType.NewReplayMode);

    /// <summary>The mode that runs, if it is of this class.</summary>
    public static T? GetGameMode<T>() where T : GameMode => curGameMode as T;

    public static bool CheckGameMode(GameType type) => GameModeManager.available && GameModeManager.instance.CheckGameMode(type);

    public static GameMode? FindModeByType(GameType type) => GameModeManager.available ? GameModeManager.instance.FindModeByType(type) : null;

    public static void SetMatchType(MatchType type) => matchType = type;

    public static bool CheckRoundState(RoundState state) => roundSystem?.CheckState(state) ?? false;
}
