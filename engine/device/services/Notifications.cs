using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>A message that reaches the player wherever he is.</summary>
/// <param name="time">The date in UTC.</param>
public sealed record Notice(int id, string title, string text, DateTime time);

public interface INotifications
{
    /// <summary>One of the same number gives way.</summary>
    void Schedule(int id, string title, string text, float seconds);

    /// <summary>What has come already stays.</summary>
    void Cancel(int id);
    void CancelAll();

    /// <summary>What the player is told in place of many notices at once. The text has a place for their number.</summary>
    void Merge(string title, string text);

    /// <summary>Those that are still to come.</summary>
    IReadOnlyList<Notice> scheduled { get; }
}

/// <summary>
/// Shows notices at the edge of the window. They outlive the program: what came while it was closed is told at its next start, as a phone
/// would have told it on its screen.
/// </summary>
sealed class Notifications : FramePart, INotifications
{
    const string Kept = "Device/Notices", KeptTitle = "Device/MergedTitle", KeptText = "Device/MergedText";

    /// <summary>More than these come as one.</summary>
    const int MostAtOnce = 3;

    List<Notice>? _scheduled;

    public override FrameStep step => FrameStep.Tweens;
    public IReadOnlyList<Notice> scheduled => notices;

    List<Notice> notices => _scheduled ??= Read();

    public void Schedule(int id, string title, string text, float seconds)
    {
        Cancel(id);
        notices.Add(new(id, title, text, Clock.utcNow.AddSeconds(seconds)));
        Keep();
    }

    public void Cancel(int id) => Cancel(notice => notice.id == id);
    public void CancelAll() => Cancel(static _ => true);

    /// <summary>It outlives the program as well.</summary>
    public void Merge(string title, string text)
    {
        LocalStore.SetText(KeptTitle, title);
        LocalStore.SetText(KeptText, text);
    }

    /// <summary>A minimised window draws nothing, so its notices wait until it is back.</summary>
    public override void Run()
    {
        if (!notices.Exists(IsDue))
            return;
        var row = SceneObject.FindAll<NoticeToast>().Count;
        foreach (var notice in Merged([.. notices.Where(IsDue).OrderBy(notice => notice.time)]))
            DeviceScreen.Open<NoticeToast>("NoticeToast")?.Show(notice, row++);
        notices.RemoveAll(IsDue);
        Keep();
    }

    static List<Notice> Merged(List<Notice> due) => due.Count > MostAtOnce && LocalStore.GetText(KeptText) is { Length: > 0 } text
        ? [new(0, LocalStore.GetText(KeptTitle) ?? "", string.Format(CultureInfo.CurrentCulture, text, due.Count), due[^1].time)]
        : due;

    void Cancel(Predicate<Notice> which)
    {
        Run();
        if (notices.RemoveAll(which) > 0)
            Keep();
    }

    void Keep() => LocalStore.SetText(Kept, JsonSerializer.Serialize(notices));

    static bool IsDue(Notice notice) => notice.time <= Clock.utcNow;

    static List<Notice> Read()
    {
        try
        {
            return LocalStore.GetText(Kept) is { Length: > 0 } json ? JsonSerializer.Deserialize<List<Notice>>(json)! : [];
        }
        catch (JsonException e)
        {
            Log.Warning($"Notices of the last visit can't be read: {e.Message}");
            return [];
        }
    }
}

/// <summary>A notice on the screen. It waits for whoever looks elsewhere, and goes once he had time to read it.</summary>
sealed class NoticeToast : SceneComponent
{
    const float ReadingTime = 5, Height = 80;

    public UILabel title = null!, text = null!;
    public SceneObject ground = null!;

    float _left = ReadingTime;

    /// <param name="row">Those that came before stand above it.</param>
    public void Show(Notice notice, int row)
    {
        (title.text, text.text) = (notice.title, notice.text);
        ground.transform.localPosition -= new System.Numerics.Vector3(0, Height * row, 0);
        Sounds.Play("Notice");
    }

    protected override void EachFrame()
    {
        if (Backend.input.isFocused && (_left -= Clock.realDelta) <= 0)
            sceneObject.Destroy();
    }
}
