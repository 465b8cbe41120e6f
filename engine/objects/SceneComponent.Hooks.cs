namespace Engine;

partial class SceneComponent
{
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

    /// <summary>The object or something above it got another parent, or another place among its siblings.</summary>
    protected virtual void ParentHasChanged() { }
    protected virtual void FocusChanged(bool hasFocus) { }

    /// <summary>A minimised window is a pause.</summary>
    protected virtual void PauseChanged(bool isPaused) { }
    protected virtual void Quitting() { }

    /// <summary>The object's <see cref="SolidBody"/> or shape touches another one.</summary>
    protected virtual void CollisionBegan(Collision collision) { }
    protected virtual void CollisionEnded(Collision collision) { }

    // The hooks are protected, so that nobody else calls them. The engine comes in here.

    internal static readonly Action<SceneComponent> RunStarted = static c =>
    {
        c.wantedHooks &= ~Hooks.Started;
        c.Started();
    };

    internal static readonly Action<SceneComponent> RunEachFrame = static c => c.EachFrame();
    internal static readonly Action<SceneComponent> RunEachFixedStep = static c => c.EachFixedStep();
    internal static readonly Action<SceneComponent> RunLateFrame = static c => c.LateFrame();
    internal static readonly Action<SceneComponent> RunDrawOverlay = static c => c.DrawOverlay();

    internal void TellFieldsSet() => Run("FieldsSet", static c => c.FieldsSet());
    internal void TellDestroyed() => Run("Destroyed", static c => c.Destroyed());

    internal void TellCollision(Collision collision, bool began)
    {
        try
        {
            if (began)
                CollisionBegan(collision);
            else
                CollisionEnded(collision);
        }
        catch (Exception e)
        {
            World.Report(this, began ? "CollisionBegan" : "CollisionEnded", e);
        }
    }

    internal void TellParentHasChanged()
    {
        if (isCreated && (_kind.hooks & Hooks.ParentHasChanged) != 0)
            Run("ParentHasChanged", static c => c.ParentHasChanged());
    }

    internal static void TellFocusChanged(bool hasFocus) =>
        TellAll(Hooks.FocusChanged, hasFocus ? static c => c.FocusChanged(true) : static c => c.FocusChanged(false));

    internal static void TellPauseChanged(bool isPaused) =>
        TellAll(Hooks.PauseChanged, isPaused ? static c => c.PauseChanged(true) : static c => c.PauseChanged(false));

    internal static void TellQuitting() => TellAll(Hooks.Quitting, static c => c.Quitting());

    /// <summary>Tells all that were ever created, shown or not.</summary>
    static void TellAll(Hooks hook, Action<SceneComponent> call)
    {
        var world = World.current;
        var all = world.Borrow();
        world.components.Collect(typeof(SceneComponent), all, hiddenToo: true);
        foreach (var component in all)
            if (component.isCreated && (component._kind.hooks & hook) != 0)
                component.Run(hook.ToString(), call);
        world.GiveBack(all);
    }

    void Run(string hook, Action<SceneComponent> call)
    {
        try
        {
            call(this);
        }
        catch (Exception e)
        {
            World.Report(this, hook, e);
        }
    }
}
