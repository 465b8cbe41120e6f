namespace Game.Replay;

/// <summary>Shows a match of a log again. Records are kept for some days.</summary>
public sealed class UIReplayButton : SceneComponent
{
    Action? _watch;

    public UISprite icon = null!;

    UICustomButton Button => field ??= sceneObject.Get<UICustomButton>()!;

    public void Show(MatchLogItem match) => Show(match.Replay_Url, match.MATCH_DATE, () => NewReplayManager.instance.LoadReplayData(match));

    public void Show(FriendlyMatchLogViewModel match) =>
        Show(match.IsValidReplay ? match.ReplayURL : "", match.MatchDate, () => FriendlyMatchManager.Instance.PlayReplay(match.ReplayURL));

    public void OnReplayClick() => _watch?.Invoke();

    public void Show(string address, DateTime date, Action watch)
    {
        var isOld = CommonUtil.UTCNow - date >= TimeSpan.FromDays(ConstantTable.Instance.Get(ConstantsType.Replay_RecordDuration));
        _watch = watch;
        Button.dontChangeColor = true;
        Button.isEnabled = !isOld && address.Length > 0;
        icon.alpha = Button.isEnabled ? 1 : 0.3f;
        Button.SetDisableToastStringID(isOld ? "FeedbackToast_ReplayFail_PlayTimeOver" : "FeedbackToast_ReplayFail_NoneURL");
    }
}
