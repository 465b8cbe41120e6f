namespace Game.Features.Clans;

/// <summary>The player's clan: what it is, who is in it, and what he may do there.</summary>
/// <remarks>
/// ClanManager.cs          the clan as it was loaded
/// ClanManager.Members.cs  coming, rising and going
/// ClanManager.Editing.cs  founding, finding and changing clans
/// ClanManager.Talk.cs     chat and news
/// ClanManager.Skills.cs   what the clan teaches
/// ClanManager.Visits.cs   coming each day, and thanks from member to member
/// ClanManager.Growth.cs   gifts, boxes, sponsors and vehicles
/// ClanManager.Battle.cs   getting ready, and the battle that runs; ClanManager.Fights.cs the player's attack in it
/// ClanManager.Hub.cs      who stands in the hall, and what is left of battles
/// ClanManager.War.cs      duels, ClanManager.League.cs the league of the duels
/// </remarks>
public sealed partial class ClanManager : MonoSingleton<ClanManager>, IAnswerReader
{
    public static readonly IntentKey<List<ClanLevelExpInfo>> CLAN_LEVEL_TABLE = new();
    public static readonly IntentKey<string> CLAN_BANNERIMG_URL = new();
    public static readonly IntentKey<DateTime> CLANMATCH_SEASON_END_DATE = new();
    public static readonly IntentKey<DateTime> CLANMATCH_MATCH_END_DATE = new();
    public static readonly IntentKey<int> CLANMATCH_SEASON_NUMBER = new();
    public static readonly IntentKey<int> CLANMATCH_SEASON_REWARD_NUMBER = new();
    public static readonly IntentKey<bool> CLANMATCH_SEASON_REWARD_GET = new();
    public static readonly IntentKey<DateTime> CLAN_SHOP_EXPIRED_DATE = new();

    /// <summary>What several popups about clans are opened with.</summary>
    public static readonly IntentKey<ClanInfo> CLAN_INFO = new();
    public static readonly IntentKey<List<ClanMemberInfo>> CLAN_MEMBER_LIST = new();
    public static readonly IntentKey<bool> LEAVE_CLAN = new();
    public static readonly IntentKey<Action> CALL_BACK = new();

    /// <summary>Where the pictures of emblems lie.</summary>
    public const string ClanMarkPath = "Textures/";

    /// <summary>Clans of a player before he has joined his first one.</summary>
    const int CHECK_CLAN_REG_COUNT = 1;

    /// <summary>The clan of the account that was loaded last, or is being loaded.</summary>
    long _followed;

    /// <summary>The levels of a clan, and the places that each brings.</summary>
    public List<ClanLevelExpInfo> clanLevelExpTable { get; private set; } = [];

    /// <summary>The picture of the season; empty: the one of its reward.</summary>
    public string? BannerURL { get; private set; }

    public DateTime ClanBattleSeasonEndDate { get; private set; }

    public DateTime ClanBattleMatchEndDate { get; private set; }

    public int ClanBattleSeasonNumber { get; private set; }

    public int ClanBattleSeasonRewardNumber { get; private set; }

    public bool IsClanBattleSeasonRewardGet { get; private set; }

    public DateTime ClanShopExpiredDate { get; private set; }

    /// <summary>Seasons that are over.</summary>
    public int ClanSeasonID { get; private set; }

    /// <summary>None without a clan, and before the server told of it.</summary>
    public ClanInfo? clanInfo { get; private set; }

    /// <summary>The player himself stands first.</summary>
    public List<ClanMemberInfo> clanMemberList { get; private set; } = [];

    /// <summary>The same by their numbers.</summary>
    public Dictionary<long, ClanMemberInfo> ClanMemberDictionary { get; private set; } = [];

    public ClanMemberInfo? myClanMemberInfo { get; private set; }

    /// <summary>0 without a clan.</summary>
    public long ClanIdx => clanInfo?.ClanIdx ?? 0;

    public long MasterIdx => clanInfo?.MasterMemberIdx ?? 0;

    /// <summary>0 while nobody is vice master.</summary>
    public long ViceMasterIndex => GetCurrentClanViceMasterIndex(clanMemberList);

    public bool IsClanMaster => MasterIdx != 0 && MasterIdx == OwnMember;

    public bool IsViceMaster => ViceMasterIndex != 0 && ViceMasterIndex == OwnMember;

    /// <summary>One of those two.</summary>
    public bool LeadsClan => IsClanMaster || IsViceMaster;

    public bool IsClanValid => ClanIdx != 0;

    /// <summary>A clan that had to think about it has let the player in.</summary>
    public event Action? OnTakenIn;

    static long OwnMember => AccountDataManager.UserData?.MemberIDX ?? 0;

