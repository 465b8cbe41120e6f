namespace Game.Core;

/// <summary>Routines whose faults reach those who wait for them.</summary>
public static class MonoBehaviorEx
{
    public delegate void OnCoroutineException(Exception fault);

    /// <summary>
    /// Starts a routine on a component. A step that fails ends it, and the handler hears why; stopping it tells nobody.
    /// </summary>
    public static Routine? StartCoroutine(SceneComponent host, IEnumerator routine, OnCoroutineException? handler = null) =>
        host.StartRoutine(InnerCoroutine(routine, handler));

    /// <summary>The same for a routine that runs inside another.</summary>
    public static IEnumerator InnerCoroutine(IEnumerator coroutine, OnCoroutineException? onCoroutineException = null)
    {
        var nested = new Stack<IEnumerator>([coroutine]);
        try
        {
            while (nested.TryPeek(out var steps))
            {
                if (!Advance(steps, onCoroutineException, out var isFailed))
                {
                    if (isFailed)
                        yield break;
                    (nested.Pop() as IDisposable)?.Dispose();
                }
                else if (steps.Current is IEnumerator inner)
                    nested.Push(inner);
                else
                    yield return steps.Current;
            }
        }
        finally
        {
            while (nested.TryPop(out var steps))
                (steps as IDisposable)?.Dispose();
        }
    }

    static bool Advance(IEnumerator steps, OnCoroutineException? handler, out bool isFailed)
    {
        isFailed = false;
        try
        {
            return steps.MoveNext();
        }
        catch (Exception fault)
        {
            isFailed = true;
            handler?.Invoke(fault);
            return false;
        }
    }
}
