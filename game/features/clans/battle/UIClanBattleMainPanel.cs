namespace Game.Features.Clans.Battle;

/// <summary>Between two battles of the clan: with whom the player goes into the next one, who else is ready, and the way into it.</summary>
public sealed class UIClanBattleMainPanel : UIPanelActivity
{
    /// <summary>Seconds after which the panel looks whether another clan was found.</summary>
    const int Patience = 10;

    List<ClanMemberInfo> _clanMemberInfoList = [];
    Routine? _watch;

    public UIClanBattleIcon _vehicleIcon = null!;

    /// <summary>In their order: the first one shows himself to the other clan.</summary>
    public UIClanBattleIcon[] _characterIconList = [];
    public UIRecyclingScrollView members = null!;
    public UILabelHelper ready = null!, title = null!, about = null!;
    public UIResourceTexture _clanMark = null!;

    /// <summary>Until a clan that called a battle off may call the next one, and until the season ends.</summary>
    public UIRemainTime penalty = null!, season = null!;
    public UICustomButton Action = null!;
    public SceneObject _clanBattleCancleButton = null!;

    static ClanManager Clans => ClanManager.instance;

    static bool Leads => Clans.IsClanMaster || Clans.IsViceMaster;

    public override void OnEnter()
    {
        base.OnEnter();
        Refresh();
        Clans.SendMyClanBattlePresetInfo(Look);
        Clans.SendClanMatchReward();
        _watch = StartRoutine(Watch());
    }

    public override void OnExit()
    {
        StopRoutine(_watch);
        base.OnExit();
    }

    public void OnClickClanBattleSetMyPresetVehicle()
    {
        if (CanChange())
            UIPopupUtil.ShowPopup(UIClanBattleSelectVehiclePopup.PREFAB_NAME, new() { { UIPopupActivity.ON_OK, (OnClickAction)Look } });
    }

    public void OnClickFirst() => Choose(1);

    public void OnClickSecond() => Choose(2);

    public void OnClickThird() => Choose(3);

    public void OnClickClanBattleMatching()
    {
        if (_clanMemberInfoList.Count(member => member.vehicle_id > 0) < UIClanBattleSendEntryPopup.Small)
            "Toast_ClanBattleMain__SendEntryButton_NotEnoughtMemberDefenseSetting".ShowToast();
        else
            UIPopupUtil.ShowPopup(UIClanBattleSendEntryPopup.NAME, new() { { UIPopupActivity.ON_OK, (OnClickAction)Look } });
    }

    public void OnClickClanBattleMatchCancel() => UIPopupUtil.ShowPopup(UIClanBattlePenaltyPopup.PREFAB_NAME, new() { { UIPopupActivity.ON_OK, (OnClickAction)Refresh } });

    public void OnClickHelp() => UIPopupUtil.ShowPopup(UIClanBattleHelpPopup.PREFAB_NAME);

    public override void Refresh()
    {
        if (isGone || !sceneObject.isShown || Clans.clanInfo is not { } clan)
            return;

        ShowPreset();
        var isQueued = !Clans.IsAbleMatchingStart;
        _clanMemberInfoList = [.. Clans.clanMemberList.OrderByDescending(member => isQueued && member.match_join).ThenByDescending(member => member.vehicle_id > 0)
            .ThenByDescending(member => member.SCORE)];
        ready.DoRefresh([_clanMemberInfoList.Count(member => member.vehicle_id > 0), _clanMemberInfoList.Count]);
        members.Initialization(_clanMemberInfoList.Count, (entry, index) =>
        {
            if (index < _clanMemberInfoList.Count)
                entry.GetComponent<UIClanBattleMainMemberInfo>()?.SetInfo(_clanMemberInfoList[index], OnClickMember);
        });

        var isPaused = !CommonUtil.IsExpired(clan.Cancel_End_Date);
        var state = isQueued ? "Queue" : isPaused ? "Paused" : Clans.ClanBattlePresetInfo is { IsWhole: false } ? "NotReady" : Leads ? "Lead" : "Follow";
        title.SetTextWithId($"Clan_Battle_{state}_Title");
        about.SetTextWithId($"Clan_Battle_{state}_Desc", [Clans.GetClanMemberName(Clans.MasterIdx)]);
        _clanMark.textureAssetPath = ClanManager.ClanMarkPath + clan.SymbolMarkId;
        penalty.sceneObject.active = isPaused;
        penalty.Set(clan.Cancel_End_Date);
        season.Set(Clans.ClanBattleSeasonEndDate);
        Action.sceneObject.active = !isQueued && !isPaused && Leads;
        _clanBattleCancleButton.active = isQueued && Leads;
    }

