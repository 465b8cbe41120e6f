namespace Engine;

/// <summary>Films that bring a reward to those who see them to the end. Events come in this order: opened, rewarded, closed.</summary>
public interface IRewardedFilm
{
    void Start(string key);
    bool isAvailable { get; }
    bool isShowing { get; }

    /// <param name="placement">The offer for whose sake it is shown.</param>
    void Show(string placement);

    event Action? onOpened;
    event Action? onRewarded;
    event Action? onClosed;
    event Action<string>? onFailed;
    event Action<bool>? onAvailabilityChanged;
}

/// <summary>A countdown in place of a film. Closed before its end, it brings nothing.</summary>
sealed class RewardedFilm : FramePart, IRewardedFilm
{
    const double Length = 5;

    double _end = double.NaN;
    FilmWindow? _window;

    public event Action? onOpened, onRewarded, onClosed;
    public event Action<string>? onFailed;
    public event Action<bool>? onAvailabilityChanged;

    public override FrameStep step => FrameStep.Tweens;
    public bool isAvailable { get; private set; }
    public bool isShowing => !double.IsNaN(_end);

    public void Start(string key) => MainThread.Post(() =>
    {
        isAvailable = true;
        onAvailabilityChanged?.Invoke(true);
    });

    public void Show(string placement)
    {
        if (!isAvailable || isShowing)
        {
            MainThread.Post(() => onFailed?.Invoke("no film is ready"));
            return;
        }
        _end = Clock.realTime + Length;
        _window = DeviceScreen.Open<FilmWindow>("FilmWindow");
        _window?.close.onClick.Add(Close);
        MainThread.Post(() => onOpened?.Invoke());
    }

    public override void Run()
    {
        if (!isShowing)
            return;
        _window?.Show(_end - Clock.realTime);
        if (Clock.realTime < _end)
            return;
        onRewarded?.Invoke();
        Close();
    }

    void Close()
    {
        _end = double.NaN;
        _window?.sceneObject.Destroy();
        _window = null;
        onClosed?.Invoke();
    }
}

sealed class FilmWindow : SceneComponent, ICover
{
    public UILabel seconds = null!;
    public PushButton close = null!;

    /// <summary>Nobody shall lose his reward to a key that he meant for the game.</summary>
    PushButton? ICover.wayOut => null;

    public void Show(double left) => seconds.text = $"{Math.Max(0, Math.Ceiling(left))}";
}
