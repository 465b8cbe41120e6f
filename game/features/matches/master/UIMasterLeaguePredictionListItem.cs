namespace Game.Features.Matches.Master;

/// <summary>A candidate of a vote. One of them can be chosen.</summary>
public sealed class UIMasterLeaguePredictionListItem : SceneComponent
{
    Action? _selectEvent;
    bool _selectable;

    public UIProfileIcon _profileIcon = null!;
    public UISprite _flagIcon = null!;
    public UILabelGradient _userName = null!;

    /// <summary>Its text has a place for the number.</summary>
    public UILabelHelper _votePercent = null!;
    public SceneObject _winnerObj = null!, _loserObj = null!, _voteSuccessObj = null!, _voteFaliedObj = null!, _selectedObj = null!, _votedBGObj = null!;

    /// <summary>Of all that show.</summary>
    public static UIMasterLeaguePredictionListItem? SelectedItem { get; internal set; }

    [Runtime] public long memberIdx { get; private set; }

    public void SetUI(MasterLeagueVoteInfo voteInfo, int percent, bool selectable, Action onSelected)
    {
        (_selectEvent, _selectable, memberIdx) = (onSelected, selectable, voteInfo.MemberIdx);
        _profileIcon.Set(voteInfo.ThumbNailURL, voteInfo.MemberIdx, voteInfo.Frame_ID);
        _userName.text = voteInfo.UserName;
        _userName.ApplyNickNameStyle(voteInfo.Nick_ID);
        _flagIcon.SetFlagImage(voteInfo.Country);
        _votePercent.DoRefresh([percent]);
        _winnerObj.active = _loserObj.active = _voteSuccessObj.active = _voteFaliedObj.active = _selectedObj.active = _votedBGObj.active = false;
    }

    public void SetWinner() => _winnerObj.active = true;

    public void SetLoser() => _loserObj.active = true;

    public void SetVoted() => _votedBGObj.active = true;

    public void SetSuccess() => _voteSuccessObj.active = true;

    public void SetFailed() => _voteFaliedObj.active = true;

    public void OnSelected()
    {
        if (!_selectable)
            return;

        SelectedItem.OrNull()?.OnDeSelected();
        SelectedItem = this;
        _selectEvent?.Invoke();
        _selectedObj.active = true;
    }

    void OnDeSelected() => _selectedObj.active = false;
}
