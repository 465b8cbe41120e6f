namespace Engine;

/// <summary>Methods that components asked to have called later, in engine time.</summary>
sealed class DelayedCalls
{
    static readonly Predicate<Call> _isOver = static c => c.isOver;
    readonly List<Call> _calls = [];
    int _turn;

    public void Add(SceneComponent owner, Callable method, float delay, float period) =>
        _calls.Add(new(owner, method, Math.Max(0, period)) { due = Clock.exactTime + Math.Max(0, delay), after = _turn });

    /// <summary>What is asked for from here on waits for the next frame at least.</summary>
    public void Begin() => _turn++;

    public void Run()
    {
        if (_calls.Count == 0)
            return;

        var count = _calls.Count;
        for (var i = 0; i < count; i++)
        {
            var call = _calls[i];
            while (!call.isOver && call.after < _turn && call.due <= Clock.exactTime + 1e-5)
            {
                // Short periods may be due several times in a frame; one of 0 is meant once.
                call.due += call.period;
                if (call.period == 0)
                    call.after = _turn;
                call.isOver = float.IsPositiveInfinity(call.period);
                call.method.TryInvoke(call.owner);
            }
        }
        _calls.RemoveAll(_isOver);
    }

    public void Cancel(SceneComponent owner, string? method)
    {
        foreach (var call in _calls)
            if (ReferenceEquals(call.owner, owner) && (method ?? call.method.name) == call.method.name)
                call.isOver = true;
    }

    public bool IsPending(SceneComponent owner, string method)
    {
        foreach (var call in _calls)
            if (ReferenceEquals(call.owner, owner) && !call.isOver && call.method.name == method)
                return true;
        return false;
    }

    sealed class Call(SceneComponent owner, Callable method, float period)
    {
        public readonly SceneComponent owner = owner;
        public readonly Callable method = method;
        public readonly float period = period;
        public double due;
        public int after;       // the turn in which it was asked for does not count
        public bool isOver;
    }
}
