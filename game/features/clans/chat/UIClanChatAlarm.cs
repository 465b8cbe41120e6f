namespace Game.Features.Clans.Chat;

/// <summary>Calls out one line of the chat after another.</summary>
public sealed class UIClanChatAlarm : SceneComponent
{
    const float Seconds = 5;

    readonly Queue<ClanChatInfo> _waiting = [];
    bool _isShowing;

    public SceneObject strip = null!;
    public UILabel sender = null!, message = null!;

    public void Set(ClanChatInfo line)
    {
        _waiting.Enqueue(line);
        if (!_isShowing)
            StartRoutine(ShowAll());
    }

    protected override void Enabled() => strip.active = false;

    protected override void Disabled()
    {
        _waiting.Clear();
        _isShowing = false;
    }

    IEnumerator ShowAll()
    {
        _isShowing = true;
        while (_waiting.TryDequeue(out var line))
        {
            (sender.text, message.text) = (line.MessageType == ClanMessageType.Normal ? line.Id ?? "" : ClanManager.instance.clanInfo?.Name ?? "", ClanChatText.Of(line).ReplaceLineEndings(" "));
            strip.active = true;
            yield return new WaitFor.RealSeconds(Seconds);
            strip.active = false;
        }
        _isShowing = false;
    }
}
