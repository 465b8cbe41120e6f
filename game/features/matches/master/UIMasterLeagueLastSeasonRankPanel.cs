namespace Game.Features.Matches.Master;

/// <summary>How the last season ended: its finalists with their matches, and the five of its first round with what they held.</summary>
public sealed class UIMasterLeagueLastSeasonRankPanel : UIPanelActivity
{
    public enum eRankTabState { FinalRank, PreliminaryRank }

    List<MasterLeagueFinalTargetInfo> _finalists = [];
    List<MasterLeaguePreliminaryTargetInfo> _defenders = [];
    List<MasterLeagueReplayInfo> _replays = [];
    eRankTabState _selectedTabState;
    int _selected;

    public SceneObject _finalRankTab = null!, _preliminaryRankTab = null!;
    public UIMasterLeagueRankListItem[] _rankMemberListItems = [];
    public UILabelGradient _rankInfoUserName = null!;
    public UILabel _rankInfoLabel = null!;

    /// <summary>Matches of the finalist who is chosen.</summary>
    public SceneObject _replayInfoObject = null!;
    public UIMasterLeagueReplayListItem[] _replayListItems = [];

    /// <summary>What the defender who is chosen has held; their texts have places for numbers.</summary>
    public SceneObject _defenseDetailInfoViewObject = null!;
    public UILabelHelper _votes = null!, _successfulDefenses = null!, _maximumHP = null!, _1R_Wins = null!, _2R_Wins = null!, _3R_Wins = null!, _TKO_Wins = null!;

    static MasterLeagueManager League => MasterLeagueManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        League.StartStateRemainTimer();
        MasterLeagueService.RequestMasterLeagueFinalMembersInfo(isLastGame: true, (finalists, replays) =>
        {
            (_finalists, _replays) = ([.. finalists.OrderByDescending(one => one.Score).ThenBy(one => one.MemberIdx)], replays);
            Refresh();
        });
        MasterLeagueService.RequestMasterLeaguePreliminaryMembersInfo(isLastGame: true, defenders =>
        {
            _defenders = [.. defenders.OrderByDescending(one => one.Score).ThenBy(one => one.MemberIdx)];
            Refresh();
        });
    }

    public override void Restore(IBackup? backup) => OnEnter();

    public void OnClickFinalRankTabButton() => ShowTab(eRankTabState.FinalRank);

    public void OnClickPreliminaryRankTabButton() => ShowTab(eRankTabState.PreliminaryRank);

    void ShowTab(eRankTabState tab)
    {
        (_selectedTabState, _selected) = (tab, 0);
        Refresh();
    }

    void OnClickListItem(int place)
    {
        _selected = place;
        Refresh();
    }

    public override void Refresh()
    {
        if (isGone)
            return;

        var isFinal = _selectedTabState == eRankTabState.FinalRank;
        List<MasterLeagueTargetInfo> rows = isFinal ? [.. _finalists] : [.. _defenders];
        (_finalRankTab.active, _preliminaryRankTab.active, _replayInfoObject.active, _defenseDetailInfoViewObject.active) = (isFinal, !isFinal, isFinal, !isFinal);
        for (var i = 0; i < _rankMemberListItems.Length; i++)
        {
            _rankMemberListItems[i].sceneObject.active = i < rows.Count;
            if (i < rows.Count)
                _rankMemberListItems[i].SetUserInfo(i, rows[i], i == _selected, OnClickListItem);
        }
        if (rows.ElementAtOrDefault(_selected) is not { } one)
            return;

        _rankInfoUserName.text = one.USER_NAME;
        _rankInfoUserName.ApplyNickNameStyle(one.Nick_ID);
        _rankInfoLabel.SetTextWithId(isFinal ? "Scene_MasterLast_Matches" : "Scene_MasterLast_Defence");
        if (one is MasterLeaguePreliminaryTargetInfo defender)
            ShowDefence(defender);
        else
            ShowReplays(one);
        ShowBoxer(one);
    }

    void ShowReplays(MasterLeagueTargetInfo finalist)
    {
        var replays = _replays.FindAll(replay => replay.member_idx == finalist.MemberIdx);
        for (var i = 0; i < _replayListItems.Length; i++)
        {
            _replayListItems[i].sceneObject.active = i < replays.Count;
            if (i < replays.Count)
                _replayListItems[i].SetReplayListItem(replays[i], _finalists.Find(one => one.MemberIdx == replays[i].enemy_member_idx));
        }
    }

    void ShowDefence(MasterLeaguePreliminaryTargetInfo one)
    {
        _votes.DoRefresh([one.vote_count, 100 * one.vote_count / Math.Max(1, _defenders.Sum(other => other.vote_count))]);
        _successfulDefenses.DoRefresh([one.defence_count]);
        _maximumHP.DoRefresh([one.defence_hp_rate]);
        _1R_Wins.DoRefresh([one.win_1R_count]);
        _2R_Wins.DoRefresh([one.win_2R_count]);
        _3R_Wins.DoRefresh([one.win_3R_count]);
        _TKO_Wins.DoRefresh([one.TKO_win_count]);
    }

    void ShowBoxer(MasterLeagueTargetInfo one) => MasterLeagueService.RequestMatchInfo(one.MemberIdx, isFinal: false, profiles =>
    {
        if (!isGone && profiles is [var profile, ..])
            MasterLeagueCommonSceneController.Call(eNodeStates.MasterLeagueLastSeasonRanking, new BasePlayerDataBuilder(profile).Build());
    });
}

