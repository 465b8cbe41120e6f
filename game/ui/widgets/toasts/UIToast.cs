namespace Velmora.UI;

/// <summary>A toast with a text and maybe an icon.</summary>
public sealed class UIToast : ToastView<Toast>
{
    /// <summary>What shows for one of the colours.</summary>
    public sealed class ToastToggleData
    {
        public Toast.eBgColorType color;
        public SceneObject? bgObj;
    }

    public List<ToastToggleData> toogleObjs = [];
    public UILabelHelper labelText = null!;
    public UISprite? spriteIcon;

    public override void Set(Toast toast)
    {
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
