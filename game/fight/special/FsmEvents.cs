namespace Game.Fight.Special;

/// <summary>Names under which code sends its events to state machines.</summary>
public static class FsmEvents
{
    static readonly string[] _names = [.. Enum.GetValues<eFsmEvent>().Select(e => e.ToString().Replace('_', ' '))];

    public static string ConvertString(eFsmEvent fsmEvent) => _names[(int)fsmEvent];
}
