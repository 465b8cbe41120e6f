namespace Game.Fight.Boxer;

/// <summary>Where the round stands, and the ways through it.</summary>
public sealed partial class RoundSystem : GameComponent
{
    public const string UIPanelName = "RoundPanel";

    public RoundState roundState { get; private set; }

    /// <summary>The clock of the rounds stands.</summary>
    public bool paused { get; set; }

    public bool CheckState(RoundState state) => roundState == state;

    public bool PlayerReady() => Enter(RoundState.PlayerReady);

    public bool TutorialReady() => Enter(RoundState.Rounding);

    public bool InfiniteModeStart() => Enter(RoundState.Rounding);

    public void Pause() => Enter(RoundState.RoundPaused);

    public void Resume() => Enter(RoundState.Rounding);

    public void Init()
    {
    }

    public void Reset() => (roundState, paused) = (RoundState.Invalid, false);

    public void UpdateRoundTime()
    {
    }

    public void OnQuit()
    {
    }

    bool Enter(RoundState state)
    {
        roundState = state;
        return true;
    }
}
