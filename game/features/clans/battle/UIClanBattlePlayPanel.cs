namespace Game.Features.Clans.Battle;

/// <summary>A battle that waits or runs: both clans with the wounds of their boxers, the points, and the attacks that the player has left.</summary>
public sealed class UIClanBattlePlayPanel : UIPanelActivity
{
    /// <summary>Seconds after which the panel looks what the others have done.</summary>
    const int Patience = 8;

    Routine? _watch;
    List<ClanMatchVersusMember> _own = [], _opponents = [];

    public UIClanBattlePlayClanInfo _myClanInfo = null!, _opponentClanInfo = null!;
    public UIRecyclingScrollView _scrollViewMyClan = null!, _scrollViewOpponentClan = null!;
    public UILabelHelper state = null!, about = null!, attacks = null!;
    public UIRemainTime _stateRemainTime = null!;

    /// <summary>One for each attack that the player has left.</summary>
    public SceneObject[] _remainMyAttackCountMarks = [];
    public UICustomButton Action = null!;

    static ClanManager Clans => ClanManager.instance;

    /// <summary>Whoever still has somebody standing, the most wounded first.</summary>
    ClanMatchVersusMember? Best => _opponents.Where(fighter => fighter.GetLoseCount() < ClanMatchVersusMember.clan_match_max_count)
        .OrderByDescending(fighter => fighter.GetLoseCount()).ThenBy(fighter => Enumerable.Range(0, ClanMatchVersusMember.clan_match_max_count).Sum(slot => fighter.Defender(slot).Health))
        .FirstOrDefault();

    public override void OnEnter()
    {
        base.OnEnter();
        _stateRemainTime.Finished += Look;
        Refresh();
        Look();
        _watch = StartRoutine(Watch());
    }

    public override void OnExit()
    {
        _stateRemainTime.Finished -= Look;
        _stateRemainTime.Reset();
        StopRoutine(_watch);
        base.OnExit();
    }

    public void OnClickAttack()
    {
        if (Best is { } best)
            OnClickFighter(best);
    }

    public void OnClickHelp() => UIPopupUtil.ShowPopup(UIClanBattleHelpPopup.PREFAB_NAME);

    public void OnClickInfo() => UIPopupUtil.ShowPopup(UIClanBattleRecordPopup.PREFAB_NAME, new() { { UIClanBattleRecordPopup.CURRENT_CLAN_BATTLE_RECORD, true } });

    public override void Refresh()
    {
        if (Clans.ClanBattleVersusTotalInfo is not { versus_info: { } battle } all)
            return;

        _own = [.. all.member_list.Where(fighter => Clans.isMyClan(fighter.ClanIdx)).OrderBy(fighter => fighter.Battle_Number)];
        _opponents = [.. all.member_list.Where(fighter => !Clans.isMyClan(fighter.ClanIdx)).OrderBy(fighter => fighter.Battle_Number)];
        _myClanInfo.SetValue(battle, _own, isFirst: Clans.isMyClan(battle.clan_idx_1));
        _opponentClanInfo.SetValue(battle, _opponents, isFirst: !Clans.isMyClan(battle.clan_idx_1));
        Fill(_scrollViewMyClan, _own);
        Fill(_scrollViewOpponentClan, _opponents);

        var (isRunning, isEnding) = (CommonUtil.IsExpired(battle.waiting_end_date), CommonUtil.IsExpired(battle.matching_end_date));
        var left = Clans.MyRemainAttackCount;
        state.SetTextWithId(!isRunning ? "Clan_Battle_Waiting_Title" : isEnding ? "Clan_Battle_Ending_Title" : "Clan_Battle_Running_Title");
        about.SetTextWithId(!isRunning ? "Clan_Battle_Waiting_Desc" : isEnding ? "Clan_Battle_Ending_Desc" : Clans.MyFighter == null ? "Clan_Battle_Watching"
            : left > 0 ? "Clan_Battle_Running_Desc" : "Clan_Battle_Done_Desc");
        _stateRemainTime.sceneObject.active = !isEnding;
        _stateRemainTime.Set(isRunning ? battle.matching_end_date : battle.waiting_end_date);
        attacks.sceneObject.active = Clans.MyFighter != null;
        attacks.DoRefresh([left]);
        for (var n = 0; n < _remainMyAttackCountMarks.Length; n++)
            _remainMyAttackCountMarks[n].active = n < left;
        Action.isEnabled = isRunning && !isEnding && left > 0 && Best != null;
    }

