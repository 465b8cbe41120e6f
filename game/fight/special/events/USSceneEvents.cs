/*
 * Holds a shake, a colour over the screen and a boxer's face. The first two have state to put
 * back, so Ended and Stopped both lead to Undo; the face is only set off at Fire. The shake moves
 * its object in LateFrame, while the colour follows Process and is shown by UIManager or, without
 * it, painted in DrawOverlay.
 */
namespace Game.Fight.Special.Events;

/// <summary>Shakes the track's object about its place.</summary>
public sealed class USShakePositionEvent : TimelineEvent
{
    /// <summary>
    /// The resting place, and where the last shake left the object. If the present place differs
    /// from lastPosition, something else has moved it.
    /// </summary>
    Vector3 restorePosition, lastPosition;
    bool shaking;

    /// <summary>The largest way on each axis.</summary>
    [Chief] public Vector3 shakeRange;

    [Runtime]
    public Vector3 shakePosition
    {
        get => affectedObject?.transform.position ?? default;
        set => affectedObject?.transform.position = value;
    }

    public override void Fire()
    {
        restorePosition = lastPosition = shakePosition;
        shaking = true;
    }

    public override void Ended() => Undo();

    public override void Stopped() => Undo();

    /// <summary>What something else has moved meanwhile stays there.</summary>
    public override void Undo()
    {
        if (affectedObject != null && shaking && isUntouched)
            shakePosition = restorePosition;
        shaking = false;
    }

    protected override void LateFrame()
    {
        if (!shaking || !timeline.isPlaying)
            return;
        var way = new Vector3(Draw(shakeRange.X), Draw(shakeRange.Y), Draw(shakeRange.Z));
        // The object was moved from outside, so its present place becomes the new centre. This has
        // to be checked before the next write.
        if (!isUntouched)
            restorePosition = shakePosition;
        // Added to the resting place and not to the present one, so the shakes don't add up to a
        // drift.
        shakePosition = restorePosition + way;
        lastPosition = shakePosition;
    }

    /// <summary>
    /// The distance is squared, so the limit is about 0.00001 units.
    /// </summary>
    bool isUntouched => Vector3.DistanceSquared(shakePosition, lastPosition) < 9.9999994e-11f;

    static float Draw(float range) => RandomSource.looks.Range(-range, range);
}

/// <summary>Covers the screen with a colour along a curve.</summary>
public sealed class USFadeScreenEvent2 : TimelineEvent
{
    bool show;
    Color current;

    public int uiLayer;

    [Chief] public KeyCurve fadeCurve = new(new(0, 0), new(1, 1), new(3, 1), new(4, 0));
    public Color fadeColour = Color.black;
    public bool resetOnExit = true;

    public override void Fire()
    {
        current = fadeColour;
        Process(0);
    }

    public override void Process(float sinceFire) => SetAlpha(fadeCurve.Evaluate(sinceFire));

    public override void Ended()
    {
        // The curve's last value is set first, since with resetOnExit off Undo returns early and
        // this value stays on the screen.
        SetAlpha(fadeCurve.Evaluate(fadeCurve.lastTime));
        Undo();
    }

    public override void Stopped() => Undo();

    public override void Undo()
    {
        if (!resetOnExit)
            return;
        show = false;
        if (UIManager.available)
            UIManager.instance.ResetFade();
    }

    protected override void DrawOverlay()
    {
        // The curve's last key decides the length, so the default curve gives 4 seconds.
        if (timeline.isPlaying)
            duration = fadeCurve.lastTime;
        if (!show)
            return;
        var depth = ScreenOverlay.depth;
        ScreenOverlay.depth = uiLayer;
        ScreenOverlay.Fill(current);
        ScreenOverlay.depth = depth;
    }

    void SetAlpha(float alpha)
    {
        current = current with { a = Math.Clamp(alpha, 0, 1) };
        if (UIManager.available)
            UIManager.instance.UpdateFade(current);
        else
            show = current.a > 0;
    }
}

/// <summary>A face for the state that the boxer is in, or a given one.</summary>
public sealed class USPlayFacialExpressionEvent : TimelineEvent
{
    FacialExpression? target;
    string _animationName = "";

    [Chief] public string animationName = "";
    public string animationNameNormal = "", animationNameCaution = "", animationNameWarnning = "";

    /// <summary>Shares of the defence above which he still looks well, and still looks worried.</summary>
    public float facialMid = 0.6f, facialLow = 0.3f;
    public float playbackSpeed = 1;

    public override void Fire()
    {
        if (affectedObject is not { } node)
            return;
        target = node.GetBelow<FacialExpression>();
        _animationName = animationName;
        // A given animationName wins. Otherwise a share of 0.5 is not above 0.6 but above 0.3, so
        // animationNameCaution is used; a share equal to a limit falls to the worse face.
        if (animationName.Length == 0 && node.GetBelow<Character>() is { } boxer)
            _animationName = boxer.normalizeDP > facialMid ? animationNameNormal : boxer.normalizeDP > facialLow ? animationNameCaution : animationNameWarnning;
        target?.Play(_animationName, playbackSpeed);
    }
}
