using System.Numerics;

namespace Engine;

/// <summary>Follows the fingers and calls the touched objects.</summary>
sealed class TouchTeller : FramePart
{
    /// <summary>From so many units on, a finger drags.</summary>
    const float DragStart = 10;

    /// <summary>A finger may leave a pressed object by so much and still click it: what gives way under it stays within reach.</summary>
    const float Slack = 6;

    static readonly object _yes = true, _no = false;

    readonly List<DispatchedTouch> _touches = [];
    SceneObject? _lastClicked;
    double _lastClickTime = double.MinValue;
    (SceneObject? on, Vector2 at, double time, bool isLeftOver) _lastPress = (null, default, double.MinValue, false);

    public readonly List<TouchArea> areas = [];
    public readonly LastClick click = new();

    public static TouchTeller Now => GameLoop.Part<TouchTeller>();

    public override FrameStep step => FrameStep.Touches;

    public DispatchedTouch? current { get; private set; }
    public SceneObject? hovered { get; private set; }
    public SceneObject? selected { get; private set; }
    public Vector3 lastHit { get; private set; }
    public Camera? eventCamera { get; private set; }
    public Action<SceneObject?, bool>? onPress;
    public Action<SceneObject?, Vector2>? onDrag;
    public Action<SceneObject?, float>? onScroll;

    public override void Run()
    {
        Hover();
        for (var i = 0; i < Touches.count; i++)
        {
            var point = Touches.all[i];
            var touch = _touches.Find(t => t.id == point.id);
            if (point.phase == FingerPhase.Began || touch == null)
                _touches.Add(touch = new(point.id));

            touch.delta = point.delta;
            touch.position = point.position;
            current = touch;
            try
            {
                Follow(touch, point.phase);
            }
            finally
            {
                current = null;
                if (point.phase is FingerPhase.Ended or FingerPhase.Canceled)
                    _touches.Remove(touch);
            }
        }
    }

    /// <summary>The topmost area at a pixel, and where it is met.</summary>
    public (TouchArea? area, Vector3 point, Camera? camera) Pick(Vector2 pixel)
    {
        (TouchArea? area, Vector3 point, Camera? camera) top = default;
        var (panel, camera, ray) = (default(RenderPanel), default(Camera), default(Ray));
        foreach (var area in areas)
        {
            // Most areas share their panel with the one before, so what it needs is at hand.
            if (area.panel is not { } own)
                continue;
            if (!ReferenceEquals(own, panel))
            {
                (panel, camera) = (own, UiCamera.ForLayer(own.layer)?.camera);
                ray = camera?.ScreenToRay(pixel) ?? default;
            }
            if (camera != null && area.Meet(ray) is { } point && own.Shows(point) && (top.area == null || IsAbove(area, top.area)))
                top = (area, point, camera);
        }
        return top.area != null ? top : PickInWorld(pixel);
    }

    public void Select(SceneObject? next)
    {
        if (selected == next)
            return;
        var last = selected;
        selected = next.OrNull();
        last.OrNull()?.Send("OnSelected", _no);
        if (selected == next)
            next.OrNull()?.Send("OnSelected", _yes);
    }

    /// <summary>An object that is hidden under a finger is let go, and its click is lost.</summary>
    public void Release(SceneObject hidden)
    {
        if (ReferenceEquals(selected, hidden))
            Select(null);
        foreach (var touch in _touches)
        {
            if (!ReferenceEquals(touch.pressed, hidden))
                continue;
            touch.pressed = null;
            // Messages don't reach what is hidden, but this one must.
            foreach (var component in hidden.AllOn<SceneComponent>())
                Callable.Find(component.GetType(), "OnPress", _no)?.TryInvoke(component, _no);
        }
    }

    void Follow(DispatchedTouch touch, FingerPhase phase)
    {
        var (area, point, camera) = Pick(touch.position);
        touch.touched = area?.sceneObject;
        if (area != null)
            (lastHit, eventCamera) = (point, camera);

        switch (phase)
        {
            case FingerPhase.Began:
                Press(touch);
                break;
            case FingerPhase.Moved:
                Move(touch);
                break;
            case FingerPhase.Ended or FingerPhase.Canceled:
                if (touch.delta != Vector2.Zero)
                    Move(touch);
                Lift(touch, phase == FingerPhase.Ended);
                break;
        }
    }

    void Press(DispatchedTouch touch)
    {
        touch.pressed = touch.touched;
        touch.isLeftOver = Clock.realTime - _lastPress.time < LastClick.Pause && !IsDrag(touch.position - _lastPress.at)
            && (_lastPress.isLeftOver || !ReferenceEquals(_lastPress.on, touch.pressed));
        _lastPress = (touch.pressed, touch.position, Clock.realTime, touch.isLeftOver);
        Select(touch.pressed);
        onPress?.Invoke(touch.pressed, true);
        Call(touch.pressed, "OnPress", _yes);
    }

    void Move(DispatchedTouch touch)
    {
        touch.total += touch.delta;
        if (!touch.isDragging)
        {
            if (!IsDrag(touch.total))
                return;
            touch.isDragging = true;
            Call(touch.pressed, "OnDragStart");
        }
        onDrag?.Invoke(touch.pressed, touch.delta);
        Call(touch.pressed, "OnDrag", touch.delta);
    }

