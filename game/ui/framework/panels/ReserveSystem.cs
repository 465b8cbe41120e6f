namespace Game.UI.Framework;

/// <summary>A change of panel that waits its turn.</summary>
public sealed record ReservePanel(string _panelName, Action? _onBringInEnd = null, bool _useFade = false, bool _backUp = false);

/// <summary>Changes of panels in their order; equal ones count once.</summary>
public sealed class ReserveSystem
{
    readonly Queue<ReservePanel> _waiting = new();

    public bool Empty => _waiting.Count == 0;

    public void Enqueue(ReservePanel panel)
    {
        if (!_waiting.Contains(panel))
            _waiting.Enqueue(panel);
    }

    public ReservePanel? Dequeue() => _waiting.TryDequeue(out var panel) ? panel : null;
}