/// <summary>Somebody on a board of the league.</summary>
public sealed class UIMasterLeagueRankListItem : SceneComponent
{
    int _place;
    Action<int>? _onClick;

    public UILabel _userRanking = null!, _masterLeagueScore = null!;
    public UILabelGradient _userName = null!;
    public UIProfileIcon _userProfile = null!;
    public UISprite _userNationFlag = null!;

    /// <summary>He is in the final.</summary>
    public SceneObject _selectedObejct = null!, _advancedObject = null!;

    public void SetUserInfo(int place, MasterLeagueTargetInfo info, bool isSelected, Action<int> onClick)
    {
        (_place, _onClick) = (place, onClick);
        Set(place + 1, info.MemberIdx, info.USER_NAME, info.Nick_ID, info.THUMBNAIL_URL, info.Frame_ID, info.COUNTRY, info.Score);
        (_selectedObejct.active, _advancedObject.active) = (isSelected, false);
    }

    public void SetRankListItem(MasterLeagueMemberInfo info, int rank, bool isFinalMember)
    {
        Set(rank, info.MemberIdx, info.USER_NAME, info.Nick_ID, info.THUMBNAIL_URL, info.Frame_ID, info.COUNTRY, info.Score);
        (_selectedObejct.active, _advancedObject.active) = (info.MemberIdx == GameService.memberIdx, isFinalMember);
    }

    public void OnClickRankListItem() => _onClick?.Invoke(_place);

    void Set(int rank, long member, string name, int nick, string picture, int frame, string country, int score)
    {
        _userRanking.text = $"{rank}";
        _userName.text = name;
        _userName.ApplyNickNameStyle(nick);
        _userProfile.Set(picture, member, frame);
        _userNationFlag.SetFlagImage(country);
        _masterLeagueScore.text = $"{score:N0}";
    }
}

/// <summary>A match of a finalist.</summary>
public sealed class UIMasterLeagueReplayListItem : SceneComponent
{
    string _replayUrl = "";

    public UILabelGradient _userName = null!;
    public UIProfileIcon _userProfile = null!;
    public SceneObject _winObject = null!, _loseObject = null!;
    public UICustomButton _replayButton = null!;

    public void SetReplayListItem(MasterLeagueReplayInfo replay, MasterLeagueFinalTargetInfo? opponent)
    {
        _replayUrl = replay.url;
        _userName.text = opponent?.USER_NAME ?? "";
        _userName.ApplyNickNameStyle(opponent?.Nick_ID ?? 0);
        _userProfile.Set(opponent?.THUMBNAIL_URL, replay.enemy_member_idx, opponent?.Frame_ID ?? 0);
        (_winObject.active, _loseObject.active) = (replay is { win: true, url.Length: > 0 }, replay is { win: false, url.Length: > 0 });
        _replayButton.isEnabled = replay.url.Length > 0;
        _replayButton.SetDisableToastStringID("FeedbackToast_MasterReplayNotReady");
    }

    public void OnClickReplayButton() => UIMasterLeagueHubPanel.ShowReplay(_replayUrl);
}
