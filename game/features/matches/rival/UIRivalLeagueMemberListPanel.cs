using Game.Features.Player.Profile;
using static Game.Features.Matches.Rival.RivalLeagueManager;

namespace Game.Features.Matches.Rival;

/// <summary>The home of the rival league: the group, what the player's place is worth, and the way to his next match.</summary>
public sealed class UIRivalLeagueMemberListPanel : UIPanelActivity
{
    /// <summary>Names of texts: what the button does.</summary>
    enum eButtonStringKeys
    {
        Scene_RivalLeagueMemberList_NextButton_RivalGameReady, Scene_RivalLeagueMemberList_NextButton_OneCycleOngoing, Scene_RivalLeagueMemberList_NextButton_RivalGameWaiting,
        Scene_RivalLeagueMemberList_NextButton_RivalGameTargetWaiting, Scene_RivalLeagueMemberList_NextButton_NewCycle,
    }

    const string Texts = "Scene_RivalLeagueMemberList_";

    /// <summary>Whose profile the player comes back from: the list shows him.</summary>
    long _lookedAt;

    public UISprite _gradeImage = null!;
    public UILabel _grageName = null!, _myRank = null!, _state = null!, _brings = null!, _nextButtonText = null!;
    public UIRemainTime _leagueSeasonRemainTime = null!;
    public UIRivalGameRankerSwitcher _switcher = null!;
    public UIRecyclingScrollView _rankerScrollView = null!;

    /// <summary>What is missing to rise, and what lies between the player and the fall; their texts have places for points.</summary>
    public UILabelHelper _toRise = null!, _toFall = null!;
    public UILabel _aboveName = null!, _belowName = null!;

    /// <summary>What the player's place would bring.</summary>
    public UIArcadeRewardContainer _rewards = null!;

    /// <summary>Its text has places for the matches that are left, and for all of them.</summary>
    public UILabelHelper _remainCountText = null!;
    public UILabel[] _scores = [];

    public UICustomButton _buttonNext = null!;
    public SceneObject _resetButtonObject = null!;
    public UILabel _resetText = null!;

    /// <summary>Until the next free cycle, and until the season opens.</summary>
    public UIRemainTime _rivalGameWaitingTime = null!, _targetWaitingTime = null!;

    static RivalLeagueManager League => RivalLeagueManager.Instance;

    public override void HandleContext(Intent it) => _lookedAt = it.Get(UIProfilePanel.RESTORE_MEMBER_IDX);

    public override void OnEnter()
    {
        base.OnEnter();
        _rivalGameWaitingTime.Finished += OnEventPlayStateRefresh;
        _targetWaitingTime.Finished += OnEventPlayStateRefresh;
        RivalLeagueCommonSceneController.Clear(eRivalGameModeType.MemberListMode);
        InitValues();
    }

    public override void OnExit()
    {
        _rivalGameWaitingTime.Finished -= OnEventPlayStateRefresh;
        _targetWaitingTime.Finished -= OnEventPlayStateRefresh;
        _switcher.Release();
        _lookedAt = 0;
        base.OnExit();
    }

    public void OnClickNext()
    {
        if (League.GetPlayState() is ePlayState.STATE_3 or ePlayState.STATE_4 or ePlayState.STATE_6 or ePlayState.STATE_7 && League.INFO.FreeChargeCount > 0)
        {
            OnClickReset();
            return;
        }

        League.SendRivalMatchBotData(isSuccess =>
        {
            if (isSuccess)
                GameManager.Goto(GameSceneType.RivalGameTargetSelect);
        });
    }

    public void OnClickGradeInfo() => ShowGradeInfoPopup(League.INFO.MyRivalLeagueGrade);

    public void OnClickReset() => UIRivalGameOneCycleResetGuidePopup.Show(SetButton);

    void InitValues()
    {
        _gradeImage.SetSprite(League.MyGradeData?.GradeImg);
        _grageName.text = League.MyGradeData?.GradeName ?? "";
        _leagueSeasonRemainTime.Set(League.INFO.RivalLeagueFinishTime);
        _switcher.Initialize();
        SetButton();
        League.WithCycle(_ =>
        {
            if (!isGone)
                SetButton();
        });
        League.SendRivalMatchRankData(isSuccess =>
        {
            if (isGone || !isSuccess)
                return;

            // The answer also tells whether a new day has brought a free cycle.
            SetButton();
            MakeRankerList();
            _switcher.Play();
        });
        NotificationManager.RivalLeague.SetNewSeasonStart(League.INFO.CurrentLeagueIndex);
    }

