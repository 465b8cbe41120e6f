using System.Collections;

namespace Engine;

/// <summary>
/// A part of what a <see cref="SceneObject"/> is and does. The engine calls its hooks; a class overrides those that it needs
/// and pays for no others.
/// </summary>
public abstract partial class SceneComponent : ICanBeGone
{
    /// <summary>The object that it belongs to.</summary>
    public SceneObject sceneObject => throw new NotImplementedException();
    public Transform transform => throw new NotImplementedException();

    /// <summary>A disabled component gets no frame hooks and draws nothing; messages, touches and its routines go on.</summary>
    public bool enabled { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public bool isGone => throw new NotImplementedException();

    /// <summary>The fields were filled from a content file or a copy; also on templates and hidden objects.</summary>
    protected virtual void FieldsSet() { }

    /// <summary>Once, when the object is first shown; parents first.</summary>
    protected virtual void Created() { }
    protected virtual void Enabled() { }
    protected virtual void Disabled() { }

    /// <summary>Once, before the first frame hook, after whatever the maker called on it.</summary>
    protected virtual void Started() { }
    protected virtual void EachFrame() { }

    /// <summary>Every 0.02 seconds of engine time.</summary>
    protected virtual void EachFixedStep() { }

    /// <summary>After everything moved, before it is laid out and drawn.</summary>
    protected virtual void LateFrame() { }

    /// <summary>After the cameras, for <c>ScreenOverlay</c>.</summary>
    protected virtual void DrawOverlay() { }

    /// <summary>At the end, if <see cref="Created"/> ever ran.</summary>
    protected virtual void Destroyed() { }

    /// <summary>The object or something above it got another parent.</summary>
    protected virtual void ParentHasChanged() { }
    protected virtual void FocusChanged(bool hasFocus) { }

    /// <summary>A minimised window is a pause.</summary>
    protected virtual void PauseChanged(bool isPaused) { }
    protected virtual void Quitting() { }

    /// <summary>Runs at once up to the first wait. On a hidden object nothing starts and the answer is null.</summary>
    public Routine? StartRoutine(IEnumerator steps) => throw new NotImplementedException();
    public Routine? StartRoutine(string method, object? argument = null) => throw new NotImplementedException();
    public void StopRoutine(Routine? routine) => throw new NotImplementedException();

    /// <summary>Stops those that were started by this name.</summary>
    public void StopRoutine(string method) => throw new NotImplementedException();
    public void StopRoutines() => throw new NotImplementedException();

    /// <summary>Calls a method by name after some engine time.</summary>
    public void CallLater(string method, float seconds) => throw new NotImplementedException();
    public void CallEvery(string method, float delay, float period) => throw new NotImplementedException();

    /// <summary>Without a name it cancels all.</summary>
    public void CancelCalls(string? method = null) => throw new NotImplementedException();
    public bool IsCallPending(string method) => throw new NotImplementedException();

    /// <inheritdoc cref="SceneObject.Send"/>
    public int Send(string message, object? argument = null, bool required = false) => sceneObject.Send(message, argument, required);

    /// <inheritdoc cref="SceneObject.Broadcast"/>
    public int Broadcast(string message, object? argument = null) => sceneObject.Broadcast(message, argument);

    /// <inheritdoc cref="SceneObject.Deliver"/>
    public int Deliver<T>(Action<T> call) where T : class => sceneObject.Deliver(call);

    /// <summary>What is gone counts as null.</summary>
    public static bool operator ==(SceneComponent? x, SceneComponent? y) => ReferenceEquals(x.OrNull(), y.OrNull());
    public static bool operator !=(SceneComponent? x, SceneComponent? y) => !(x == y);
    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => base.GetHashCode();
    public override string ToString() => $"{GetType().Name} on '{sceneObject.name}'";
}
