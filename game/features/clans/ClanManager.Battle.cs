using static Rules.Wire.ExceptionCodes;

namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    /// <summary>With whom the player goes into battles; none before the server told.</summary>
    public ClanMatchPresetInfo? ClanBattlePresetInfo { get; private set; }

    /// <summary>Who has been entered into the next battle.</summary>
    public List<ClanMatchQueueMember> ClanBattleMatchQueueMemberList { get; private set; } = [];

    /// <summary>The battle that runs, or the last one that did.</summary>
    public ClanMatchVersusTotalInfo? ClanBattleVersusTotalInfo { get; private set; }

    public bool IsAbleChangeDefenceCharacterPreset => ClanBattleMatchState == ClanMatchState.NORMAL;

    public bool IsAbleMatchingStart => ClanBattleMatchState == ClanMatchState.NORMAL;

    /// <summary>The clans have met: they wait for the bell, or fight.</summary>
    public bool HasOpponent => ClanBattleMatchState is ClanMatchState.WAITING or ClanMatchState.MATCHING;

    /// <summary>Attacks still count.</summary>
    public bool IsClanBattlePlaying => ClanBattleVersusTotalInfo?.versus_info is { } battle && !CommonUtil.IsExpired(battle.matching_end_date);

    /// <summary>The player as he fights in the battle; none for one who only watches.</summary>
    public ClanMatchVersusMember? MyFighter => FindFighter(OwnMember);

    public int MyRemainAttackCount => MyFighter?.GetAttackChanceCount() ?? 0;

    public TimeSpan ClanBattleMatchRemainTime => ClanBattleMatchState == ClanMatchState.MATCHING && IsClanBattlePlaying
        ? CommonUtil.GetRemainTime(ClanBattleVersusTotalInfo!.versus_info!.matching_end_date)
        : TimeSpan.Zero;

    public ClanMatchVersusMember? FindFighter(long memberIndex) => ClanBattleVersusTotalInfo?.member_list.Find(fighter => fighter.MemberIdx == memberIndex);

    /// <summary>The place in the line-up; 0 for somebody who does not fight.</summary>
    public int GetBattleNumber(long memberIndex) => FindFighter(memberIndex)?.Battle_Number ?? 0;

    /// <summary>Whether the lobby reminds of the battle.</summary>
    /// <param name="status">1: attacks are left. 2: and the end is near.</param>
    public bool IsAlarmSequenceStatusDataActivated(int status) => DisableObjectManager.instance.IsKeyActive("CLANMATCH_ON") && MyRemainAttackCount > 0 && ClanBattleMatchRemainTime.TotalSeconds >= 1
        && (status == 1 || status == 2 && ClanBattleMatchRemainTime.TotalSeconds <= ConstantTable.Instance[ConstantsType.BattleNearfinishGuideFightClubBattleRemainTime]);

    /// <summary>The way to the battle: to the one that runs, or to the next one.</summary>
    public void EnterBattle() => GetMyClanInfo(OwnClan, result =>
    {
        if (result.isSuccess && HasOpponent)
            SendClanBattlePlayingInfo(static () => GameManager.Goto(GameSceneType.ClanBattlePlay));
        else if (result.isSuccess)
            GameManager.Goto(GameSceneType.ClanBattleMain);
    }, isJustCheck: false);

    // ---- the own three ----

    public void SendMyClanBattlePresetInfo(Action? done) => ClanService.RequestClanPresetData((result, preset) => TakePreset(result, preset, done));

    public void SendMyClanBattlePresetVehicleID(int vehicleid, Action? done) => SendPreset(new() { [0] = vehicleid }, done);

    /// <summary>Two boxers trade their places.</summary>
    /// <param name="slotIndex">From 1.</param>
    public void SendMyClanBattlePresetCharacterID(int slotIndex, int characterID, Action? done)
    {
        var from = FindMyClanBattlePresetSlotIndex(characterID);
        if (from == slotIndex)
            return;

        var changes = new Dictionary<int, int> { [slotIndex] = characterID };
        if (from > 0)
            changes[from] = Math.Max(0, ClanBattlePresetInfo![slotIndex]);
        SendPreset(changes, done);
    }

    /// <summary>From 1; -1 for a boxer who stays at home.</summary>
    public int FindMyClanBattlePresetSlotIndex(int characterID) =>
        Enumerable.Range(1, ClanMatchVersusMember.clan_match_max_count).FirstOrDefault(slot => ClanBattlePresetInfo?[slot] == characterID, -1);

    void SendPreset(Dictionary<int, int> changes, Action? done) => ClanService.RequestClanSetPreset(changes, (result, answer) =>
    {
        if (answer.ContainsKey("CLAN_MEMBER_LIST"))
            TakeMembers(answer!);
        TakePreset(result, answer.ToObject<ClanMatchPresetInfo>("CLAN_CHARATER_PRESET_INFO"), done);
    });

    void TakePreset(QuorinsResult result, ClanMatchPresetInfo? preset, Action? done)
    {
        ClanBattlePresetInfo = preset ?? ClanBattlePresetInfo;
        UIClanNotificationIcon.Refresh();
        if (Passes(result))
            done?.Invoke();
    }

    // ---- the way to a battle ----

    /// <summary>Enters these members. Whoever has most star points is number 1.</summary>
    public void SendRequestClanMatch(IEnumerable<ClanMemberInfo> members, Action? done)
    {
        var line = members.OrderByDescending(member => member.SCORE).ToList();
        ClanService.RequestClanMatch(ClanIdx, line.ConvertAll(member => member.MemberIdx), line.Sum(member => member.TIER_DATA), (result, answer) => TakeQueue(result, answer, done));
    }

    /// <summary>Too late once the clans have met.</summary>
    public void SendRequestClanMatchCancel(Action? done) => ClanService.RequestClanMatchCancel(ClanIdx, (result, clan) =>
    {
        clanInfo = clan ?? clanInfo;
        if ((ExceptionCodes)result.errorCode == CLAN_MATCH_FAIL)
            UIPopupUtil.ShowCommonPopupByStringID("Common_Popup_ClanBattle_AlreadyMatched_Title", "Common_Popup_ClanBattle_AlreadyMatched_Desc", eCommonPopupType.OK, EnterBattle, EnterBattle);
        else if (Passes(result))
            done?.Invoke();
    });

    public void SendClanBattleMatchingMembers(Action? done) => ClanService.RequestClanMatchQueueMemberList((result, answer) => TakeQueue(result, answer, done));

    public void SendGetMyClanMatchState(Action<ClanMatchState> done) => ClanService.RequestGetMyClanMatchState(ClanIdx, (result, state) =>
    {
        if (Passes(result))
            done(state);
    });

    /// <summary>Looks how things stand: the clan, or its battle.</summary>
    /// <param name="done">After a success only.</param>
    public void RefreshClanBattleInfo(Action done)
    {
        if (HasOpponent)
            SendClanBattlePlayingInfo(done);
        else if (IsClanValid)
            GetMyClanInfo(ClanIdx, result =>
            {
                if (result.isSuccess)
                    done();
            }, isJustCheck: false);
    }

    public void SendClanBattlePlayingInfo(Action? done) => ClanService.RequestClanMatchVersusInfo(clanInfo?.Match_idx ?? 0, (result, battle) =>
    {
        ClanBattleVersusTotalInfo = battle ?? ClanBattleVersusTotalInfo;
        UIClanNotificationIcon.Refresh();
        if (Passes(result) && battle != null)
            done?.Invoke();
    });

    void TakeQueue(QuorinsResult result, JsonData? answer, Action? done)
    {
        if (answer != null)
            (clanInfo, ClanBattleMatchQueueMemberList) = (answer.ToObject<ClanInfo>("CLAN_INFO") ?? clanInfo, answer.ToObject<List<ClanMatchQueueMember>>("CLAN_MATCH_QUEUE_MEMBER_LIST") ?? []);
        if (Passes(result))
            done?.Invoke();
    }

    // ---- refusals ----

    /// <summary>Tells the player why the server refused. True after a success.</summary>
    static bool Passes(QuorinsResult result)
    {
        if (result.isSuccess)
            return true;
        if ((ExceptionCodes)result.errorCode == CLAN_MATCH_FAIL_PLAYING)
            ShowAlreadyPlayingPopup();
        else
            ClanRefusals.Tell(result);
        return false;
    }

    static void ShowAlreadyPlayingPopup() => UIPopupUtil.ShowCommonPopupByStringID("Popup_ClanBattle_AlreadyPlaying_Title", "Popup_ClanBattle_AlreadyPlaying_Desc", eCommonPopupType.OK,
        ReturnToBattle, ReturnToBattle, textYesID: "Popup_ClanBattle_AlreadyPlaying_Button_Confirm");

    /// <summary>Too late: nothing counts any more.</summary>
    public void ShowBattleDayOverPopup() => UIPopupUtil.ShowCommonPopupByStringID("Popup_ClanBattle_InGame_BattleDayOver_Title", "Popup_ClanBattle_InGame_BattleDayOver_Desc", eCommonPopupType.OK,
        LeaveBattle, LeaveBattle, textYesID: "Popup_ClanBattle_InGame_BattleDayOver_Button_Confirm");

    static void ReturnToBattle() => GameManager.ForceBack(GameSceneType.ClanBattlePlay, GameSceneType.ClanHub, null);

    void LeaveBattle() => GetMyClanInfo(OwnClan, _ => GameManager.ForceBack(GameSceneType.ClanBattleMain, GameSceneType.ClanHub, null), isJustCheck: false);

    partial void ResetClanBattle() => (ClanBattlePresetInfo, ClanBattleMatchQueueMemberList, ClanBattleVersusTotalInfo) = (null, [], null);

    partial void ResumeClanBattle() => SendClanBattlePlayingInfo(null);

    partial void AddBattle(ref eClanNotificationState waiting)
    {
        if (!GameSceneManager.IsOpen($"{GameSceneType.ClanBattleMain}"))
            return;
        if (ClanBattlePresetInfo is { } preset)
        {
            if (preset.vehicle_id == 0)
                waiting |= eClanNotificationState.MainPanel_Vehicle | eClanNotificationState.HubPanel_LeagueButton;
            for (var slot = 0; slot < ClanMatchVersusMember.clan_match_max_count; slot++)
                if (preset[slot + 1] == 0)
                    waiting |= (eClanNotificationState)((int)eClanNotificationState.MainPanel_Character1 << slot);
        }
        if (myClanMemberInfo is { show_reward: false } || ClanBattleMatchRemainTime > TimeSpan.Zero && MyRemainAttackCount > 0)
            waiting |= eClanNotificationState.HubPanel_LeagueButton;
    }
}
