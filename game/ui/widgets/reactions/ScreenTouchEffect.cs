namespace Game.UI.Widgets;

/// <summary>Shows where the player clicks: a spot while the button is down, and a ring that spreads when it is let go.</summary>
public sealed class ScreenTouchEffect : SceneComponent
{
    /// <summary>Seconds for which the ring is seen.</summary>
    const float RELEASE_EVENT_LIFE_TIME = 0.25f;

    public SceneObject _effectPress = null!, _effectRelease = null!;

    public void PlayPress(Vector3 place)
    {
        CancelCalls(nameof(StopPlay));
        MoveTo(place);
        (_effectPress.active, _effectRelease.active) = (true, false);
    }

    public void PlayRelease(Vector3 place)
    {
        MoveTo(place);
        (_effectPress.active, _effectRelease.active) = (false, true);
        CallLater(nameof(StopPlay), RELEASE_EVENT_LIFE_TIME);
    }

    public void StopPlay() => sceneObject.active = false;

    void MoveTo(Vector3 place)
    {
        transform.position = place;
        transform.localPosition = transform.localPosition with { Z = 0 };
        sceneObject.active = true;
    }
}

/// <summary>Lets clicks be seen everywhere but in matches, unless the player does not want it.</summary>
public sealed class ScreenTouchEffectManager : MonoSingleton<ScreenTouchEffectManager>
{
    const string Template = "prefabs/effects/ScreenTouchEffect";

    ScreenTouchEffect? _effect;

    public override bool destroyOnLoad => false;

    static bool IsSkipEvent => !GameService.isLogin || !Options.TouchFeedBack || GameManager.IsFightMode || !UIManager.available;

    protected override void Created()
    {
        TouchDispatcher.onPress += OnEventPressScreen;
        TouchDispatcher.onDrag += OnEventDragScreen;
    }

    protected override void Destroyed()
    {
        TouchDispatcher.onPress -= OnEventPressScreen;
        TouchDispatcher.onDrag -= OnEventDragScreen;
    }

    void OnEventPressScreen(SceneObject? pressed, bool isDown)
    {
        if (IsSkipEvent)
            _effect.OrNull()?.StopPlay();
        else if (Place is { } place && isDown)
            Effect?.PlayPress(place);
        else if (Place is { } end)
            Effect?.PlayRelease(end);
    }

    void OnEventDragScreen(SceneObject? pressed, Vector2 way)
    {
        if (!IsSkipEvent && Place is { } place)
            Effect?.PlayPress(place);
    }

    static Vector3? Place => TouchDispatcher.current is { } touch && UiCamera.main is { } ui ? ui.camera.ScreenToWorld(new(touch.position, 1)) : null;

    /// <summary>It goes with its scene, so there may be a new one.</summary>
    ScreenTouchEffect? Effect => _effect = _effect.OrNull() ?? ResourceManager.LoadPrefab(Template)?.Copy(UIManager.instance.Root, "ScreenTouchEffect")?.Get<ScreenTouchEffect>();
}
