namespace Game.UI.Widgets.Layout;

/// <summary>
/// The player looks at his boxer from near, wherever he stands free: the wheel or two fingers bring him closer, and a drag up or down then
/// shows the rest of him.
/// </summary>
public sealed class UIPinchView : SceneComponent
{
    /// <summary>Of the way to the boxer, from the nearest place.</summary>
    const float maxZoomAmount = 0.42f;

    /// <summary>What one notch of the wheel, and one centimetre between two fingers, add to the way there.</summary>
    const float PerNotch = 0.2f, zoomSpeed = 0.15f;

    const int RequireTouchCount = 2;

    /// <summary>How fast the eye follows.</summary>
    const float SmoothSpeed = 6;

    /// <summary>Units of the boxer that may be in the middle of the picture: from his boots to his face.</summary>
    const float minPosition_y = 2.5f, maxPosition_y = 16;

    /// <summary>How many of them a pixel moves.</summary>
    const float dragMoveSpeed = 0.03f;

    Camera? _eye;

    /// <summary>Where it stands by itself, and where it was left: whoever else has moved it since is right.</summary>
    Vector3 _home, _left;
    float _height, oldDist;

    /// <summary>From 0, as the screen shows him, to 1, as near as one may come.</summary>
    [Runtime] public float ZoomAmount { get; private set; }

    [Runtime] public float IdealZoomAmount { get; private set; }

    /// <summary>Two fingers are on the screen.</summary>
    static bool CanBegin => Touches.count >= RequireTouchCount;

    /// <summary>He stands alone, and the eye stands still.</summary>
    static Character? Target => !GameManager.IsFightMode && GameManager.enemy is not { sceneObject.isShown: true } && GameManager.player is { sceneObject.isShown: true } boxer ? boxer : null;

    protected override void Enabled()
    {
        TouchDispatcher.onScroll += OnScroll;
        TouchDispatcher.onDrag += OnDrag;
    }

    protected override void Disabled()
    {
        TouchDispatcher.onScroll -= OnScroll;
        TouchDispatcher.onDrag -= OnDrag;
        OnResetCamera();
    }

    protected override void EachFrame()
    {
        OnPinch();
        if (_eye == null)
            return;
        if (_eye.isGone || Camera.main != _eye || !IsLeft(_eye) || Target is not { } boxer)
        {
            OnResetCamera();
            return;
        }

        ZoomAmount += (IdealZoomAmount - ZoomAmount) * Math.Min(1, SmoothSpeed * Clock.realDelta);
        if (ZoomAmount < 0.002f && IdealZoomAmount == 0)
        {
            OnResetCamera();
            return;
        }

        // He keeps his place between left and right; his height comes to the middle.
        var eye = _eye.transform;
        var way = Vector3.Transform(boxer.transform.position + (Vector3.UnitY * _height) - _home, Quaternion.Inverse(eye.rotation));
        var share = 1 - (ZoomAmount * (1 - maxZoomAmount));
        eye.position = _left = _home + Vector3.Transform(new(way.X * (1 - share), way.Y * ZoomAmount, way.Z * (1 - share)), eye.rotation);
    }

    void OnScroll(SceneObject? touched, float notches)
    {
        if (UIDragView.IsFree(touched))
            Zoom(notches * PerNotch);
    }

    /// <summary>Two fingers that part bring him nearer.</summary>
    void OnPinch()
    {
        var distance = CanBegin ? Vector2.Distance(Touches.all[0].position, Touches.all[1].position) : 0;
        if (distance > 0 && oldDist > 0 && UIDragView.IsFree(TouchDispatcher.Pick(Touches.all[0].position)))
            Zoom((distance - oldDist).Centimeters() * zoomSpeed);
        oldDist = distance;
    }

    void OnDrag(SceneObject? touched, Vector2 way)
    {
        if (UIDragView.direction == eDragDirection.VERTICAL && UIDragView.IsFree(touched) && _eye != null && !CanBegin)
            _height = Math.Clamp(_height - (way.Y * dragMoveSpeed), minPosition_y, maxPosition_y);
    }

    bool IsLeft(Camera eye) => Vector3.DistanceSquared(eye.transform.position, _left) < 0.0001f;

    void Zoom(float amount)
    {
        if (Target == null || Camera.main is not { } eye)
            return;

        if (_eye != eye)
        {
            _eye = eye;
            _home = eye.transform.position;
            _left = eye.transform.position;
            _height = 13;
            ZoomAmount = 0;
            IdealZoomAmount = 0;
        }

        IdealZoomAmount = Math.Clamp(IdealZoomAmount + amount, 0, 1);
    }

    void OnResetCamera()
    {
        // Whoever has moved it meanwhile has a reason.
        if (_eye is { isGone: false } eye && IsLeft(eye))
            eye.transform.position = _home;
        (_eye, ZoomAmount, IdealZoomAmount) = (null, 0, 0);
    }
}
