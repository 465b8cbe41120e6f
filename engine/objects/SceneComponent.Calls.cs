using System.Collections;

namespace Engine;

partial class SceneComponent
{
    /// <summary>Runs at once up to the first wait. On a hidden object nothing starts and the answer is null.</summary>
    public Routine? StartRoutine(IEnumerator steps) => StartRoutine(steps, "");

    /// <summary>Starts a method of this component that returns the steps.</summary>
    public Routine? StartRoutine(string method, object? argument = null)
    {
        if (!sceneObject.isShown || isGone)
            return null;
        if (Callable.Find(GetType(), method, argument) is { } call && call.returnType.IsAssignableTo(typeof(IEnumerator)))
            return StartRoutine((IEnumerator)call.Invoke(this, argument)!, method);
        Log.Error($"{this} has no routine {method}");
        return null;
    }

    Routine? StartRoutine(IEnumerator steps, string method) =>
        sceneObject.isShown && !isGone ? World.current.routines.Start(this, steps, method) : null;

    public void StopRoutine(Routine? routine) => routine?.Stop();

    /// <summary>Stops the one that was started last, and starts another in its place.</summary>
    /// <param name="running">Where it is kept.</param>
    /// <param name="steps">None only stops it.</param>
    public void RestartRoutine(ref Routine? running, IEnumerator? steps)
    {
        StopRoutine(running);
        running = steps == null ? null : StartRoutine(steps);
    }

    /// <summary>Stops those that were started by this name.</summary>
    public void StopRoutine(string method) => World.current.routines.Stop(this, method);
    public void StopRoutines() => World.current.routines.Stop(this);

    /// <summary>Calls a method by name after some engine time.</summary>
    public void CallLater(string method, float seconds) => CallEvery(method, seconds, float.PositiveInfinity);

    public void CallEvery(string method, float delay, float period)
    {
        if (isGone || sceneObject.isTemplate)
            return;
        if (Callable.Find(GetType(), method) is { } call)
            World.current.delayedCalls.Add(this, call, delay, period);
        else
            Log.Error($"{this} has no method {method}");
    }

    /// <summary>Without a name it cancels all.</summary>
    public void CancelCalls(string? method = null) => World.current.delayedCalls.Cancel(this, method);
    public bool IsCallPending(string method) => World.current.delayedCalls.IsPending(this, method);

    /// <inheritdoc cref="SceneObject.Send"/>
    public int Send(string message, object? argument = null, bool required = false) => sceneObject.Send(message, argument, required);

    /// <inheritdoc cref="SceneObject.Broadcast"/>
    public int Broadcast(string message, object? argument = null) => sceneObject.Broadcast(message, argument);

    /// <inheritdoc cref="SceneObject.Deliver"/>
    public int Deliver<T>(Action<T> call, bool below = false) where T : class => sceneObject.Deliver(call, below);

    /// <summary>How many of the running routines are its own.</summary>
    internal int routineCount { get; set; }
}