    /// <summary>The clan that the account belongs to, loaded or not.</summary>
    static long OwnClan => AccountDataManager.UserData?.ClanIDX ?? 0;

    public override void Init(Intent it)
    {
        _followed = OwnClan;
        if (OwnClan > 0)
            GetMyClanInfo(OwnClan, null, isJustCheck: false);

        clanLevelExpTable = it.Get(CLAN_LEVEL_TABLE) ?? [];
        BannerURL = it.Get(CLAN_BANNERIMG_URL);
        ClanBattleSeasonEndDate = it.Get(CLANMATCH_SEASON_END_DATE);
        ClanBattleMatchEndDate = it.Get(CLANMATCH_MATCH_END_DATE);
        ClanBattleSeasonNumber = it.Get(CLANMATCH_SEASON_NUMBER);
        ClanBattleSeasonRewardNumber = it.Get(CLANMATCH_SEASON_REWARD_NUMBER);
        IsClanBattleSeasonRewardGet = it.Get(CLANMATCH_SEASON_REWARD_GET);
        ClanShopExpiredDate = it.Get(CLAN_SHOP_EXPIRED_DATE);
        GameCustomTable.Instance.GetSchedule(Constants.UTCNow, eScheduleType.ClanSeason, out var season);
        ClanSeasonID = season;
        GetClanJoinRecvList(OwnClan, null);
    }

    public override void OnReset() => Reset();

    /// <summary>
    /// What the clan teaches may come with any answer about it, who asks to join it with any answer at all, and what an attack was worth with that of
    /// the match.
    /// </summary>
    public static void ReadAnswer(JsonData answer)
    {
        if (available)
            instance.Read(answer);
    }

    void Read(JsonData answer)
    {
        if (OwnClan > 0 && OwnClan != ClanIdx && OwnClan != _followed)
            StartRoutine(Follow());
        if (answer.ToObject<List<ClanJoinHistoryInfo>>("JOIN_LIST") is { } asking)
        {
            clanJoinReqList = asking;
            UIClanNotificationIcon.Refresh();
        }
        DuelAttacks = answer.ToObject<int>("DUEL_ATTACKS");
        if (answer.ContainsKey("ACQUIRE_WIN_POINT"))
            AcquiredWinPoint = answer.ToObject<int>("ACQUIRE_WIN_POINT");
        if (answer.ToObject<ClanExpChangeInfo>("EXP_INFO") is { } change)
            UpdateClanExpChangeInfo(change);
        if (answer.ToObject<ClanWarDefenceInfo>("DEFENCE_INFO") is { } defence)
            clanWarDefenceInfo = defence;
        if (answer.ContainsKey("STAMP_INFO"))
            clanStampInfo = answer.ToObject<ClanStampInfo>("STAMP_INFO");
        if (answer.ToObject<List<ClanSendSpiritGold>>("SEND_SPIRIT_GOLD_INFO") is { } thanked)
            thanked.ForEach(one => _thanked[one.targetMemberIdx] = one.sendDate.Date);
        if (answer.ContainsKey("CLAN_SKILL_INFO_LIST") || answer.ContainsKey("CLAN_SKILL_SLOT_INFO"))
            SetMyClanSkill(answer.ToObject<List<ClanSkillItem>>("CLAN_SKILL_INFO_LIST"), answer.ToObject<ClanSkillSlotItem>("CLAN_SKILL_SLOT_INFO"));
    }

    public static long GetCurrentClanViceMasterIndex(List<ClanMemberInfo> memberInfoList) => memberInfoList.Find(IsViceMasterInClan)?.MemberIdx ?? 0;

    public static bool IsViceMasterInClan(ClanMemberInfo clanMemberInfo) => clanMemberInfo.IsViceMaster;

    public bool isMe(long clanMemberIndex) => myClanMemberInfo?.MemberIdx == clanMemberIndex;

    /// <summary>For records that know only names.</summary>
    public bool isMe(string clanMemberName) => myClanMemberInfo?.Name == clanMemberName;

    public bool isMyClan(long clanIndex) => clanInfo?.ClanIdx == clanIndex;

    public bool IsClanMember(long memberIdx) => ClanMemberDictionary.ContainsKey(memberIdx);

    /// <summary>Empty for somebody who has left.</summary>
    public string GetClanMemberName(long memberIndex) => ClanMemberDictionary.GetValueOrDefault(memberIndex)?.Name ?? "";

