using static Rules.Wire.ExceptionCodes;

namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    /// <summary>Why nobody can be attacked now: the battle has not begun, the player has done his part, or has none in it.</summary>
    public const string NotYet = "Toast_ClanBattleDefenceInfo_Button_SelectCharacter_Inactivated",
        NoAttackLeft = "Toast_ClanBattleDefenceInfo_Button_InActivated_NotEnoughtAttackChance", Watching = "Clan_Battle_Watching";

    /// <summary>The place in the line-up of somebody who does not fight.</summary>
    const int DEFAULT_BATTLE_NUMBER = 0;

    const string STRING_KEY_ALREADYPLAYING_TITLE = "Popup_ClanBattle_AlreadyPlaying_Title", STRING_KEY_ALREADYPLAYING_DESC = "Popup_ClanBattle_AlreadyPlaying_Desc",
        STRING_KEY_ALREADYPLAYING_BTN_CONFIRM = "Popup_ClanBattle_AlreadyPlaying_Button_Confirm", STRING_KEY_BATTLEDAY_OVER_TITLE = "Popup_ClanBattle_InGame_BattleDayOver_Title",
        STRING_KEY_BATTLEDAY_OVER_DESC = "Popup_ClanBattle_InGame_BattleDayOver_Desc", STRING_KEY_BATTLEDAY_OVER_CONFIRM = "Popup_ClanBattle_InGame_BattleDayOver_Button_Confirm";

    /// <summary>Fighters of the last battle that was told, by member; and those of each clan by their place in its line-up.</summary>
    readonly Dictionary<long, ClanBattlePlayMemberViewModel> ClanBattlePlayMemberViewModelDictionaryByMemberIndex = [];

    /// <summary>Points for a victory in the first, the second and the third round, and for all three.</summary>
    public static object[] PointsOfRounds =>
    [
        ConstantTable.Instance[ConstantsType.ClanBattleWinPoint_1R], ConstantTable.Instance[ConstantsType.ClanBattleWinPoint_2R],
        ConstantTable.Instance[ConstantsType.ClanBattleWinPoint_3R], ConstantTable.Instance[ConstantsType.ClanBattleWinPoint_AllKill],
    ];

    /// <summary>With whom the player goes into battles; none before the server told.</summary>
    public ClanMatchPresetInfo? ClanBattlePresetInfo { get; private set; }

    /// <summary>Who has been entered into the next battle, and who has not.</summary>
    public List<ClanMatchQueueMember> ClanBattleMatchQueueMemberList { get; private set; } = [];

    public List<ClanMemberInfo> ClanBattleNotInvolvedMemberList { get; private set; } = [];

    /// <summary>Members as the way into a battle shows them.</summary>
    public Dictionary<long, ClanBattleMainMemberViewModel> ClanBattleMainMemberViewModelDictionary { get; } = [];

    /// <summary>The battle that runs, or the last one that did.</summary>
    public ClanMatchVersusTotalInfo? ClanBattleVersusTotalInfo { get; private set; }

    public SortedDictionary<int, ClanBattlePlayMemberViewModel> MyClanBattlePlayMemberViewModelDictionaryByBattleNumber { get; } = [];

    public SortedDictionary<int, ClanBattlePlayMemberViewModel> OpponentClanBattlePlayMemberViewModelDictionaryByBattleNumber { get; } = [];

    /// <summary>The clan that the player meets.</summary>
    public ClanBattlePlayClanInfoViewModel? OpponentClanInfoViewModel { get; set; }

    /// <summary>With whom the player has attacked in this battle.</summary>
    public List<int> ClanBattleUsedCharacterList { get; } = [];

    /// <summary>Where the clan stands on its way to a battle.</summary>
    public ClanMatchState ClanBattleMatchState => clanInfo?.ClanMatchState ?? ClanMatchState.NONE;

    public bool IsAbleChangeDefenceCharacterPreset => ClanBattleMatchState == ClanMatchState.NORMAL;

    public bool IsAbleMatchingStart => ClanBattleMatchState == ClanMatchState.NORMAL;

    /// <summary>The clans have met: they wait for the bell, or fight.</summary>
    public bool HasOpponent => ClanBattleMatchState is ClanMatchState.WAITING or ClanMatchState.MATCHING;

    /// <summary>Attacks still count.</summary>
    public bool IsClanBattlePlaying => ClanBattleVersusTotalInfo?.versus_info is { } battle && !CommonUtil.IsExpired(battle.matching_end_date);

    /// <summary>The player as he fights in the battle; none for one who only watches.</summary>
    public ClanBattlePlayMemberViewModel? MyFighter => FindFighter(OwnMember);

    public int MyRemainAttackCount => MyFighter?.clanBattleAttackChanceCount ?? 0;

    public ClanBattlePlayMemberViewModel? FindFighter(long memberIndex) => ClanBattlePlayMemberViewModelDictionaryByMemberIndex.GetValueOrDefault(memberIndex);

    public int GetBattleNumber(long memberIndex) => FindFighter(memberIndex)?.clanBattleNumber ?? DEFAULT_BATTLE_NUMBER;

    /// <summary>Zero while no battle runs.</summary>
    public TimeSpan GetClanBattleMatchRemainTime() => ClanBattleMatchState == ClanMatchState.MATCHING && IsClanBattlePlaying
        ? CommonUtil.GetRemainTime(ClanBattleVersusTotalInfo!.versus_info!.matching_end_date)
        : TimeSpan.Zero;

    /// <summary>Whether the lobby reminds of the battle.</summary>
    /// <param name="status">1: attacks are left. 2: and the end is near.</param>
    public bool IsAlarmSequenceStatusDataActivated(int status)
    {
        var left = GetClanBattleMatchRemainTime().TotalSeconds;
        return DisableObjectManager.instance.IsKeyActive("CLANMATCH_ON") && MyRemainAttackCount > 0 && left >= 1
            && (status == 1 || status == 2 && left <= ConstantTable.Instance[ConstantsType.BattleNearfinishGuideFightClubBattleRemainTime]);
    }

    /// <summary>The way to the battle: to the one that runs, or to the next one.</summary>
    public void EnterBattle() => SendGetMyClanMatchState((result, state) =>
    {
        if (!result.isSuccess)
            return;
        if (state == ClanBattleMatchState)
            RoutingClanBattleMatchState();
        else
            GetMyClanInfo(OwnClan, (end, _, _, _, _, _) =>
            {
                if (end.isSuccess)
                    RoutingClanBattleMatchState();
            }, isJustCheck: false);

        void RoutingClanBattleMatchState()
        {
            if (HasOpponent)
                SendClanBattlePlayingInfo((_, battle) =>
                {
                    if (battle != null)
                        GameManager.Goto(GameSceneType.ClanBattlePlay);
                });
            else
                GameManager.Goto(GameSceneType.ClanBattleMain);
        }
    });

    // ---- the own three ----

    public void SendMyClanBattlePresetInfo(ClanService.OnRequestClanPresetData? callback) => ClanService.RequestClanPresetData((result, preset) =>
    {
        ClanBattlePresetInfo = preset;
        UIClanNotificationIcon.Refresh();
        if (!ClanBattleNetWorkErrorProcess(result))
            callback?.Invoke(result, preset);
    });

    public void SendMyClanBattlePresetVehicleID(int vehicleid, ClanService.OnRequestClanSetPreset? callback) => SendMyClanBattlePresetInfo(vehicleid, null, null, null, callback);

    /// <summary>Two boxers trade their places.</summary>
    /// <param name="slotIndex">From 1.</param>
    public void SendMyClanBattlePresetCharacterID(int slotIndex, int characterID, ClanService.OnRequestClanSetPreset? callback)
    {
        var from = FindMyClanBattlePresetSlotIndex(characterID);
        if (from == slotIndex)
            return;

        var changes = new int?[ClanMatchVersusMember.clan_match_max_count];
        changes[slotIndex - 1] = characterID;
        if (from > 0)
            changes[from - 1] = Math.Max(0, FindMyClanBattlePresetCharacterID(slotIndex));
        SendMyClanBattlePresetInfo(null, changes[0], changes[1], changes[2], callback);
    }

    /// <summary>From 1; -1 for a boxer who stays at home.</summary>
    public int FindMyClanBattlePresetSlotIndex(int characterID) =>
        Enumerable.Range(1, ClanMatchVersusMember.clan_match_max_count).FirstOrDefault(slot => FindMyClanBattlePresetCharacterID(slot) == characterID, -1);

    /// <param name="slotIndex">From 1.</param>
    public int FindMyClanBattlePresetCharacterID(int slotIndex) => ClanBattlePresetInfo?[slotIndex] ?? -1;

    void SendMyClanBattlePresetInfo(int? vehicleid, int? characterID1, int? characterID2, int? characterID3, ClanService.OnRequestClanSetPreset? callback) =>
        ClanService.RequestClanSetPreset((result, preset, members) =>
        {
            ClanBattlePresetInfo = preset ?? ClanBattlePresetInfo;
            if (members != null)
                TakeMembers(members);
            UIClanNotificationIcon.Refresh();
            if (!ClanBattleNetWorkErrorProcess(result))
                callback?.Invoke(result, preset, members);
        }, vehicleid, characterID1, characterID2, characterID3);

    // ---- the way to a battle ----

    public void SendRequestClanMatch(List<long> matchMemberIDList, int matchMemberCount, int tierTotalSum, ClanService.OnRequestClanMatch? callback) =>
        ClanService.RequestClanMatch(ClanIdx, matchMemberIDList, matchMemberCount, tierTotalSum, (result, clan, queue, others) =>
        {
            TakeQueue(result, clan, queue, others);
            if (!ClanBattleNetWorkErrorProcess(result))
                callback?.Invoke(result, clanInfo, ClanBattleMatchQueueMemberList, ClanBattleNotInvolvedMemberList);
        });

    /// <summary>Too late once the clans have met.</summary>
    public void SendRequestClanMatchCancel(ClanService.OnRequestClanMatchCancel callback) => ClanService.RequestClanMatchCancel(ClanIdx, (result, clan) =>
    {
        clanInfo = clan ?? clanInfo;

        // Whoever calls off tells himself that it is too late.
        if (result.Equals(CLAN_MATCH_FAIL) || !ClanBattleNetWorkErrorProcess(result))
            callback(result, clan);
    });

    public void SendClanBattleMatchingMembers(ClanService.OnRequestClanMatchQueueMemberList? callback) => ClanService.RequestClanMatchQueueMemberList((result, clan, queue, others) =>
    {
        TakeQueue(result, clan, queue, others);
        if (!ClanBattleNetWorkErrorProcess(result))
            callback?.Invoke(result, clanInfo, ClanBattleMatchQueueMemberList, ClanBattleNotInvolvedMemberList);
    });

    public void SendGetMyClanMatchState(ClanService.OnRequestGetMyClanMatchState callback) => ClanService.RequestGetMyClanMatchState(ClanIdx, (result, state) =>
    {
        if (!ClanBattleNetWorkErrorProcess(result))
            callback(result, state);
    });

    /// <summary>Looks how things stand: the clan, or its battle.</summary>
    /// <param name="onSuccess">Not called while there is nothing to see.</param>
    public void RefreshClanBattleInfo(Action onSuccess)
    {
        if (HasOpponent)
            SendClanBattlePlayingInfo((_, battle) =>
            {
                if (battle != null)
                    onSuccess();
            });
        else if (IsClanValid)
            GetMyClanInfo(ClanIdx, (result, _, _, _, _, _) =>
            {
                if (result.isSuccess)
                    onSuccess();
            }, isJustCheck: false);
    }

    public void SendClanBattlePlayingInfo(ClanService.OnRequestClanMatchVersusInfo? callback) => ClanService.RequestClanMatchVersusInfo(clanInfo?.Match_idx ?? 0, (result, battle) =>
    {
        if (battle != null)
        {
            ClanBattleVersusTotalInfo = battle;
            ClanBattlePlayMemberViewModelDictionary();
        }
        UIClanNotificationIcon.Refresh();
        if (!ClanBattleNetWorkErrorProcess(result))
            callback?.Invoke(result, battle);
    });

    void TakeQueue(QuorinsResult result, ClanInfo? clan, List<ClanMatchQueueMember>? queue, List<ClanMemberInfo>? others)
    {
        if (!result.isSuccess)
            return;
        (clanInfo, ClanBattleMatchQueueMemberList, ClanBattleNotInvolvedMemberList) = (clan ?? clanInfo, queue ?? [], others ?? []);
        DefenceInfoViewModelDictionary.Clear();
    }

    /// <summary>Sorts the fighters of the battle.</summary>
    void ClanBattlePlayMemberViewModelDictionary()
    {
        ForgetFighters();
        foreach (var member in ClanBattleVersusTotalInfo?.member_list ?? [])
        {
            var fighter = new ClanBattlePlayMemberViewModel(member);
            ClanBattlePlayMemberViewModelDictionaryByMemberIndex[member.MemberIdx] = fighter;
            (fighter.isMyClan ? MyClanBattlePlayMemberViewModelDictionaryByBattleNumber : OpponentClanBattlePlayMemberViewModelDictionaryByBattleNumber)[fighter.clanBattleNumber] = fighter;
            if (fighter.isMe)
                ClanBattleUsedCharacterList.AddRange(member.AttackedWith);
        }
    }

    void ForgetFighters()
    {
        ClanBattlePlayMemberViewModelDictionaryByMemberIndex.Clear();
        MyClanBattlePlayMemberViewModelDictionaryByBattleNumber.Clear();
        OpponentClanBattlePlayMemberViewModelDictionaryByBattleNumber.Clear();
        ClanBattleUsedCharacterList.Clear();
    }

    // ---- vehicles: those of clans, and cars of players ----

    const string RED = "_Red", LOADING = "_loading";

    /// <param name="isOpponent">What his clan has is red.</param>
    public static bool FindClanBattleVehicleIconName(int vehicleID, Action<string> result, bool isOpponent = false) =>
        FindClanBattleVehicle(vehicleID, vehicle => isOpponent ? vehicle.Icon + RED : vehicle.Icon, car => car.Icon, result);

    /// <inheritdoc cref="FindClanBattleVehicleIconName"/>
    public static bool FindClanBattleVehicleNoBackgroundImageName(int vehicleID, Action<string> result, bool isOpponent = false) =>
        FindClanBattleVehicle(vehicleID, vehicle => isOpponent ? vehicle.NoBackGroundImage + RED : vehicle.NoBackGroundImage, car => car.NoBackGroundImage, result);

    /// <summary>The model of an opponent's vehicle; none for an unknown one.</summary>
    public static string? FindClanBattleVehicleModelName(int vehicleID)
    {
        string? model = null;
        FindClanBattleVehicle(vehicleID, vehicle => vehicle.Vehicle_Model + LOADING, car => car.VehicleModel, name => model = name);
        return model;
    }

    static bool FindClanBattleVehicle(int vehicleID, Func<ClanVehicle, string> ofClan, Func<SuperRichData, string> ofPlayer, Action<string> result)
    {
        var name = ClanVehicleTable.Instance.clan_vehicle_data.GetValueOrDefault(vehicleID) is { } vehicle ? ofClan(vehicle)
            : SuperRichTable.Instance.GetSuperRichData(vehicleID) is { } car ? ofPlayer(car) : null;
        if (name != null)
            result(name);
        return name != null;
    }

    // ---- refusals ----

    /// <summary>Tells the player why the server refused.</summary>
    /// <returns>Nobody else needs to hear of the answer: it was a refusal.</returns>
    public static bool ClanBattleNetWorkErrorProcess(QuorinsResult result)
    {
        if (result.isSuccess)
            return false;
        if (result.Equals(CLAN_MATCH_FAIL_PLAYING))
            ShowAlreadyPlayingPopup();
        else
            ClanRefusals.Tell(result);
        return true;
    }

    static void ShowAlreadyPlayingPopup() => UIPopupUtil.ShowCommonPopupByStringID(STRING_KEY_ALREADYPLAYING_TITLE, STRING_KEY_ALREADYPLAYING_DESC, eCommonPopupType.OK,
        ReturnToBattle, ReturnToBattle, textYesID: STRING_KEY_ALREADYPLAYING_BTN_CONFIRM);

    /// <summary>Too late: nothing counts any more.</summary>
    public void ShowBattleDayOverPopup() => UIPopupUtil.ShowCommonPopupByStringID(STRING_KEY_BATTLEDAY_OVER_TITLE, STRING_KEY_BATTLEDAY_OVER_DESC, eCommonPopupType.OK,
        LeaveBattle, LeaveBattle, textYesID: STRING_KEY_BATTLEDAY_OVER_CONFIRM);

    static void ReturnToBattle() => GameManager.ForceBack(GameSceneType.ClanBattlePlay, GameSceneType.ClanHub, null);

    void LeaveBattle() => GetMyClanInfo(OwnClan, static (_, _, _, _, _, _) => GameManager.ForceBack(GameSceneType.ClanBattleMain, GameSceneType.ClanHub, null), isJustCheck: false);

    void ResetClanBattle()
    {
        ClanBattlePresetInfo = null;
        ClanBattleMatchQueueMemberList = [];
        ClanBattleNotInvolvedMemberList = [];
        ClanBattleVersusTotalInfo = null;
        OpponentClanInfoViewModel = null;
        ClanBattleMainMemberViewModelDictionary.Clear();
        ForgetFighters();
        StopDownload();
        DefenceInfoViewModelDictionary.Clear();
    }
}
