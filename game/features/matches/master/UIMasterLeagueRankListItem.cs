namespace Game.Features.Matches.Master;

/// <summary>Somebody on a board of the league.</summary>
public sealed class UIMasterLeagueRankListItem : SceneComponent
{
    long _currentMemberIndex;
    Action<long>? _onClickListItem;

    /// <summary>Of the first three; all others have a number.</summary>
    public SceneObject[] _rankImageObjects = [];
    public UILabel _userRanking = null!, _masterLeagueScore = null!;
    public UILabelGradient _userName = null!;
    public UIProfileIcon _userProfile = null!;
    public UISprite _userNationFlag = null!;
    public UILeagueTopInfo _leagueTopInfo = null!;

    /// <summary>The player expects him to win; he is in the final.</summary>
    public SceneObject _selectedObejct = null!, _predictionCheckObject = null!, _advancedObject = null!;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    /// <summary>Of a season that is over.</summary>
    public void SetUserInfo(int ranking, MasterLeagueTargetInfo info, bool isSelected, Action<long> onClick)
    {
        _onClickListItem = onClick;
        Set(ranking, info.MemberIdx, info.USER_NAME, info.Nick_ID, info.THUMBNAIL_URL, info.Frame_ID, info.COUNTRY, info.Score);
        _predictionCheckObject.active = League.GetPredictionMemberIndex(info.Number, info is MasterLeagueFinalTargetInfo ? eMasterLeagueState.FINAL_READY : eMasterLeagueState.PRELIMINARY_READY)
            == info.MemberIdx;
        (_selectedObejct.active, _advancedObject.active) = (isSelected, false);
    }

    /// <summary>Of the one that runs.</summary>
    public void SetRankListItem(MasterLeagueMemberInfo memberInfo, int rank, bool isFinalMember)
    {
        Set(rank, memberInfo.MemberIdx, memberInfo.USER_NAME, memberInfo.Nick_ID, memberInfo.THUMBNAIL_URL, memberInfo.Frame_ID, memberInfo.COUNTRY, memberInfo.Score);
        _predictionCheckObject.active = League.IsMyPredictionMemberIndexInCurrentSeason(memberInfo.MemberIdx);
        (_selectedObejct.active, _advancedObject.active) = (memberInfo.MemberIdx == GameService.memberIdx, isFinalMember);
    }

    /// <summary>On a long board it leads to his profile.</summary>
    public void OnClickRankListItem()
    {
        if (_onClickListItem != null)
            _onClickListItem(_currentMemberIndex);
        else if (_currentMemberIndex != GameService.memberIdx)
            UIPanelManager.ShowProfilePanel(_currentMemberIndex);
    }

    void Set(int rank, long member, string name, int nick, string picture, int frame, string country, int score)
    {
        _currentMemberIndex = member;
        SetRank(rank);
        _userName.text = name;
        _userName.ApplyNickNameStyle(nick);
        _userProfile.Set(picture, member, frame);
        _userNationFlag.SetFlagImage(country);
        _leagueTopInfo.Set(member);
        _masterLeagueScore.text = $"{score:N0}";
    }

    void SetRank(int rank)
    {
        for (var i = 0; i < _rankImageObjects.Length; i++)
            _rankImageObjects[i].active = i == rank - 1;
        _userRanking.text = rank > _rankImageObjects.Length ? $"{rank}" : "";
    }
}
