namespace Game.UI.Framework.Tasks;

/// <summary>Lets one thing at a time appear by itself: the most urgent first, then the one that has waited longest.</summary>
public sealed class SerialTaskManager : MonoSingleton<SerialTaskManager>
{
    readonly List<SerialTask> _tasks = [];
    SerialTask? _currentTask;

    public void AddSerialTask(SerialTask task) => _tasks.Add(task);

    /// <summary>Forgets all, without finishing the one that runs.</summary>
    public override void OnReset()
    {
        _tasks.Clear();
        _currentTask = null;
    }

    protected override void EachFrame()
    {
        foreach (var task in _tasks.ToArray())
            Try(task, task.Update);

        if (_currentTask == null && Next() is { } next)
        {
            _currentTask = next;
            Try(next, next.OnBegin);
        }

        if (_currentTask is not { } current)
            return;
        var isDone = false;
        Try(current, () => isDone = !current.OnRun());
        if (!isDone)
            return;
        Try(current, current.OnFinish);
        Drop(current);
    }

    SerialTask? Next() => _tasks.Where(t => t.isFiredTrigger).MaxBy(t => t.priority);

    /// <summary>A task that fails would fail in every frame and keep all others waiting: it goes.</summary>
    void Try(SerialTask task, Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Error($"{task.GetType().Name} failed and is dropped", e);
            Drop(task);
        }
    }

    void Drop(SerialTask task)
    {
        _tasks.Remove(task);
        if (_currentTask == task)
            _currentTask = null;
    }
}
