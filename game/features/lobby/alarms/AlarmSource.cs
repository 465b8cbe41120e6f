namespace Game.Features.Lobby.Alarms;

/// <summary>
/// What a feature tells on the buttons of the lobby: one small class for each kind of state, beside the manager that it asks. It is found
/// by itself.
/// </summary>
public abstract class AlarmSource(AlarmSequenceManager.eStatusType type)
{
    public AlarmSequenceManager.eStatusType Type => type;

    /// <summary>There is something to tell.</summary>
    public abstract bool IsActive(AlarmSequenceStatusNode state);

    /// <summary>The sprite that marks the button while something is new, or waits to be taken.</summary>
    public virtual string? GetNotice(AlarmSequenceStatusNode state) => null;

    /// <summary>How much time is left. Where that is told, it stands in the second line of the title.</summary>
    public virtual TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) => null;

    /// <summary>What the second line says otherwise.</summary>
    public virtual object[] GetDetail(AlarmSequenceStatusNode state) => [];

    public virtual object[] GetSpeech(AlarmSequenceStatusNode state) => [];

    /// <summary>What goes along to the screen or popup that the row names.</summary>
    public virtual Intent? MakeIntent(AlarmSequenceStatusNode state) => null;

    /// <summary>Where a press leads, when the row leaves that to the feature; 0 for nowhere.</summary>
    public virtual int GetDestination(AlarmSequenceStatusNode state) => 0;

    protected static TimeSpan? Until(DateTime? end) => end is { } moment ? CommonUtil.GetRemainTime(moment) : TimeSpan.Zero;

    protected static string Text(string key) => StringTable.Instance.GetItem(key);
}
