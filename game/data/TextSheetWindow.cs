namespace Game.Data;

/// <summary>Says how the fetching of texts goes, over everything else.</summary>
public sealed class TextSheetWindow : SceneComponent
{
    public UILabel status = null!, onOff = null!;
    public PushButton update = null!;

    public void Show(string currentStatus, bool use, bool updating)
    {
        (status.text, onOff.text) = (currentStatus, use ? "Off" : "On");
        update.isEnabled = use && !updating;
    }

    public void OnClickUse() => StringTableUpdater.instance.ToggleUse();

    public void OnClickUpdate() => StringTableUpdater.instance.Connect();
}
