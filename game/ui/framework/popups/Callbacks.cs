namespace Game.UI.Framework.Popups;

/// <summary>
/// A popup that was kept calls back the screen that opened it, and that one was made anew meanwhile. What was meant for a part of the old screen
/// goes to the same part of the new one.
/// </summary>
static class Callbacks
{
    public static void Renew(Intent it)
    {
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        it.Change(value => value is Delegate call ? Renew(call, seen) : value);
    }

    static Delegate? Renew(Delegate call, HashSet<object> seen) => Delegate.Combine([.. call.GetInvocationList().Select(one =>
    {
        if (one.Target is { } scope && IsClosure(scope))
            RenewClosure(scope, seen);
        return one.Target is SceneComponent { isGone: true } old && SuccessorOf(old) is { } next ? Delegate.CreateDelegate(one.GetType(), next, one.Method) : one;
    })]);

    /// <summary>What a lambda took along from where it was written.</summary>
    static void RenewClosure(object scope, HashSet<object> seen)
    {
        if (!seen.Add(scope))
            return;

        foreach (var field in scope.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            var value = field.GetValue(scope);
            if (value is SceneComponent { isGone: true } old && SuccessorOf(old) is { } next)
                field.SetValue(scope, next);
            else if (value is Delegate call)
                field.SetValue(scope, Renew(call, seen));
            else if (value != null && IsClosure(value))
                RenewClosure(value, seen);
        }
    }

    static bool IsClosure(object scope) => scope.GetType().IsDefined(typeof(CompilerGeneratedAttribute), inherit: false);

    /// <summary>None for rows and other things of which there are several.</summary>
    static SceneComponent? SuccessorOf(SceneComponent old) =>
        SceneObject.FindAll<SceneComponent>().FindAll(one => one.GetType() == old.GetType()) is [var only] ? only : null;
}
