namespace Velmora.UI;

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
    }

    public void Hide() => _dialog.Hide();

    protected override void EachFrame()
    {
        if (_dialog.sceneObject.active && !_dialog.IsShowing)
            Hide();
    }
}
