namespace Game.App.Startup;

public sealed partial class UILoadingPanel
{
    const string SCENE_TITLE_LOADING_FORMAT = "Scene_Title_Loading";

    /// <summary>What happens to the files, in the order of <see cref="ResourceDownloadProgress.SubState"/>.</summary>
    static readonly string[] SUB_STATE_STRING_KEY_ARRAY = ["ZR_LOADING_DOWNLOAD", "ZR_LOADING_SAVEFILE", "ZR_LOADING_DECOMPRESS"];

    /// <summary>Shown last by any panel of this kind, so that the next one goes on from there.</summary>
    static float? _lastProgress;

    [Bound] UILabel? _progressText = null;
    [Bound] ProgressBar? _progressSlider = null;

    Tween? _updateTweener;
    double _cachedProgressValue;

    [Runtime]
    public bool showProgress
    {
        get => _progressSlider is { isGone: false, sceneObject.active: true };
        set => _progressSlider.OrNull()?.sceneObject.active = value;
    }

    /// <summary>A download begins; the bar follows it to its end.</summary>
    public void OnResourceDownloading()
    {
        SetState(State.Default, eLoadingProcessType.NetworkDataDownload);
        StartRoutine(FollowDownload());
    }

    /// <param name="progress">From 0 to 1.</param>
    public void DisplayProgressBar(float progress)
    {
        showProgress = true;
        _progressSlider?.value = Math.Clamp(progress, 0, 1);
        _progressText.SetTextWithId(SCENE_TITLE_LOADING_FORMAT, (int)Math.Round(progress * 100.0));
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

    /// <summary>The shown count creeps after the real one, so that the bar moves evenly.</summary>
    IEnumerator FollowDownload()
    {
        var progress = QuorinsResources.DownloadProgress;
        while (progress.curState == ResourceDownloadProgress.State.Standby)
            yield return null;

        do
        {
            if (_cachedProgressValue <= progress.stateProgressValue)
                _cachedProgressValue += Math.Max(0.1, (progress.stateProgressValue - _cachedProgressValue) / 3);
            // While the files are compared nobody knows yet how many will come.
            showProgress = progress.stateProgressMax > 0;
            _lastProgress = (float)Math.Clamp(_cachedProgressValue / Math.Max(1, progress.stateProgressMax), 0, 1);
            _progressSlider?.value = _lastProgress.Value;
            _progressText.SetTextWithId(
                SUB_STATE_STRING_KEY_ARRAY[(int)progress.substate], progress.stateProgressValue, progress.stateProgressMax);
            yield return null;
        }
        while (progress.curState != ResourceDownloadProgress.State.Complete);

        _cachedProgressValue = 0;
        ClearProgressBar();
    }
}