    public static bool IsDrag(Vector2 way) => way.Length() * (ScreenRoot.all.Count > 0 ? ScreenRoot.all[0].pixelSize : 1) >= DragStart;

    void Lift(DispatchedTouch touch, bool canClick)
    {
        if (touch.isDragging)
            Call(touch.pressed, "OnDragEnd");

        var pressed = touch.pressed.OrNull();
        onPress?.Invoke(pressed, false);
        Call(pressed, "OnPress", _no);

        // The release may have hidden it.
        pressed = touch.pressed.OrNull();
        if (!canClick || pressed == null || touch.clickMode == ClickMode.Never || touch.isDragging && touch.clickMode == ClickMode.WhenNotMoved || !IsStillOn(touch, pressed)
            || !click.Allows(pressed, _lastPress.at, _lastPress.time))
            return;

        click.Note(pressed, _lastPress.at, _lastPress.time);
        Call(pressed, "OnClick");
        var isSecond = ReferenceEquals(_lastClicked, pressed) && Clock.realTime - _lastClickTime < LastClick.Pause;
        (_lastClicked, _lastClickTime) = (isSecond ? null : pressed, Clock.realTime);
        if (isSecond)
            Call(pressed, "OnDoubleClick");
    }

    bool IsStillOn(DispatchedTouch touch, SceneObject pressed)
    {
        if (touch.touched == pressed)
            return true;
        return eventCamera.OrNull() is { } camera && pressed.Get<TouchArea>() is { } area && area.Meet(camera.ScreenToRay(touch.position), Slack) != null
            && (touch.touched?.Get<TouchArea>() is not { } other || IsAbove(area, other));
    }

    void Hover()
    {
        var input = Backend.input;
        if (!input.IsHeld(Key.MouseLeft))
        {
            var under = Pick(input.pointer).area?.sceneObject;
            if (hovered != under)
            {
                var last = hovered;
                hovered = under;
                Call(last, "OnHover", _no);
                Call(under, "OnHover", _yes);
            }
        }
        if (input.wheel != 0)
            TurnWheel(input.pointer, input.wheel);
    }

    /// <summary>Whatever of a row lies there, and between two rows too, their list turns.</summary>
    void TurnWheel(Vector2 pixel, float wheel)
    {
        var area = Pick(pixel).area;
        var list = area?.sceneObject.GetAbove<ScrollMotion>() ?? ListAt(pixel, area?.panel);
        var touched = area?.panel == null && list != null ? list.sceneObject : area?.sceneObject;
        onScroll?.Invoke(touched, wheel);
        if (touched.OrNull()?.Send("OnScroll", wheel) == 0)
            list.OrNull()?.Scroll(wheel);
    }

    /// <summary>The topmost list that shows something at a pixel, unless it is covered.</summary>
    static ScrollMotion? ListAt(Vector2 pixel, RenderPanel? cover)
    {
        ScrollMotion? top = null;
        foreach (var list in SceneObject.FindAll<ScrollMotion>())
            if (list.panel is { } view && (top?.panel ?? cover) is var other && (other == null || view.IsAbove(other)) && IsIn(view, pixel))
                top = list;
        return top;
    }

    static bool IsIn(RenderPanel view, Vector2 pixel)
    {
        var normal = view.transform.forward;
        return UiCamera.ForLayer(view.layer)?.camera.ScreenToRay(pixel) is { } ray
            && ray.Hits(new(normal, -Vector3.Dot(normal, view.transform.position)), out var distance) && view.Shows(ray.GetPoint(distance));
    }

    static void Call(SceneObject? receiver, string message, object? argument = null) => receiver.OrNull()?.Send(message, argument);

    static bool IsAbove(TouchArea x, TouchArea y)
    {
        var (a, b) = (x.panel, y.panel);
        if (!ReferenceEquals(a, b))
            return a != null && (b == null || a.IsAbove(b));
        var (depth, other) = (DepthOf(x), DepthOf(y));
        return depth != other ? depth > other : Ways.Compare(x.transform, y.transform) > 0;
    }

    /// <summary>Of its widget; a plain node counts as the lowest one below it.</summary>
    static int DepthOf(TouchArea area)
    {
        if (area.widget is { } widget)
            return widget.depth;
        var below = area.sceneObject.AllBelow<Widget>();
        return below.Count > 0 ? below.Min(w => w.depth) : 0;
    }

    /// <summary>The nearest area that the topmost camera sees there.</summary>
    (TouchArea? area, Vector3 point, Camera? camera) PickInWorld(Vector2 pixel)
    {
        (TouchArea? area, Vector3 point, Camera? camera) best = default;
        var distance = float.MaxValue;
        for (var i = 0; i < Camera.all.Count; i++)
        {
            var camera = Camera.all[i];
            if (!camera.takesTouches || camera.targetTexture != null || camera.depth < best.camera?.depth)
                continue;
            var ray = camera.ScreenToRay(pixel);
            foreach (var area in areas)
            {
                if ((camera.cullingMask & 1 << area.sceneObject.layer) == 0 || area.panel is not null || area.Meet(ray) is not { } point)
                    continue;
                var away = Vector3.Distance(point, ray.origin);
                if (away < distance || !ReferenceEquals(best.camera, camera))
                    (best, distance) = ((area, point, camera), away);
            }
        }
        return best;
    }
}
