namespace Server.Features.Matches.Eventmodes;

/// <summary>Whoever had won a stage when the program ended finds its gifts waiting.</summary>
public abstract class LeftStages(MatchType kind) : ISettlesMatches
{
    public MatchType Kind => kind;

    public void Settle(Account account, RunningMatch match) => EventModes.KeepGifts(account, match);
}

public sealed class LeftStagesOfA() : LeftStages(MatchType.EVENTMODE_TYPE_A);

public sealed class LeftStagesOfB() : LeftStages(MatchType.EVENTMODE_TYPE_B);
