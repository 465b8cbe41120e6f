namespace Velmora.UI;

/// <summary>Shows a picture while its node is pressed.</summary>
public sealed class UIPressButtonImage : SceneComponent
{
    public SceneObject targetSprite = null!;

    protected override void Started() => targetSprite.active = false;

    void OnPress(bool pressed) => targetSprite.active = pressed;
}

/// <summary>Makes something smaller while its node is pressed.</summary>
public sealed class UIPressScaleAnimControl : SceneComponent
{
    public Transform _container = null!;
    public Vector3 _pressScale = new(0.9f, 0.9f, 1);

    void OnPress(bool pressed) => _container.localScale = pressed ? _pressScale : Vector3.One;
}

/// <summary>A button of two pictures.</summary>
public sealed class UITextureButton : SceneComponent
{
    public Widget? normalTexture, pressedTexture;
    public EventList onClick = new();

    protected override void Enabled() => OnPress(false);

    void OnPress(bool pressed)
    {
        if (normalTexture == null || pressedTexture == null)
            return;
        normalTexture.sceneObject.active = !pressed;
        pressedTexture.sceneObject.active = pressed;
    }

    void OnClick()
    {
        if (enabled)
            onClick.Run();
    }
}

/// <summary>Calls a method by name once some time has passed, and in each frame from then on, until somebody stops it.</summary>
public sealed class UIAutoEventControl : SceneComponent
{
    float _deltaTime;
    bool _isEventStart;

    public float _eventDelayTime;
    public string _eventCallFunc = "";

    /// <summary>Begins when it is shown.</summary>
    public bool _isStart;

    public void StartEvent()
    {
        _isEventStart = true;
        ResetTimer();
    }

    public void ResetTimer() => _deltaTime = Clock.time;

    public void StopEvent() => _isEventStart = false;

    protected override void Enabled()
    {
        if (_isStart)
            StartEvent();
    }

    protected override void EachFrame()
    {
        if (_isEventStart && Clock.time - _deltaTime >= _eventDelayTime)
            Send(_eventCallFunc);
    }
}
