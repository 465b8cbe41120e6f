using System.Text;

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

    /// <summary>Seconds that a reader needs for a byte: a Korean syllable has three of them, and says as much as three letters.</summary>
    const float ReadingTime = 0.04f;

    /// <summary>Bytes that one reads at a glance.</summary>
    const int Glance = 20;

    public List<ToastToggleData> toogleObjs = [];
    public UILabelHelper labelText = null!;
    public UISprite? spriteIcon;

    /// <summary>A sentence stays until it can have been read.</summary>
    protected override float stay => duration + ReadingTime * Math.Max(0, Encoding.UTF8.GetByteCount(labelText.Text ?? "") - Glance);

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
