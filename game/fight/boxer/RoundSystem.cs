namespace Game.Fight.Boxer;

/// <summary>Where the round stands.</summary>
public sealed partial class RoundSystem
{
    public RoundState roundState { get; private set; }

    public bool CheckState(RoundState state) => roundState == state;
}
