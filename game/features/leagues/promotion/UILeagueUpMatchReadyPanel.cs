namespace Game.Features.Leagues.Promotion;

/// <summary>Before a series: the player chooses one of his boxers for each match.</summary>
public sealed class UILeagueUpMatchReadyPanel : UIPanelActivity
{
    int _getScore, SELECTED_CHAR_ID;

    public UILabelHelper _title = null!, _starPoint = null!;
    public RoundData[] _rounds = [];

    /// <summary>The player's boxers, the strongest first.</summary>
    public UIRecyclingScrollView _myCharList = null!;

    /// <summary>Of the boxer who shows, and of whom he would meet.</summary>
    public UILabel _playerPower = null!, _enemyPower = null!, _enemyName = null!;

    /// <summary>What they bring along.</summary>
    public UIEquipmentAndSkillView _playerInfo = null!, _enemyInfo = null!;
    public UICustomButton _btnFight = null!;
    public UIArcadeRewardContainer _rewards = null!;

    /// <summary>Over rewards that the player had before.</summary>
    public SceneObject _acquireds = null!;

    /// <summary>The match whose pairing shows.</summary>
    [Runtime] public int CURRENT_ROUND { get; private set; }

    static LeagueUpManager Series => LeagueUpManager.Instance;

    static List<int> Boxers => [.. (AccountDataManager.UserData?.CharacterIDList ?? []).OrderByDescending(PowerOf)];

    public override void HandleContext(Intent it) => _getScore = it.Get(LeagueUpManager.INTENT_KEY_GET_SCORE);

    public override void OnEnter()
    {
        base.OnEnter();
        if (Series.series is not { } row)
            return;

        _title.DoRefresh([row.MatchCnt, row.RequiredWinCnt]);
        _starPoint.DoRefresh([_getScore]);
        _rewards.Set(Series.SuccessRewardList);
        _acquireds.active = Series.IsRewarded;
        OnClick_Round(Series.FindOpenRound() is > 0 and var open ? open : Series.Round);
    }

    public void OnClick_Round(int round)
    {
        CURRENT_ROUND = round;
        if (Series.OpponentOf(round) is { } opponent && GameManager.enemy is { } model)
        {
            new CharacterApplyDataBuilder().SetPlayerData(opponent, 0).Build(model);
            _enemyPower.text = $"{UIStatsPopup.GetUITotalValue(opponent.StatSystem, opponent.MainCharacterID):N0}";
            _enemyName.text = opponent.Name;
            _enemyInfo.Init(opponent.MainCharacterData);
        }

        var chosen = Series.BoxerOf(round);
        SetPlayer(chosen > 0 ? chosen : Boxers.FirstOrDefault(id => !Series.PlayerCharIdList.Contains(id)));
    }

    /// <summary>He fights the match that shows. The next one without a boxer comes.</summary>
    public void OnEvent_SelectCharacter(int boxerId)
    {
        Series.Choose(CURRENT_ROUND, boxerId);
        if (Series.FindOpenRound() is > 0 and var open)
            OnClick_Round(open);
        else
            SetPlayer(boxerId);
    }

    public void OnClick_Fight() => GameManager.GetGameMode<LeagueUpMatchReadyMode>()?.OnFight();

    /// <summary>He fights with what another boxer wears, and the other one with his.</summary>
    public void OnClick_CharGearChange() => UIGearChangePopup.Show(SELECTED_CHAR_ID, () => SetPlayer(SELECTED_CHAR_ID), hideCharSelect: true);

    public void OnClick_Detail()
    {
        if (Series.OpponentOf(CURRENT_ROUND) is { } opponent)
            UIPopupUtil.ShowPopup("StatsPopup", new()
            {
                { UIStatsPopup.BOXERSTAT_DATA, opponent.StatSystem }, { UIStatsPopup.CHARACTER_ID, opponent.MainCharacterID }, { UIStatsPopup.CHARACTER_NAME, opponent.Name },
            });
    }

    public void OnClick_Exit() => UILeagueUpMatchQuitGuidePopup.Show();

    static long PowerOf(int boxerId) => AccountDataManager.UserData is { } player ? UIStatsPopup.GetUITotalValue(player.StatSystem, boxerId) : 0;

    void SetPlayer(int boxerId)
    {
        SELECTED_CHAR_ID = boxerId;
        if (boxerId > 0 && AccountDataManager.UserData is { } player && GameManager.player is { } model)
            new CharacterApplyDataBuilder().SetPlayerData(player, boxerId).Build(model);
        _playerPower.text = $"{PowerOf(boxerId):N0}";
        _playerInfo.Init(AccountDataManager.UserData?.GetCharacterData(boxerId));
        _btnFight.isEnabled = Series.FindOpenRound() == 0;
        _btnFight.SetDisableToastStringID("FeedbackToast_LeagueUp_ChooseAll");

        for (var i = 0; i < _rounds.Length; i++)
            _rounds[i].Set(i + 1, CURRENT_ROUND, OnClick_Round);
        var boxers = Boxers;
        _myCharList.Initialization(boxers.Count, (item, index) => item.GetComponent<UILeagueUpMatchReady_ListItem>()?.Set(boxers[index], SELECTED_CHAR_ID, OnEvent_SelectCharacter));
    }
}

/// <summary>One match of the series: who meets whom, and how it ended.</summary>
public sealed class RoundData : SceneComponent
{
    Action? _onClick;

    /// <summary>Its text has a place for the number.</summary>
    public UILabelHelper RoundTexts = null!;
    public UISprite PlayerIcon = null!, EnemyIcon = null!;
    public SceneObject OnObject = null!, fought = null!;

    /// <param name="onClick">None when the matches can't be chosen any more.</param>
    public void Set(int round, int selected, Action<int>? onClick)
    {
        var series = LeagueUpManager.Instance;
        sceneObject.active = series.OpponentOf(round) != null;
        if (series.OpponentOf(round) is not { } opponent)
            return;

        RoundTexts.DoRefresh([round]);
        EnemyIcon.SetPortrait(opponent);
        var boxer = CharacterTable.Instance.GetSelectableCommonData(series.BoxerOf(round));
        PlayerIcon.SetSprite(boxer?.IconName ?? "plus");
        OnObject.active = round == selected;
        fought.active = round < series.Round;
        _onClick = () => onClick?.Invoke(round);
    }

    public void OnClick() => _onClick?.Invoke();
}

/// <summary>A boxer of the player, with the match for which he is chosen.</summary>
public sealed class UILeagueUpMatchReady_ListItem : SceneComponent
{
    Action? _onClick;

    public UISprite _icon = null!;
    public SceneObject _roundObject = null!, _selectObject = null!;
    public UILabel _roundText = null!;

    public void Set(int boxerId, int selected, Action<int> onClick)
    {
        sceneObject.name = $"{boxerId}";
        _icon.SetSprite(CharacterTable.Instance.GetSelectableCommonData(boxerId)?.IconName);
        var match = Array.IndexOf(LeagueUpManager.Instance.PlayerCharIdList, boxerId) + 1;
        _roundObject.active = match > 0;
        _roundText.text = $"{match}";
        _selectObject.active = boxerId == selected;
        _onClick = () => onClick(boxerId);
    }

    public void OnClick_Select() => _onClick?.Invoke();
}
