namespace Game.Features.Lobby;

public sealed partial class UILoadingPanel
{
    const string SCENE_TITLE_LOADING_FORMAT = "Scene_Title_Loading";

    /// <summary>Shown last by any panel of this kind, so that the next one goes on from there.</summary>
    static float? _lastProgress;

    [Bound] UILabel? _progressText = null;
    [Bound] ProgressBar? _progressSlider = null;

    Tween? _updateTweener;

    [Runtime]
    public bool showProgress
    {
        get => _progressSlider is { isGone: false, sceneObject.active: true };
        set => _progressSlider.OrNull()?.sceneObject.active = value;
    }

    /// <param name="progress">From 0 to 1.</param>
    public void DisplayProgressBar(float progress)
    {
        showProgress = true;
        _progressSlider?.value = Math.Clamp(progress, 0, 1);
        _progressText?.text = StringTable.Instance.Format(SCENE_TITLE_LOADING_FORMAT, (int)Math.Round(progress * 100.0)) ?? "";
        _lastProgress = progress;
    }

    /// <summary>Moves the bar within that many seconds.</summary>
    public void UpdateProgress(float to, float duration)
    {
        DeactiveUpdateProgress();
        if (duration <= 0)
        {
            DisplayProgressBar(to);
            return;
        }
        _updateTweener = Tweens.Float(_progressSlider?.value ?? 0, to, duration, DisplayProgressBar);
        _updateTweener.Play();
    }

    public void DeactiveUpdateProgress()
    {
        _updateTweener?.Kill();
        _updateTweener = null;
    }

    public void ClearProgressBar()
    {
        DeactiveUpdateProgress();
        showProgress = false;
        _lastProgress = null;
    }
}
