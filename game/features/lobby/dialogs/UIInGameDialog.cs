namespace Velmora.UI;

/// <summary>A speech bubble over a match.</summary>
public sealed class UIInGameDialog : SceneComponent
{
    float _activeTime, _elapsedTime;

    public UISprite? _sprite;
    public UILabel _label = null!;

    public bool IsShowing => _elapsedTime < _activeTime;

    /// <summary>What is empty stays as it was.</summary>
    public void Show(float activeTime, string text, string spriteKey)
    {
        if (activeTime <= 0)
            return;

        if (text.Length > 0)
            _label.text = text;
        if (spriteKey.Length > 0)
            _sprite?.SetSprite(spriteKey);
        (_activeTime, _elapsedTime) = (activeTime, 0);
        sceneObject.active = true;
        Tweens.RestartAll(sceneObject);
    }

    public void Hide()
    {
        (_activeTime, _elapsedTime) = (0, 0);
        sceneObject.active = false;
    }

    protected override void EachFrame()
    {
        if (IsShowing)
            _elapsedTime += Clock.delta;
    }
}
