using System.Diagnostics.CodeAnalysis;

namespace Engine;

// SceneComponent.Hooks.cs    what a class can override, and how the engine calls it
// SceneComponent.Calls.cs    routines, delayed calls and messages

/// <summary>
/// A part of what a <see cref="SceneObject"/> is and does. The engine calls its hooks; a class overrides those that it needs
/// and pays for no others.
/// </summary>
public abstract partial class SceneComponent : Mortal
{
    /// <summary>Who gets the component that is being made: so its constructor and field initialisers can see it already.</summary>
    [ThreadStatic] static SceneObject? _owner;

    static long _made;

    readonly ComponentKind _kind;
    readonly long _age = ++_made;
    bool _enabled = true, _isCreated;

    protected SceneComponent()
    {
        sceneObject = _owner ?? throw new InvalidOperationException($"Components are made with SceneObject.Add<{GetType().Name}>().");
        _owner = null;
        _kind = ComponentKind.Of(GetType());
        wantedHooks = _kind.hooks;
    }

    /// <summary>The object that it belongs to.</summary>
    public SceneObject sceneObject { get; }
    public Transform transform => sceneObject.transform;

    /// <summary>A disabled component gets no frame hooks and draws nothing; messages, touches and its routines go on.</summary>
    public bool enabled
    {
        get => _enabled && !isGone;
        set
        {
            _enabled = value;
            UpdateLive();
        }
    }

    /// <summary>Enabled on a shown object: its hooks run.</summary>
    internal bool isLive { get; private set; }
    internal bool isCreated => _isCreated && !isGone;

    /// <summary>Those that its class overrides, without <c>Started</c> once that ran.</summary>
    internal Hooks wantedHooks { get; private set; }
    internal Hooks memberOf { get; set; }

    /// <summary>A higher number than all who came into the world before.</summary>
    internal long arrival { get; set; }

    /// <summary>Below 0: this one's hooks run first.</summary>
    internal int CompareAge(SceneComponent other) =>
        _kind.order != other._kind.order ? _kind.order.CompareTo(other._kind.order) : _age.CompareTo(other._age);

    internal static SceneComponent MakeOn(Type type, SceneObject owner)
    {
        _owner = owner;
        try
        {
            return (SceneComponent)Activator.CreateInstance(type, nonPublic: true)!;
        }
        finally
        {
            _owner = null;
        }
    }

    /// <summary>Takes what content files can set from one of the same class.</summary>
    internal virtual void TakeOver(SceneComponent original) => _kind.fields.Copy(original, this);

    /// <summary>Runs <c>Created</c> if its object is shown for the first time.</summary>
    internal void BeCreated()
    {
        if (_isCreated || isGone || !sceneObject.isShown)
            return;
        _isCreated = true;
        Run("Created", static c => c.Created());
    }

    /// <summary>Runs <c>Enabled</c> or <c>Disabled</c> if that changed.</summary>
    internal void UpdateLive()
    {
        var on = _isCreated && _enabled && !isGone && sceneObject.isShown;
        if (on == isLive)
            return;
        isLive = on;
        if (on)
        {
            World.current.Enter(this);
            Run("Enabled", static c => c.Enabled());
        }
        else
        {
            Run("Disabled", static c => c.Disabled());
        }
    }

    /// <summary>It leaves the world for ever. <c>Disabled</c> ran before.</summary>
    internal void BeGone()
    {
        isGone = true;
        if (!World.exists || sceneObject.isTemplate)
            return;
        StopRoutines();
        CancelCalls();
        World.current.components.Remove(this);
        if (_isCreated)
            World.current.Bury(this);
    }

    /// <summary>What is gone counts as null.</summary>
    public static bool operator ==(SceneComponent? x, SceneComponent? y) => ReferenceEquals(x.OrNull(), y.OrNull());
    public static bool operator !=(SceneComponent? x, SceneComponent? y) => !(x == y);
    public override bool Equals([NotNullWhen(true)] object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => base.GetHashCode();
    public override string ToString() => $"{GetType().Name} on '{sceneObject.name}'";
}
