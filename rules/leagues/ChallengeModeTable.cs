namespace Rules.Leagues;

/// <summary>Whether a challenge has a button, and whether it answers.</summary>
public sealed class ChallengeModeState
{
    [Column("GameModeIndex")] public int GameMode_Index;
    [Column("ButtonActivatedState")] public bool Button_Active_State;
    [Column("ButtonShownState")] public bool Button_Shown_State;
}

/// <summary>The rules of challenges.</summary>
public sealed class ChallengeModeContainer : TableContainer
{
    [Rows("ChallengeMode")] public List<ChallengeModeState> ChallengeModes = [];
}