    void MakeRankerList()
    {
        var board = League.MyGradeRankerList;
        _rankerScrollView.Initialization(board.Count, (item, index) => item.GetComponent<UIRivalLeagueMemberListItem>()?.Set(board[index]));
        if (League.MyRankerData is not { } mine)
            return;

        var grade = League.INFO.MyRivalLeagueGrade;
        _myRank.text = GetRankExpressWay(mine.Rank);
        var status = League.CheckGradeStatus(mine.Score, mine.Rank);
        _state.SetTextWithId($"{Texts}State_{status}");

        // The last who rises, and the first who falls. Nobody rises only where the masters are still closed.
        var rises = League.ChangesOf(grade).Where(rule => rule.ChangingRivalGrade > grade).Select(rule => rule.RequiredEndRankRange).DefaultIfEmpty().Max();
        var stays = League.MyGradeData?.ChangeDataList.Find(rule => rule.ChangingRivalGrade == grade)?.RequiredEndRankRange ?? board.Count;
        var (above, below) = (board.ElementAtOrDefault(mine.Rank > rises ? rises - 1 : mine.Rank - 2), board.ElementAtOrDefault(Math.Max(mine.Rank, stays)));
        _toRise.SetTextWithId(rises == 0 ? $"{Texts}Masters" : above == null ? $"{Texts}First" : mine.Rank > rises ? $"{Texts}ToRise" : $"{Texts}ToNext", [above?.Score - mine.Score + 1]);
        _aboveName.text = rises == 0 ? StringTable.Instance.GetItem("Unlock_MasterLeague") : above?.UserName ?? "";

        // Whoever has not fought does not fall, and gets nothing, wherever he stands.
        var hasFought = mine.Score > 0;
        _toFall.SetTextWithId(!hasFought ? $"{Texts}NotFought" : mine.Rank > stays ? $"{Texts}Falls" : below == null ? $"{Texts}NoFall" : $"{Texts}ToFall",
            [mine.Rank > stays ? board[stays - 1].Score - mine.Score + 1 : mine.Score - (below?.Score ?? 0)]);
        _belowName.text = hasFought ? (mine.Rank > stays ? board[stays - 1] : below)?.UserName ?? "" : "";
        List<int> packages = hasFought ? RivalLeagueTable.Instance.GetEndRewardPackageIDListByRank(grade, mine.Rank, mine.Score) : [];
        List<RewardItem> rewards = [.. packages.SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? [])];
        _rewards.Set(rewards);
        _brings.SetTextWithId(rewards.Count > 0 ? $"{Texts}Brings" : $"{Texts}BringsNothing");
        _rankerScrollView.AutoScroll(Math.Max(0, (board.FirstOrDefault(one => one.MemberIndex == _lookedAt) ?? mine).Rank - 6));
    }

    /// <summary>What the player can do now.</summary>
    void SetButton()
    {
        var state = League.GetPlayState();
        var isOver = state is ePlayState.STATE_3 or ePlayState.STATE_4 or ePlayState.STATE_6 or ePlayState.STATE_7;
        _buttonNext.isEnabled = state != ePlayState.STATE_5;
        _nextButtonText.SetTextWithId($"{state switch
        {
            ePlayState.STATE_1 => eButtonStringKeys.Scene_RivalLeagueMemberList_NextButton_RivalGameReady,
            ePlayState.STATE_2 => eButtonStringKeys.Scene_RivalLeagueMemberList_NextButton_OneCycleOngoing,
            ePlayState.STATE_5 => eButtonStringKeys.Scene_RivalLeagueMemberList_NextButton_RivalGameTargetWaiting,
            _ when League.INFO.FreeChargeCount > 0 => eButtonStringKeys.Scene_RivalLeagueMemberList_NextButton_NewCycle,
            _ => eButtonStringKeys.Scene_RivalLeagueMemberList_NextButton_RivalGameWaiting,
        }}");
        _resetButtonObject.active = isOver && League.INFO.FreeChargeCount == 0 || League.CanGiveUpCycle;
        _resetText.SetTextWithId(League.INFO.FreeChargeCount > 0 ? $"{eButtonStringKeys.Scene_RivalLeagueMemberList_NextButton_NewCycle}" : $"{Texts}Ticket");
        _rivalGameWaitingTime.sceneObject.active = isOver && League.INFO.FreeChargeCount == 0;
        _targetWaitingTime.sceneObject.active = state == ePlayState.STATE_5;
        _rivalGameWaitingTime.Set(ChargingRemainTime);
        _targetWaitingTime.Set(League.INFO.RivalLeaguePlayAbleTime);
        _remainCountText.DoRefresh([League.RemainPlayCountInOneCycle, League.InOneCyclePlayableCountMax + League.INFO.AddChargeCount]);
        for (var i = 0; i < _scores.Length; i++)
        {
            _scores[i].sceneObject.transform.parent!.sceneObject.active = i < League.InOneCyclePlayableCountMax + League.INFO.AddChargeCount;
            _scores[i].text = i < League.Scores.Count ? $"{League.Scores[i]:N0}" : "?";
        }
    }

    /// <summary>A time has come for which the player waited.</summary>
    void OnEventPlayStateRefresh() => League.SendRivalMatchPlayerData(_ =>
    {
        if (!isGone)
            SetButton();
    });
}
