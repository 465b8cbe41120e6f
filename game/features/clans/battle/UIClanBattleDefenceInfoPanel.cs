namespace Game.Features.Clans.Battle;

/// <summary>The three boxers with whom a fighter defends. Whoever attacks begins here.</summary>
public sealed class UIClanBattleDefenceInfoPanel : UIPanelActivity
{
    static readonly IntentKey<long> INTENT_CUR_INDEX = new("CurMemberIndex");
    static readonly IntentKey<List<long>> INTENT_INDEX_LIST = new("MemberList");

    List<long> _members = [];
    long _current;
    int _slot;
    MatchUserProfileHub?[] _boxers = [];

    public UIClanBattleDefenceInfoTarget[] _targets = [];
    public UIProfileIcon _userPicture = null!;
    public UILabelHelper _battleNumber = null!, worth = null!, _remainAttackCount = null!;
    public UILabel _name = null!, who = null!, record = null!;
    public UISprite _leagueIcon = null!, _nationFlag = null!;

    /// <summary>Only where there is somebody to attack.</summary>
    public SceneObject _selectOpponent = null!;
    public UICustomButton Action = null!;

    static ClanManager Clans => ClanManager.instance;

    ClanMatchVersusMember? Fighter => Clans.HasOpponent ? Clans.FindFighter(_current) : null;

    bool IsOpponent => Fighter is { } fighter && !Clans.isMyClan(fighter.ClanIdx);

    /// <param name="members">Through whom the arrows lead.</param>
    public static void Open(long member, List<long> members) => GameManager.Goto(GameSceneType.ClanBattleDefenceInfo, new() { { INTENT_CUR_INDEX, member }, { INTENT_INDEX_LIST, members } });

    public override void HandleContext(Intent it)
    {
        if (it.Contains(INTENT_CUR_INDEX))
            (_current, _members) = (it.Get(INTENT_CUR_INDEX), it.Get(INTENT_INDEX_LIST) ?? []);
    }

    public override IBackup Backup() => new BackUpData(_current, _members);

    public override void Restore(IBackup? backup)
    {
        if (backup is not BackUpData data)
            return;
        (_current, _members) = (data.Member, data.Members);
        SetMemberInfo();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        for (var n = 0; n < _targets.Length; n++)
        {
            var slot = n;
            _targets[n].Init(() => Select(slot));
        }
        SetMemberInfo();
    }

    public void OnClickNextGroup() => Step(1);

    public void OnClickPrevGroup() => Step(_members.Count - 1);

    public void OnClickUserPicture()
    {
        if (IsOpponent)
            "Toast_ClanBattleDefenceInfo_Button_Profile_Enemy_NoAccess".ShowToast();
        else
            UIPanelManager.ShowProfilePanel(_current);
    }

    /// <summary>Each of the player's boxers attacks once.</summary>
    public void OnClickFight()
    {
        if (_boxers.ElementAtOrDefault(_slot) is { } opponent && Fighter is { } fighter)
            UICharacterSelectPopup.Choose(MatchType.CLANBATTLE, static id => Clans.MyFighter?.AttackedWith.Contains(id) == false ? 1 : 0, "Clan_Battle_BoxerUsed",
                id => Clans.SendClanBattleStart(id, fighter, _slot, opponent, ClanBattleFightMode.Open));
    }

    void Step(int by)
    {
        if (_members.Count == 0)
            return;
        _current = _members[(_members.IndexOf(_current) + by) % _members.Count];
        SetMemberInfo();
    }

    void SetMemberInfo()
    {
        _boxers = [];
        ShowHead(null);
        Array.ForEach(_targets, target => target.sceneObject.active = false);
        var member = _current;
        ClanManager.SendClanBattleMatchingPresetInfo(Fighter?.ClanIdx ?? Clans.ClanIdx, member, boxers =>
        {
            if (isGone || !sceneObject.isShown || member != _current)
                return;
            _boxers = boxers;
            ShowHead(boxers.OfType<MatchUserProfileHub>().FirstOrDefault());
            for (var n = 0; n < _targets.Length; n++)
                _targets[n].SetValue(boxers[n], Fighter?.Defender(n), IsOpponent && Fighter!.Defender(n).IsHidden(n));
            Select(Math.Max(0, Array.FindIndex(_targets, target => target.IsStanding)));
        });
    }

    void ShowHead(MatchUserProfileHub? profile)
    {
        _name.text = Fighter?.name ?? profile?.UserName ?? Clans.GetClanMemberName(_current);
        _battleNumber.sceneObject.active = Fighter != null;
        _battleNumber.DoRefresh([Fighter?.Battle_Number]);
        _leagueIcon.SetSprite(TierTable.Instance.GetMyTierData((int)(profile?.SCORE ?? 0))?.TierImage);
        _nationFlag.SetFlagImage(profile?.Country);
        _userPicture.Set(profile?.ProfileImgUrl, _current, profile?.FrameID ?? 0);
    }

