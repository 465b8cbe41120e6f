namespace Engine;

/// <summary>A message that reaches the player wherever he is.</summary>
/// <param name="time">The date in UTC.</param>
public sealed record Notice(int id, string title, string text, DateTime time);

public interface INotifications
{
    /// <summary>One of the same number gives way.</summary>
    void Schedule(int id, string title, string text, float seconds);
    void Cancel(int id);
    void CancelAll();

    /// <summary>Those that are still to come.</summary>
    IReadOnlyList<Notice> scheduled { get; }
}

/// <summary>Shows notices at the edge of the window, while the program runs.</summary>
sealed class Notifications : FramePart, INotifications
{
    const float Shown = 5;

    readonly List<Notice> _scheduled = [];

    public override FrameStep step => FrameStep.Tweens;
    public IReadOnlyList<Notice> scheduled => _scheduled;

    public void Schedule(int id, string title, string text, float seconds)
    {
        Cancel(id);
        _scheduled.Add(new(id, title, text, Clock.utcNow.AddSeconds(seconds)));
    }

    public void Cancel(int id) => _scheduled.RemoveAll(n => n.id == id);
    public void CancelAll() => _scheduled.Clear();

    public override void Run()
    {
        for (var i = _scheduled.Count - 1; i >= 0; i--)
        {
            if (_scheduled[i] is not { } notice || notice.time > Clock.utcNow)
                continue;
            _scheduled.RemoveAt(i);
            if (DeviceScreen.Open<NoticeToast>("NoticeToast") is not { } toast)
                continue;
            (toast.title.text, toast.text.text) = (notice.title, notice.text);
            var end = Tweens.Call(Shown, toast.sceneObject.Destroy);
            end.realTime = true;
        }
    }
}

sealed class NoticeToast : SceneComponent
{
    public UILabel title = null!, text = null!;
}
