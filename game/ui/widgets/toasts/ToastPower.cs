namespace Velmora.UI;

/// <summary>Tells how strong a boxer was, and how strong he is now.</summary>
public sealed class ToastPower : Toast
{
    public long before { get; private init; }
    public long now { get; private init; }

    public static ToastPower Create(long before, long now) => new() { before = before, now = now };

    public void ShowPower() => Show();

    protected override void AddTo(UIManager ui) => ui.Add(this);
}

/// <summary>The number runs up to what it is now, and beside it stands the gain.</summary>
public sealed class UIToastPower : ToastView<ToastPower>
{
    public UIScoringNaturalNumber _counter = null!;
    public UILabelHelper _gain = null!;

    public override void Set(ToastPower toast)
    {
        SetSound(toast.audioName, "Global_UI_Skill_Unlock");
        _gain.DoRefresh([toast.now - toast.before]);
        _counter.Init(toast.before, 0, toast.now);
        _counter.Play(toast.now, duration / 3);
    }
}
