namespace Game.Core;

/// <summary>Callbacks and routines that may be missing.</summary>
public static class EventExtensions
{
    public static void SafeExcute(this Action? action) => action?.Invoke();

    public static R? SafeExcute<R>(this Func<R>? func) => func != null ? func() : default;

    public static void SafeExcute<T>(this Action<T>? action, T param1) => action?.Invoke(param1);

    public static void SafeExcute<T1, T2>(this Action<T1, T2>? action, T1 param1, T2 param2) => action?.Invoke(param1, param2);

    public static void SafeExcute<T1, T2, T3>(this Action<T1, T2, T3>? action, T1 param1, T2 param2, T3 param3) =>
        action?.Invoke(param1, param2, param3);

    public static void SafeExcute<T1, T2, T3, T4>(
        this Action<T1, T2, T3, T4>? action, T1 param1, T2 param2, T3 param3, T4 param4) =>
        action?.Invoke(param1, param2, param3, param4);

    public static void SafeExcute<T1, T2, T3, T4, T5>(
        this Action<T1, T2, T3, T4, T5>? action, T1 param1, T2 param2, T3 param3, T4 param4, T5 param5) =>
        action?.Invoke(param1, param2, param3, param4, param5);

    public static void SafeExcute<T1, T2, T3, T4, T5, T6>(
        this Action<T1, T2, T3, T4, T5, T6>? action, T1 param1, T2 param2, T3 param3, T4 param4, T5 param5, T6 param6) =>
        action?.Invoke(param1, param2, param3, param4, param5, param6);

    /// <summary>Looks at the object's own switch only; one that lies in a hidden tree starts nothing either, but without a word.</summary>
    public static Routine? SafeStartCoroutine(this SceneComponent? target, string? routineMethodName) =>
        CanRun(target) && !string.IsNullOrEmpty(routineMethodName) ? target!.StartRoutine(routineMethodName) : null;

    public static Routine? SafeStartCoroutine(this SceneComponent? target, IEnumerator? routine) =>
        CanRun(target) && routine != null ? target!.StartRoutine(routine) : null;

    public static void SafeStopCorutine(this Routine? routineHandle, SceneComponent? target)
    {
        if (routineHandle != null && target != null)
            target.StopRoutine(routineHandle);
    }

    public static void SafeStopAllCoroutines(this SceneComponent? target)
    {
        if (target != null)
            target.StopRoutines();
    }

    public static T? SafeGetReference<T>(this WeakReference? weakReference) where T : class => weakReference?.Target as T;

    static bool CanRun(SceneComponent? target) => target != null && target.sceneObject.active;
}
