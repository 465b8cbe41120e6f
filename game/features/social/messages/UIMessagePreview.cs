namespace Game.Features.Social.Messages;

/// <summary>One line of news in the lobby, one after the other. A tap shows all.</summary>
public sealed class UIMessagePreview : SceneComponent
{
    /// <summary>Older luck is no news.</summary>
    const int MostLuck = 2;

    int currentSystemMessageIndex;

    public UILabel _label = null!;

    /// <summary>Seconds that a line stays.</summary>
    public float waitTime = 10;

    public void OnClick() => UIPopupUtil.ShowPopup("MessagePopup");

    protected override void Enabled()
    {
        MessageManager.instance.onSystemMessageReceived += Begin;
        Begin();
    }

    protected override void Disabled()
    {
        if (MessageManager.available)
            MessageManager.instance.onSystemMessageReceived -= Begin;
    }

    void Begin()
    {
        StopRoutines();
        StartRoutine(Show());
    }

    IEnumerator Show()
    {
        while (MessageManager.instance.Lines(MostLuck).ToList() is { Count: > 0 } lines)
        {
            _label.text = lines[currentSystemMessageIndex++ % lines.Count];
            Tweens.RestartAll(_label.sceneObject);
            yield return new WaitFor.Seconds(waitTime);
        }
        _label.SetTextWithId("Lobby_NoNews");
    }
}