    /// <summary>Loads all of the player's clan.</summary>
    /// <param name="isJustCheck">Only asks whether he is still in it.</param>
    public void GetMyClanInfo(long clanIdx, ClanService.OnGetMyClanInfo? resultCallback, bool isJustCheck)
    {
        if (OwnClan < 1 || clanIdx != OwnClan)
        {
            // Somebody has put him out, and an answer about something else was the first to know.
            if (OwnClan < 1 && IsClanValid)
                ShowRestartPopup();
            Forget();
            return;
        }

        ClanService.GetMyClanInfo(clanIdx, (result, clan, members, reward, seasonRank, sponsors) =>
        {
            if (!result.isSuccess && !ClanRefusals.Tell(result))
                return;
            if (result.isSuccess && !isJustCheck)
            {
                var before = ClanBattleMatchState;
                Take(clan, members, reward, seasonRank, sponsors);

                // Only the battle itself tells which attacks the player has left in it.
                if (ClanBattleMatchState == ClanMatchState.MATCHING && before != ClanMatchState.MATCHING)
                    SendClanBattlePlayingInfo(static (_, _) => AlarmSequenceManager.instance.RefreshUI(rePosition: false));
            }
            resultCallback?.Invoke(result, clan, members, reward, seasonRank, sponsors);
        });
    }

    /// <summary>While the player does something else a battle begins or ends.</summary>
    public void LookAfter()
    {
        if (!IsClanValid)
            return;

        ClanService.RequestGetMyClanMatchState(ClanIdx, (result, state) =>
        {
            if (result.isSuccess && state != ClanBattleMatchState)
                GetMyClanInfo(ClanIdx, null, isJustCheck: false);
        });
    }

    /// <summary>Looks again at the clan itself and at what it teaches.</summary>
    public void RequestRefreshClanInfo(ClanService.OnRefreshClanInfoResult? onRefreshClanInfoResult)
    {
        if (OwnClan < 1)
        {
            Forget();
            return;
        }

        ClanService.RequestRefreshClanInfo(OwnClan, (result, clan, matching, skills, attending) =>
        {
            if (!result.isSuccess && !ClanRefusals.Tell(result))
                return;
            clanInfo = clan ?? clanInfo;
            onRefreshClanInfoResult?.Invoke(result, clanInfo, matching, skills, attending);
        });
    }

    /// <summary>The player is in this clan no more, or in another one. The game begins anew with what holds now.</summary>
    public static void ShowRestartPopup() => ClanRefusals.ShowRestart("Popup_ClanExileGuide_Desc");

    /// <summary>Somebody else has let the player in. When he joined by himself, that answer brings the clan, too.</summary>
    IEnumerator Follow()
    {
        _followed = OwnClan;
        yield return null;
        if (OwnClan == ClanIdx)
            yield break;

        GetMyClanInfo(OwnClan, (result, _, _, _, _, _) =>
        {
            if (!result.isSuccess)
                return;
            UIClanNotificationIcon.Refresh();
            AchievementManager.OnRefreshClan();
            if (OnTakenIn != null)
                OnTakenIn();
            else
                "Clan_TakenIn".ShowToast(Toast.eBgColorType.Blue, clanInfo?.Name);
        }, isJustCheck: false);
    }

    /// <summary>The player has left his clan.</summary>
    void Reset()
    {
        _followed = 0;
        Forget();
        (clanSkillItemList, clanSkillSlotInfo) = ([], null);
        clanJoinReqList = [];
        _thanked.Clear();
        ResetGrowth();
        ResetClanBattle();
    }

    void Forget()
    {
        (clanInfo, clanMemberList) = (null, []);
        MakeClanMemberDictionary();
    }

    /// <summary>The clan, whole.</summary>
    void Take(ClanInfo? clan, List<ClanMemberInfo>? members, ClanRewardInfo? reward, ClanRankInfo? seasonRank, ClanSponsorInfo? sponsors)
    {
        Take(clan, members);
        (clanSponsorInfo, clanSeasonRankInfo) = (sponsors, seasonRank);
        clanRewardInfo = reward;
        RefreshPerks();
    }

    void Take(ClanInfo? clan, List<ClanMemberInfo>? members)
    {
        clanInfo = clan ?? clanInfo;
        TakeMembers(members);
    }

    void TakeMembers(List<ClanMemberInfo>? members)
    {
        clanMemberList = [.. (members ?? []).OrderBy(member => member.MemberIdx != OwnMember)];
        MakeClanMemberDictionary();
    }

    void MakeClanMemberDictionary()
    {
        ClanMemberDictionary = clanMemberList.ToDictionary(member => member.MemberIdx);
        myClanMemberInfo = ClanMemberDictionary.GetValueOrDefault(OwnMember);
    }

    /// <summary>Partners hear of the first clan of each player.</summary>
    static void CheckClanFirstReg()
    {
        if (PlayLogManager.instance.GetValue(PlayLogType.ClanJoinCount) == CHECK_CLAN_REG_COUNT)
            MarketingToolManager.instance.UserAction(MarketingBase.ActionName.First_Clan_Reg);
    }
}
