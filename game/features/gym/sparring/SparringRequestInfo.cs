namespace Game.Features.Gym.Sparring;

/// <summary>What is asked for: who spars, and how it is paid for.</summary>
public sealed class SparringRequestInfo
{
    public int AttackCharacterID, DefenceCharacterID;

    /// <summary>The film that was watched, or 0.</summary>
    public int AdID;

    public bool IsFree, IsTicket;
}