    void Select(int slot)
    {
        _slot = slot;
        for (var n = 0; n < _targets.Length; n++)
            _targets[n].Select(n == slot);
        var defender = Fighter?.Defender(slot);
        who.text = _targets[slot].Title;
        record.text = defender is { } one ? UIClanBattleDefenceInfoTarget.RecordOf(one) : "";
        _selectOpponent.active = IsOpponent && Clans.MyFighter != null;
        worth.DoRefresh([ConstantTable.Instance[ConstantsType.ClanBattleWinPoint_1R], ConstantTable.Instance[ConstantsType.ClanBattleWinPoint_2R],
            ConstantTable.Instance[ConstantsType.ClanBattleWinPoint_3R]]);
        _remainAttackCount.DoRefresh([Clans.MyRemainAttackCount, ClanMatchVersusMember.clan_match_max_count]);
        var whyNot = Clans.ClanBattleMatchState != ClanMatchState.MATCHING ? "Toast_ClanBattleDefenceInfo_Button_SelectCharacter_Inactivated"
            : Clans.MyRemainAttackCount == 0 ? "Toast_ClanBattleDefenceInfo_Button_InActivated_NotEnoughtAttackChance"
            : defender is { LoseRound: > 0 } ? "Toast_ClanBattleDefenceInfo_Button_InActivated_AlreadyLose"
            : defender is { } busy && !CommonUtil.IsExpired(busy.PlaysUntil) ? "Toast_ClanBattleDefenceInfo_Button_InActivated_InPlay" : "";
        Action.SetDisableToastStringID(whyNot);
        Action.isEnabled = whyNot.Length == 0;
    }

    sealed record BackUpData(long Member, List<long> Members) : IBackup;
}

/// <summary>One of the three: who he is, what he wears, and how he stands in the battle.</summary>
public sealed class UIClanBattleDefenceInfoTarget : SceneComponent
{
    Action? _onSelect;

    public UISprite portrait = null!;
    public UILabel _normalCharacterName = null!, _normalHPPercent = null!;
    public ProgressBar _normalHPSlider = null!;
    public UIEquipmentAndSkillView _normalEquipView = null!;

    /// <summary>Nobody stands there; he is hidden; he fell; somebody is at him; the player looks at him.</summary>
    public SceneObject _unSet = null!, _blind = null!, _overlayKo = null!, _overlayInGame = null!, _overlaySelect = null!;

    [Runtime] public bool IsStanding { get; private set; }

    [Runtime] public string Title { get; private set; } = "";

    public void Init(Action onSelect) => _onSelect = onSelect;

    /// <param name="defender">None while no battle runs.</param>
    public void SetValue(MatchUserProfileHub? profile, ClanDefender? defender, bool isHidden)
    {
        var data = profile == null ? null : new BasePlayerDataBuilder(profile).Build();
        var isShown = data != null && !isHidden;
        sceneObject.active = true;
        (_unSet.active, _blind.active, _normalEquipView.sceneObject.active) = (data == null, isHidden, isShown);
        Title = isHidden ? StringTable.Instance.GetItem("Clan_Battle_Hidden") : data == null ? "" : StringTable.Instance.GetItem($"Common_FACE_Name_{data.MainCharacterID}");
        _normalCharacterName.text = Title;
        if (isShown)
            portrait.SetPortrait(data);
        else
            portrait.SetPortrait(0);
        _normalEquipView.Init(isShown ? data!.MainCharacterData : null);

        var health = defender is { LoseRound: > 0 } ? 0 : defender?.Health ?? 100;
        (_normalHPSlider.value, _normalHPPercent.text) = (health / 100f, $"{health} %");
        (_normalHPSlider.sceneObject.active, _normalHPPercent.sceneObject.active) = (data != null, data != null);
        IsStanding = data != null && health > 0;
        _overlayKo.active = defender is { LoseRound: > 0 };
        _overlayInGame.active = defender is { } one && !CommonUtil.IsExpired(one.PlaysUntil);
    }

    public void Select(bool isChosen) => _overlaySelect.active = isChosen;

    public void OnClickSelect() => _onSelect?.Invoke();

    /// <summary>What happened to him in the battle.</summary>
    public static string RecordOf(ClanDefender defender) => string.Join('\n', new[]
    {
        defender.LoseRound > 0 ? StringTable.Instance.Format("Clan_Battle_BeatenBy", defender.BeatenBy, Math.Min(3, defender.LoseRound)) : null,
        defender.Held > 0 ? StringTable.Instance.Format("Clan_Battle_Held", defender.Held) : null,
        defender.SeenBy.Length > 0 ? StringTable.Instance.Format("Clan_Battle_SeenBy", defender.SeenBy) : null,
        defender.Attacks == 0 ? StringTable.Instance.GetItem("Clan_Battle_Fresh") : null,
    }.OfType<string>());
}
