namespace Game.Features.Matches.Master;

/// <summary>A match of a finalist.</summary>
public sealed class UIMasterLeagueReplayListItem : SceneComponent
{
    string _replayUrl = "";
    long _member;
    int _myScore, _enemyScore;

    public UILabelGradient _userName = null!;
    public UIProfileIcon _userProfile = null!;
    public UISprite _userNationFlag = null!;
    public UILabel _userScore = null!;
    public SceneObject _winObject = null!, _loseObject = null!;
    public UICustomButton _replayButton = null!;

    public void SetReplayListItem(int selectedUserScore, MasterLeagueReplayInfo replayInfo, MasterLeagueFinalTargetInfo? targetInfo)
    {
        _replayUrl = replayInfo.url;
        _member = replayInfo.member_idx;
        _myScore = selectedUserScore;
        _enemyScore = targetInfo?.Score ?? 0;
        _userName.text = targetInfo?.USER_NAME ?? "";
        _userName.ApplyNickNameStyle(targetInfo?.Nick_ID ?? 0);
        _userProfile.Set(targetInfo?.THUMBNAIL_URL, replayInfo.enemy_member_idx, targetInfo?.Frame_ID ?? 0);
        _userNationFlag.SetFlagImage(targetInfo?.COUNTRY ?? "");
        _userScore.text = _enemyScore > 0 ? $"{_enemyScore:N0}" : "";
        (_winObject.active, _loseObject.active) = (replayInfo is { win: true, url.Length: > 0 }, replayInfo is { win: false, url.Length: > 0 });
        _replayButton.isEnabled = replayInfo.url.Length > 0;
        _replayButton.SetDisableToastStringID("FeedbackToast_MasterReplayNotReady");
    }

    public void OnClickReplayButton() => MasterLeagueManager.instance.ShowReplay(_replayUrl, _member, _myScore, _enemyScore);
}