    /// <summary>With the last boxer who was missing, a master of the gym may have called for a battle at once.</summary>
    void Look() => Clans.RefreshClanBattleInfo(Refresh);

    void ShowPreset()
    {
        var preset = Clans.ClanBattlePresetInfo;
        _vehicleIcon.SetIcon(ClanVehicles.Find(preset?.vehicle_id ?? 0)?.Icon, Clans.IsAbleChangeDefenceCharacterPreset);
        for (var slot = 0; slot < _characterIconList.Length; slot++)
            _characterIconList[slot].SetIcon(CharacterTable.Instance.GetSelectableCommonData(preset?[slot + 1] ?? 0)?.IconName, Clans.IsAbleChangeDefenceCharacterPreset);
    }

    /// <summary>Whoever is in line for a battle stays as he is.</summary>
    static bool CanChange()
    {
        if (!Clans.IsAbleChangeDefenceCharacterPreset)
            "Clan_Battle_Preset_Fixed".ShowToast();
        return Clans.IsAbleChangeDefenceCharacterPreset;
    }

    void Choose(int slot)
    {
        if (CanChange())
            UICharacterSelectPopup.Choose(MatchType.CLANBATTLE, static _ => 1, "", id => Clans.SendMyClanBattlePresetCharacterID(slot, id, Look));
    }

    void OnClickMember(ClanMemberInfo member) => UIClanBattleDefenceInfoPanel.Open(member.MemberIdx, _clanMemberInfoList.FindAll(one => one.vehicle_id > 0).ConvertAll(one => one.MemberIdx));

    /// <summary>Once the clans have met, the battle has a screen of its own.</summary>
    IEnumerator Watch()
    {
        for (var second = 1; ; second++)
        {
            yield return new WaitFor.RealSeconds(1);
            if (Clans.HasOpponent)
                Clans.SendClanBattlePlayingInfo(static () => GameManager.ForceBack(GameSceneType.ClanBattlePlay, GameSceneType.ClanHub));
            else if (second % Patience == 0 && Clans.ClanBattleMatchState == ClanMatchState.QUEUE)
                Look();
        }
    }
}

/// <summary>A place of the player's preset, with a button to change it.</summary>
public sealed class UIClanBattleIcon : SceneComponent
{
    public UISprite _icon = null!;
    public SceneObject _unSetObject = null!, _changeButton = null!;

    /// <param name="spriteName">None while nothing stands there.</param>
    public void SetIcon(string? spriteName, bool canChange)
    {
        (_icon.sceneObject.active, _unSetObject.active, _changeButton.active) = (spriteName != null, spriteName == null, canChange);
        _icon.SetSprite(spriteName);
    }
}

/// <summary>A member, and whether he is ready for a battle.</summary>
public sealed class UIClanBattleMainMemberInfo : SceneComponent
{
    ClanMemberInfo? _member;
    Action<ClanMemberInfo>? _onClick;

    public UISprite _leagueIcon = null!, _vehicleIcon = null!;
    public UILabelGradient _memberName = null!;
    public UILabel points = null!;
    public SceneObject _vehicleUnSetRoot = null!, _selectRoot = null!, own = null!;

    public void SetInfo(ClanMemberInfo member, Action<ClanMemberInfo> onClick)
    {
        (_member, _onClick) = (member, onClick);
        _leagueIcon.SetSprite(TierTable.Instance.GetMyTierData((int)member.SCORE)?.TierImage);
        _memberName.text = member.Name;
        _memberName.ApplyNickNameStyle(member.Nick_ID);
        points.text = $"{member.SCORE:N0}";
        var vehicle = ClanVehicles.Find(member.vehicle_id);
        _vehicleIcon.SetSprite(vehicle?.Icon);
        (_vehicleIcon.sceneObject.active, _vehicleUnSetRoot.active, _selectRoot.active, own.active) =
            (vehicle != null, vehicle == null, member.match_join && !ClanManager.instance.IsAbleMatchingStart, ClanManager.instance.isMe(member.MemberIdx));
    }

    public void OnClick()
    {
        if (_member is { vehicle_id: > 0 })
            _onClick?.Invoke(_member);
    }
}
