using static Game.Features.Matches.Rival.RivalLeagueManager;

namespace Game.Features.Matches.Rival;

/// <summary>The home of the rival league: the group, what the player's place is worth, and the way to his next match.</summary>
public sealed class UIRivalLeagueMemberListPanel : UIPanelActivity
{
    const string Texts = "Scene_RivalLeagueMemberList_";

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

    /// <summary>Until the next free cycle, and until the season opens.</summary>
    public UIRemainTime _rivalGameWaitingTime = null!, _targetWaitingTime = null!;

    static RivalLeagueManager League => RivalLeagueManager.Instance;

    public override void OnEnter()
    {
        base.OnEnter();
        _leagueSeasonRemainTime.Finished += League.ShowSeasonEndRestartPopup;
        _rivalGameWaitingTime.Finished += OnEventPlayStateRefresh;
        _targetWaitingTime.Finished += OnEventPlayStateRefresh;
        InitValues();
    }

    /// <summary>Back from a match or a profile: the group may have moved.</summary>
    public override void Restore(IBackup? backup) => InitValues();

    public override void OnExit()
    {
        _leagueSeasonRemainTime.Finished -= League.ShowSeasonEndRestartPopup;
        _rivalGameWaitingTime.Finished -= OnEventPlayStateRefresh;
        _targetWaitingTime.Finished -= OnEventPlayStateRefresh;
        _switcher.Release();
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
        _grageName.SetTextWithId(League.MyGradeData?.GradeName ?? "");
        _leagueSeasonRemainTime.Set(League.INFO.RivalLeagueFinishTime);
        _switcher.Initialize();
        SetButton();
        League.SendRivalMatchRankData(isSuccess =>
        {
            if (isGone || !isSuccess)
                return;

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
        var status = CheckGradeStatus(mine.Score, mine.Rank, grade);
        _state.SetTextWithId($"{Texts}State_{status}");

        // The last who rises, and the first who falls.
        var rises = RivalLeagueTable.Instance.GetRivalGradeChangeDataList(grade).Find(rule => rule.ChangingRivalGrade > grade)?.RequiredEndRankRange ?? 0;
        var stays = RivalLeagueTable.Instance.GetRivalGradeChangeDataList(grade).Find(rule => rule.ChangingRivalGrade == grade)?.RequiredEndRankRange ?? board.Count;
        var (above, below) = (board.ElementAtOrDefault(mine.Rank > rises ? rises - 1 : mine.Rank - 2), board.ElementAtOrDefault(Math.Max(mine.Rank, stays)));
        _toRise.SetTextWithId(above == null ? $"{Texts}First" : mine.Rank > rises ? $"{Texts}ToRise" : $"{Texts}ToNext", [above?.Score - mine.Score + 1]);
        _aboveName.text = above?.UserName ?? "";
        _toFall.SetTextWithId(mine.Rank > stays ? $"{Texts}Falls" : below == null ? $"{Texts}NoFall" : $"{Texts}ToFall",
            [mine.Rank > stays ? board[stays - 1].Score - mine.Score + 1 : mine.Score - (below?.Score ?? 0)]);
        _belowName.text = (mine.Rank > stays ? board[stays - 1] : below)?.UserName ?? "";
        List<RewardItem> rewards = [.. (RivalLeagueTable.Instance.GetEndReward(grade, mine.Rank, mine.Score)?.Set_RewardPackageIDs_Img ?? [])
            .SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? [])];
        _rewards.Set(rewards);
        _brings.SetTextWithId(rewards.Count > 0 ? $"{Texts}Brings" : $"{Texts}BringsNothing");
        _rankerScrollView.AutoScroll(Math.Max(0, mine.Rank - 6));
    }

    /// <summary>What the player can do now.</summary>
    void SetButton()
    {
        var state = League.GetPlayState();
        var isOver = state is ePlayState.STATE_3 or ePlayState.STATE_4 or ePlayState.STATE_6 or ePlayState.STATE_7;
        _buttonNext.isEnabled = state != ePlayState.STATE_5;
        _nextButtonText.SetTextWithId($"{Texts}NextButton_" + state switch
        {
            ePlayState.STATE_1 => "RivalGameReady",
            ePlayState.STATE_2 => "OneCycleOngoing",
            ePlayState.STATE_5 => "RivalGameTargetWaiting",
            _ when League.INFO.FreeChargeCount > 0 => "NewCycle",
            _ => "RivalGameWaiting",
        });
        _resetButtonObject.active = isOver && League.INFO.FreeChargeCount == 0;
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

/// <summary>Somebody in the group. Whoever would rise or fall stands on another ground.</summary>
public sealed class UIRivalLeagueMemberListItem : SceneComponent
{
    RivalLeagueUserInfoViewModel? _user;

    public UILabel _rank = null!, _score = null!;
    public UISprite _flag = null!, ground = null!;
    public UIProfileIcon _profile = null!;
    public UILabelGradient _userName = null!;
    public UILeagueTopInfo _leagueTopInfo = null!;

    /// <summary>How he moved since the player looked last.</summary>
    public UISprite ChangedIcon = null!;
    public UILabel ChangedValue = null!;
    public SceneObject NewValue = null!;

    /// <summary>For those who rise and who fall.</summary>
    public SceneObject[] _gradeStatus = [];
    public SceneObject _isMine = null!;

    public void Set(RivalLeagueUserInfoViewModel vm)
    {
        _user = vm;
        _rank.text = $"{vm.Rank}";
        _score.text = vm.Score.ToString("N0", CultureInfo.CurrentCulture);
        _flag.SetFlagImage(vm.NationId);
        _profile.Set(vm.ProfileImageURL, vm.MemberIndex, vm.FrameID);
        _userName.text = vm.UserName;
        _userName.ApplyNickNameStyle(vm.NickID);
        _leagueTopInfo.Set(vm.MemberIndex);
        SetGradeInfo(vm.Score, vm.Rank);
        _isMine.active = vm.IsMine;
        ShowFluctuation(vm.RankOld - vm.Rank, isNew: vm.RankOld < 1);
    }

    public void OnClick()
    {
        if (_user is { IsMine: false } user)
            UIPanelManager.ShowProfilePanel(user.MemberIndex);
    }

    void SetGradeInfo(long score, int rank)
    {
        var status = CheckGradeStatus(score, rank, RivalLeagueManager.Instance.INFO.MyRivalLeagueGrade);
        for (var i = 0; i < _gradeStatus.Length; i++)
            _gradeStatus[i].active = i == (int)status;
    }

    /// <summary>Several places at once show another arrow.</summary>
    void ShowFluctuation(int rise, bool isNew)
    {
        NewValue.active = isNew;
        ChangedIcon.sceneObject.active = ChangedValue.sceneObject.active = !isNew && rise != 0;
        var isFar = Math.Abs(rise) >= (int)ConstantTable.Instance[rise > 0 ? ConstantsType.RivalRankFluctuationSoar : ConstantsType.RivalRankFluctuationSlump];
        ChangedIcon.SetSprite(rise > 0 ? isFar ? "arrow_Soar" : "arrow_Climb" : isFar ? "arrow_Slump" : "arrow_Sink");
        ChangedValue.text = $"{Math.Abs(rise)}";
    }
}

/// <summary>The first three of the group step onto the stage, one after another.</summary>
public sealed class UIRivalGameRankerSwitcher : SceneComponent
{
    const int Places = 3;
    const float MoveInDuration = 0.5f, WaitDuration = 2.5f, MoveOutDuration = 0.2f, Away = -480;

    static readonly string[] animationNames = ["rival_league_leaderboard_pose_01", "rival_league_leaderboard_pose_02", "rival_league_leaderboard_pose_03"];

    Routine? _direction;

    public SceneObject _transformMain = null!;
    public UILabel _rankGuide = null!;
    public UILabelHelper _rankerNickName = null!;

    public void Initialize()
    {
        Release();
        Place(0);
    }

    public void Play()
    {
        Release();
        var board = RivalLeagueManager.Instance.MyGradeRankerList;
        if (board.Count > 0)
            _direction = StartRoutine(Present([.. board.Take(Places)]));
    }

    public void Release() => StopRoutine(_direction);

    IEnumerator Present(List<RivalLeagueUserInfoViewModel> best)
    {
        for (var i = 0; ; i = (i + 1) % best.Count)
        {
            var (one, place) = (best[i], i);
            BasePlayerData? boxer = null;
            var isHere = false;
            one.GetCharacterData(data => (boxer, isHere) = (data, true));
            while (!isHere)
                yield return null;

            _rankGuide.SetTextWithId("Scene_RivalLeagueMemberList_RivalGroupRanker_" + $"Rank{place + 1}Guide");
            _rankerNickName.DoRefresh([one.UserName]);
            RivalLeagueCommonSceneController.Call(eRivalGameModeType.MemberListMode, animationNames[place], boxer);
            for (var time = 0f; time < MoveInDuration; time += Clock.delta)
            {
                Place(time / MoveInDuration);
                yield return null;
            }
            Place(1);
            yield return new WaitFor.Seconds(WaitDuration);
            for (var time = 0f; time < MoveOutDuration; time += Clock.delta)
            {
                Place(1 - time / MoveOutDuration);
                yield return null;
            }
            Place(0);
        }
    }

    /// <param name="share">0 is out of sight, 1 at its place.</param>
    void Place(float share) => _transformMain.transform.localPosition = new(Away * (1 - share), _transformMain.transform.localPosition.Y, 0);
}
