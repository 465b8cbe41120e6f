namespace Velmora.UI;

/// <summary>A toast with a text and maybe an icon.</summary>
public sealed class UIToast : ToastView<Toast>
{
    const int ClockHeight = 58;

    /// <summary>What shows for one of the colours.</summary>
    public sealed class ToastToggleData
    {
        public Toast.eBgColorType color;
        public SceneObject? bgObj;
    }

    public List<ToastToggleData> toogleObjs = [];
    public UILabelHelper labelText = null!;
    public UISprite? spriteIcon;

    /// <summary>Under the top bar. In a match the clock hangs there, and the toast comes below it.</summary>
    public SceneObject? place;

    public override void Set(Toast toast)
    {
        place?.transform.localPosition = new(0, GameManager.playing ? -ClockHeight : 0, 0);
        labelText.Text = toast.text;
        if (spriteIcon != null)
        {
            spriteIcon.sceneObject.active = toast.iconName.Length > 0;
            spriteIcon.spriteName = toast.iconName;
        }
        SetSound(toast.audioName);
        foreach (var entry in toogleObjs)
            entry.bgObj?.active = entry.color == toast.bgColorType;
    }
}
