using Game.Fight.Ai;

namespace Game.Tests.Fight.Tales;

/// <summary>How the computer boxes in the enemy's corner: its plans, one after the other, and what it does by each.</summary>
sealed class MindNotes
{
    readonly List<(string Plan, string Deed)> _boxed = [];

    public MindNotes(WholeRing ring) => InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnStateChange>(state =>
    {
        if (state.Boxer == ring.Enemy && NameOf(state) is { } deed)
            _boxed.Add(($"{AiManager.instance.FindAgent(ring.Enemy)!.currentModule}", deed));
    });

    /// <summary>Since it was asked last.</summary>
    public string[] Take()
    {
        List<string> lines = [];
        var plan = "";
        foreach (var (now, deed) in _boxed)
        {
            if (now == plan)
                lines[^1] += $" {deed}";
            else
                lines.Add($"{plan = now}: {deed}");
        }
        _boxed.Clear();
        return [.. lines];
    }

    /// <summary>In brackets what happens to him.</summary>
    static string? NameOf(eInGameEvent.OnStateChange state) => state.Now switch
    {
        BoxerState.Attack => state.Boxer.curAttack?.ID,
        BoxerState.Evade => $"leans {state.Boxer.curSide}",
        BoxerState.Block => "guards",
        BoxerState.ClinchTry => "grabs",
        BoxerState.Counter or BoxerState.CounterExceptMegapunch => "lies in wait",
        BoxerState.Invalid or BoxerState.Idle or BoxerState.Recovery or BoxerState.WeavingSuccess => null,
        var other => $"({other})",
    };
}
