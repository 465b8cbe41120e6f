namespace Game.UI.Widgets;

/// <summary>Lets clicks be seen everywhere but in matches, unless the player does not want it. Quick ones each have their own ring.</summary>
public sealed class ScreenTouchEffectManager : MonoSingleton<ScreenTouchEffectManager>
{
    const string Template = "prefabs/effects/ScreenTouchEffect", EFFECT_POOL_ROOT = "EffectRoot";
    const int _effectCountMax = 5;

    readonly List<ScreenTouchEffect> _effectList = [];
    SceneObject? _EffectRoot;
    int _effectIndex;

    public override bool destroyOnLoad => false;

    static bool IsSkipEvent => !GameService.isLogin || !Options.TouchFeedBack || GameManager.IsFightMode || !UIManager.available;

    ScreenTouchEffect? Current
    {
        get
        {
            if (_EffectRoot.OrNull() == null)
                MakeEffects();
            return _effectList.ElementAtOrDefault(_effectIndex);
        }
    }

    protected override void Created() => SyncCallBack();

    protected override void Destroyed()
    {
        TouchDispatcher.onPress -= OnEventPressScreen;
        TouchDispatcher.onDrag -= OnEventDragScreen;
        Scenes.onActiveChanged -= OnEventsceneChanged;
    }

    void SyncCallBack()
    {
        TouchDispatcher.onPress += OnEventPressScreen;
        TouchDispatcher.onDrag += OnEventDragScreen;
        Scenes.onActiveChanged += OnEventsceneChanged;
    }

    /// <summary>Nobody presses there any more.</summary>
    void OnEventsceneChanged(Scene before, Scene next) => StopAll();

    /// <summary>They go with the screen on which they lie.</summary>
    void MakeEffects()
    {
        _EffectRoot = new SceneObject(EFFECT_POOL_ROOT, UIManager.instance.Root);
        _effectList.Clear();
        while (_effectList.Count < _effectCountMax && _EffectRoot.transform.AttatchObject<ScreenTouchEffect>(Template) is { } effect)
        {
            effect.Initalize(_effectList.Count);
            _effectList.Add(effect);
        }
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
