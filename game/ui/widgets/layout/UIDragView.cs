namespace Game.UI.Widgets.Layout;

/// <summary>The player turns the boxer with the mouse, wherever he stands free. Let go, he turns on for a moment.</summary>
public sealed class UIDragView : SceneComponent
{
    const float DegreesPerUnit = 0.6f;

    /// <summary>How fast the turn dies away.</summary>
    const float dragDeceleration = 5;

    /// <summary>Degrees in a second below which he stands still.</summary>
    const float Still = 2;

    Character? _target;

    /// <summary>As he stood before, and as he was left: whoever else has turned him since is right.</summary>
    Quaternion idealRotation, _left;
    float angularVelocity, _dragged;
    string _scene = "";

    protected override void Enabled() => TouchDispatcher.onDrag += OnDrag;

    protected override void Disabled() => TouchDispatcher.onDrag -= OnDrag;

    protected override void EachFrame()
    {
        if (_target is not { isGone: false } boxer || Clock.delta <= 0)
            return;

        if (_scene != GameManager.curSceneName || boxer.transform.localRotation != _left)
        {
            // On the next screen he stands as he should.
            if (boxer.transform.localRotation == _left)
                boxer.transform.localRotation = idealRotation;
            (_target, angularVelocity, _dragged) = (null, 0, 0);
            return;
        }

        angularVelocity = _dragged != 0 ? _dragged / Clock.delta : angularVelocity * Math.Max(0, 1 - dragDeceleration * Clock.delta);
        _dragged = 0;
        if (Math.Abs(angularVelocity) < Still)
            return;

        boxer.transform.localRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, angularVelocity * Clock.delta * MathF.PI / 180);
        _left = boxer.transform.localRotation;
    }

    /// <summary>No widget lies there, or only the one that lets him be clicked.</summary>
    internal static bool IsFree(SceneObject? touched) => touched is null or { tag: "Boxer" };

    void OnDrag(SceneObject? touched, Vector2 way)
    {
        if (!IsFree(touched) || GameManager.IsFightMode || GameManager.player.OrNull() is not { } boxer)
            return;

        if (_target != boxer)
            (_target, _scene, idealRotation, _left) = (boxer, GameManager.curSceneName, boxer.transform.localRotation, boxer.transform.localRotation);
        TouchDispatcher.current?.clickMode = ClickMode.WhenNotMoved;
        _dragged -= way.X * DegreesPerUnit * (ScreenRoot.all is [var screen, ..] ? screen.pixelSize : 1);
    }
}
