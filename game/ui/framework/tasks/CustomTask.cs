namespace Game.UI.Framework.Tasks;

/// <summary>Does what its caller says, until he calls it finished.</summary>
public sealed class CustomTask(SerailTaskTrigger? trigger, SerialTaskPriority priority, Action? beginFunc, Action? runFunc, Action? finishFunc)
    : SerialTask(trigger, priority)
{
    bool _isFinished;

    public void Finish() => _isFinished = true;

    public override void OnBegin() => beginFunc?.Invoke();

    public override bool OnRun()
    {
        runFunc?.Invoke();
        return !_isFinished;
    }

    public override void OnFinish() => finishFunc?.Invoke();
}