    void Fill(UIRecyclingScrollView list, List<ClanMatchVersusMember> fighters) => list.Initialization(fighters.Count, (entry, index) =>
    {
        if (index < fighters.Count)
            entry.GetComponent<UIClanBattlePlayMemberInfo>()?.SetInfo(fighters[index], OnClickFighter);
    });

    void OnClickFighter(ClanMatchVersusMember fighter) =>
        UIClanBattleDefenceInfoPanel.Open(fighter.MemberIdx, (Clans.isMyClan(fighter.ClanIdx) ? _own : _opponents).ConvertAll(one => one.MemberIdx));

    /// <summary>Once the battle is over, the clan has none any more.</summary>
    void Look() => Clans.GetMyClanInfo(Clans.ClanIdx, _ =>
    {
        if (isGone || !sceneObject.isShown)
            return;
        if (Clans.HasOpponent)
            Clans.SendClanBattlePlayingInfo(Refresh);
        else
            GameManager.ForceBack(GameSceneType.ClanBattleMain, GameSceneType.ClanHub);
    }, isJustCheck: false);

    IEnumerator Watch()
    {
        while (true)
        {
            yield return new WaitFor.RealSeconds(Patience);
            Look();
        }
    }
}

/// <summary>One of the two clans.</summary>
public sealed class UIClanBattlePlayClanInfo : SceneComponent
{
    public UILabel _clanName = null!, _clanBattlePointTotal = null!;
    public UILabelHelper _remainAttackCount = null!;
    public UIResourceTexture _clanMark = null!;

    public void SetValue(ClanMatchVersusInfo battle, List<ClanMatchVersusMember> fighters, bool isFirst) => SetValue(isFirst ? battle.clan_Name_1 : battle.clan_Name_2,
        isFirst ? battle.clan_SymbolMarkId_1 : battle.clan_SymbolMarkId_2, isFirst ? battle.clan_star_1 : battle.clan_star_2, fighters.Sum(fighter => fighter.GetAttackChanceCount()));

    public void SetValue(string clan, string mark, int points, int attacks)
    {
        (_clanName.text, _clanMark.textureAssetPath, _clanBattlePointTotal.text) = (clan, ClanManager.ClanMarkPath + mark, $"{points}");
        _remainAttackCount.DoRefresh([attacks]);
    }
}

/// <summary>A fighter, with the health of his three boxers.</summary>
public sealed class UIClanBattlePlayMemberInfo : SceneComponent
{
    ClanMatchVersusMember? _fighter;
    Action<ClanMatchVersusMember>? _onClick;

    public UILabel _number = null!, _memberName = null!;
    public UISprite _leagueIcon = null!, _vehicleIcon = null!;

    /// <summary>Of each boxer.</summary>
    public ProgressBar[] health = [];

    /// <summary>Somebody is at one of them right now.</summary>
    public SceneObject _inGameRoot = null!, own = null!, _koRoot = null!;

    public void SetInfo(ClanMatchVersusMember fighter, Action<ClanMatchVersusMember> onClick)
    {
        (_fighter, _onClick, sceneObject.name) = (fighter, onClick, $"{fighter.Battle_Number}");
        (_number.text, _memberName.text) = ($"{fighter.Battle_Number}", fighter.name);
        _leagueIcon.SetSprite(TierTable.Instance.GetTierData(Math.Max(1, fighter.Tier))?.TierImage);
        _vehicleIcon.SetSprite(ClanVehicles.Find(fighter.Vehicle_id)?.Icon);
        var defenders = Enumerable.Range(0, ClanMatchVersusMember.clan_match_max_count).Select(fighter.Defender).ToList();
        foreach (var (bar, defender) in health.Zip(defenders))
            bar.value = defender.LoseRound > 0 ? 0 : defender.Health / 100f;
        _inGameRoot.active = defenders.Exists(defender => !CommonUtil.IsExpired(defender.PlaysUntil));
        _koRoot.active = fighter.GetLoseCount() == defenders.Count;
        own.active = ClanManager.instance.isMe(fighter.MemberIdx);
    }

    public void OnClickClanBattleMember()
    {
        if (_fighter != null)
            _onClick?.Invoke(_fighter);
    }
}
