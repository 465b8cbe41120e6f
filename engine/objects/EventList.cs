namespace Engine;

/// <summary>Who is called when something happens: handlers that a template binds, and those that code adds.</summary>
public sealed class EventList
{
    // Replaced at every change, so that a handler may add and remove while the list runs.
    Handler[] _handlers = [];

    public int count => _handlers.Length;

    /// <summary>Calls all in order. One that fails is logged, and the next runs. Handlers of what is gone stay silent.</summary>
    public void Run()
    {
        foreach (var handler in _handlers)
            handler.Call();
    }

    /// <summary>One that is there already is not added again.</summary>
    public void Add(Action call) => Insert(new(call), _handlers.Length);

    public void AddFirst(Action call) => Insert(new(call), 0);

    /// <summary>Puts one in the place of all.</summary>
    public void Set(Action call) => _handlers = [new(call)];

    public bool Remove(Action call)
    {
        var place = Array.IndexOf(_handlers, new(call));
        if (place >= 0)
            _handlers = [.. _handlers[..place], .. _handlers[(place + 1)..]];
        return place >= 0;
    }

    public void Clear() => _handlers = [];

    /// <summary>A handler by name, as templates name them. In a copy of the tree it calls the copy.</summary>
    internal void Bind(SceneComponent target, Callable method, params object?[] arguments) =>
        Insert(new(null, target, method, arguments), _handlers.Length);

    /// <summary>The same list for the tree that is being copied.</summary>
    internal EventList Copy() => new() { _handlers = _handlers.Length == 0 ? _handlers : [.. _handlers.Select(h => h.ForTwin())] };

    void Insert(Handler handler, int place)
    {
        if (!_handlers.Contains(handler))
            _handlers = [.. _handlers[..place], handler, .. _handlers[place..]];
    }

    /// <summary>Either code, or a method by name with its arguments.</summary>
    readonly record struct Handler(Action? code, SceneComponent? target = null, Callable? method = null, object?[]? arguments = null)
    {
        public void Call()
        {
            if ((code?.Target ?? target) is Mortal { isGone: true })
                return;
            try
            {
                if (code != null)
                    code();
                else
                    method!.Invoke(target!, arguments);
            }
            catch (Exception e)
            {
                World.Report(code?.Target ?? target ?? (object)this, code?.Method.Name ?? method!.name, e);
            }
        }

        public Handler ForTwin() => method == null ? this : this with
        {
            target = (SceneComponent)(target!.twin ?? target),
            arguments = [.. arguments!.Select(a => (a as Mortal)?.twin ?? a)],
        };
    }
}
