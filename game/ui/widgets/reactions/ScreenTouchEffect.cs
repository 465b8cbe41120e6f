namespace Game.UI.Widgets;

/// <summary>Shows where the player clicks: a spot while the button is down, and a ring that spreads when it is let go.</summary>
public sealed class ScreenTouchEffect : SceneComponent
{
    /// <summary>Seconds for which the ring is seen.</summary>
    const float RELEASE_EVENT_LIFE_TIME = 0.25f;

    public SceneObject _effectPress = null!, _effectRelease = null!;

    public void PlayPress(Vector3 position)
    {
        CancelCalls(nameof(Hide));
        MoveTo(position);
        (_effectPress.active, _effectRelease.active) = (true, false);
    }

    public void PlayRelease(Vector3 position)
    {
        MoveTo(position);
        (_effectPress.active, _effectRelease.active) = (false, true);
        CancelCalls(nameof(Hide));
        CallLater(nameof(Hide), RELEASE_EVENT_LIFE_TIME);
    }

    /// <summary>A ring that spreads already does so to its end.</summary>
    public void StopPlay()
    {
        if (_effectPress.active)
            Hide();
    }

    void Hide() => sceneObject.active = false;

    void MoveTo(Vector3 position)
    {
        transform.position = position;
        transform.localPosition = transform.localPosition with { Z = 0 };
        sceneObject.active = true;
    }
}

/// <summary>Lets clicks be seen everywhere but in matches, unless the player does not want it. Quick ones each have their own ring.</summary>
public sealed class ScreenTouchEffectManager : MonoSingleton<ScreenTouchEffectManager>
{
    const string Template = "prefabs/effects/ScreenTouchEffect";
    const int _effectCountMax = 5;

    readonly List<ScreenTouchEffect> _effectList = [];
    int _effectIndex;

    public override bool destroyOnLoad => false;

    static bool IsSkipEvent => !GameService.isLogin || !Options.TouchFeedBack || GameManager.IsFightMode || !UIManager.available;

    /// <summary>They go with their scene, so there may be new ones.</summary>
    ScreenTouchEffect? Current
    {
        get
        {
            _effectList.RemoveAll(static effect => effect.isGone);
            while (_effectList.Count < _effectCountMax && ResourceManager.LoadPrefab(Template)?.Copy(UIManager.instance.Root, $"{_effectList.Count:00}_ScreenTouchEffect") is { } made)
            {
                made.active = false;
                _effectList.Add(made.Get<ScreenTouchEffect>()!);
            }
            return _effectList.ElementAtOrDefault(_effectIndex);
        }
    }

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

    void OnEventPressScreen(SceneObject? pressed, bool state)
    {
        if (IsSkipEvent)
        {
            StopAll();
            return;
        }
        if (CalculateScreenPositon() is not { } position)
            return;

        if (state)
        {
            _effectIndex = (_effectIndex + 1) % _effectCountMax;
            StopAll();
            Current?.PlayPress(position);
        }
        else
        {
            Current?.PlayRelease(position);
        }
    }

    void OnEventDragScreen(SceneObject? pressed, Vector2 way)
    {
        if (!IsSkipEvent && CalculateScreenPositon() is { } position)
            Current?.PlayPress(position);
    }

    void StopAll()
    {
        foreach (var effect in _effectList)
            effect.OrNull()?.StopPlay();
    }

    static Vector3? CalculateScreenPositon() =>
        TouchDispatcher.current is { } touch && UiCamera.main is { } ui ? ui.camera.ScreenToWorld(new(touch.position, 1)) : null;
}
