namespace Engine;

/// <summary>
/// The components that want one hook, in the order in which they were created. Who comes while the hook runs waits for the
/// next time; who leaves is skipped at once.
/// </summary>
sealed class HookList(string name, Hooks hook, Action<SceneComponent> run)
{
    static readonly Comparison<SceneComponent> _byAge = static (x, y) => x.CompareAge(y);

    readonly List<SceneComponent> _members = [];
    readonly List<SceneComponent> _coming = [];

    public bool isWaiting => _coming.Count > 0;

    public void Add(SceneComponent component)
    {
        if ((component.wantedHooks & hook) == 0 || (component.memberOf & hook) != 0)
            return;
        component.memberOf |= hook;
        _coming.Add(component);
    }

    public void Run()
    {
        using var step = CodeProfiler.Step(name);
        LetIn();
        var left = 0;
        for (var i = 0; i < _members.Count; i++)
        {
            var component = _members[i];
            if (!component.isLive)
            {
                left++;
                continue;
            }
            // Fixed steps come early in a frame, when the newest are not started yet.
            if (hook != Hooks.Started && (component.wantedHooks & Hooks.Started) != 0)
                continue;

            var isWatched = CodeProfiler.watching == CodeProfiler.Watching.Components;
            if (isWatched)
                CodeProfiler.Begin(component.GetType().Name);
            try
            {
                run(component);
            }
            catch (Exception e)
            {
                World.Report(component, name, e);
            }
            if (isWatched)
                CodeProfiler.End();
        }
        if (left > 0)
            LetOut();
    }

    public void Clear()
    {
        foreach (var component in _members)
            component.memberOf &= ~hook;
        _members.Clear();
    }

    void LetIn()
    {
        if (_coming.Count == 0)
            return;

        // Mostly they are younger than all others, and stand in order already.
        var sorted = true;
        var last = _members.Count > 0 ? _members[^1] : null;
        foreach (var component in _coming)
        {
            sorted &= last is null || last.CompareAge(component) < 0;
            last = component;
            _members.Add(component);
        }
        _coming.Clear();
        if (!sorted)
            _members.Sort(_byAge);
    }

    void LetOut()
    {
        var kept = 0;
        for (var i = 0; i < _members.Count; i++)
        {
            var component = _members[i];
            if (component.isLive)
                _members[kept++] = component;
            else
                component.memberOf &= ~hook;
        }
        _members.RemoveRange(kept, _members.Count - kept);
    }
}
