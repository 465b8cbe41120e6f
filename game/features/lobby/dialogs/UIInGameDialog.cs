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

/// <summary>Shows one bubble at a time, each for a moment.</summary>
public class UIInGameDialogController : SceneComponent
{
    public UIInGameDialog _dialog = null!;

    /// <summary>Seconds for a bubble.</summary>
    public float DialogActiveTime = 2;

    public void Show(string text, string spriteKey = "")
    {
        _dialog.Hide();
        _dialog.Show(DialogActiveTime, text, spriteKey);
        OnShowDialog();
    }

    public void Hide()
    {
        _dialog.Hide();
        OnHideDialog();
    }

    protected virtual void OnUpdate()
    {
    }

    protected virtual void OnShowDialog()
    {
    }

    protected virtual void OnHideDialog()
    {
    }

    protected override void EachFrame()
    {
        if (_dialog == null)
        {
            sceneObject.active = false;
            return;
        }

        if (_dialog.sceneObject.active && !_dialog.IsShowing)
            Hide();
        OnUpdate();
    }
}
