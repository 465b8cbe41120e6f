namespace Game.Features.Clans;

/// <summary>The player's clan: what it is, who is in it, and what he may do there.</summary>
/// <remarks>
/// ClanManager.cs          the clan as it was loaded
/// ClanManager.Members.cs  coming, rising and going
/// ClanManager.Editing.cs  founding, finding and changing clans
/// ClanManager.Talk.cs     chat and news
/// ClanManager.Skills.cs   what the clan teaches
/// ClanManager.Hub.cs      the way in, and who stands in the hall
/// </remarks>
public sealed partial class ClanManager : MonoSingleton<ClanManager>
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

    /// <summary>Where the pictures of emblems lie, and the sprites of leagues.</summary>
    public const string ClanMarkPath = "Textures/", LEAGUE_ICON_PATH = "league{0}";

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

    public ClanMemberInfo? myClanMemberInfo => clanMemberList.Find(member => member.MemberIdx == OwnMember);

    /// <summary>0 without a clan.</summary>
    public long ClanIdx => clanInfo?.ClanIdx ?? 0;

    public long MasterIdx => clanInfo?.MasterMemberIdx ?? 0;

    /// <summary>0 while nobody is vice master.</summary>
    public long ViceMasterIndex => clanMemberList.Find(member => member.IsViceMaster)?.MemberIdx ?? 0;

    public bool IsClanMaster => MasterIdx != 0 && MasterIdx == OwnMember;

    public bool IsViceMaster => ViceMasterIndex != 0 && ViceMasterIndex == OwnMember;

    public bool IsClanValid => ClanIdx != 0;

    /// <summary>Where the clan stands on its way to a battle.</summary>
    public ClanMatchState ClanBattleMatchState => clanInfo?.ClanMatchState ?? ClanMatchState.NONE;

    /// <summary>What badges tell of.</summary>
    public eClanNotificationState Waiting
    {
        get
        {
            var waiting = isExistWaitUser ? eClanNotificationState.ExistWaitUser : eClanNotificationState.None;
            AddRewards(ref waiting);
            AddBattle(ref waiting);
            return waiting;
        }
    }

    static long OwnMember => AccountDataManager.UserData?.MemberIDX ?? 0;

    /// <summary>The clan that the account belongs to, loaded or not.</summary>
    static long OwnClan => AccountDataManager.UserData?.ClanIDX ?? 0;

    public override void Init(Intent it)
    {
        if (OwnClan > 0)
            GetMyClanInfo(OwnClan, OnLoggedIn, isJustCheck: false);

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

    public bool isMe(long clanMemberIndex) => myClanMemberInfo?.MemberIdx == clanMemberIndex;

    public bool isMyClan(long clanIndex) => clanInfo?.ClanIdx == clanIndex;

    public bool IsClanMember(long memberIdx) => FindMember(memberIdx) != null;

    public ClanMemberInfo? FindMember(long memberIdx) => clanMemberList.Find(member => member.MemberIdx == memberIdx);

    /// <summary>Empty for somebody who has left.</summary>
    public string GetClanMemberName(long memberIdx) => FindMember(memberIdx)?.Name ?? "";

    /// <summary>Loads all of the player's clan.</summary>
    /// <param name="isJustCheck">Only asks whether he is still in it.</param>
    public void GetMyClanInfo(long clanIdx, Action<QuorinsResult>? resultCallback, bool isJustCheck)
    {
        if (OwnClan < 1 || clanIdx != OwnClan)
        {
            Forget();
            return;
        }

        ClanService.GetMyClanInfo(clanIdx, (result, answer) =>
        {
            if (!result.isSuccess && !ClanRefusals.Tell(result))
                return;
            if (answer != null && !isJustCheck)
                Take(answer);
            resultCallback?.Invoke(result);
        });
    }

    /// <summary>Looks again at the clan itself and at what it teaches.</summary>
    public void RequestRefreshClanInfo(Action<QuorinsResult>? onRefreshClanInfoResult)
    {
        if (OwnClan < 1)
        {
            Forget();
            return;
        }

        ClanService.RequestRefreshClanInfo(OwnClan, (result, answer) =>
        {
            if (!result.isSuccess && !ClanRefusals.Tell(result))
                return;
            if (answer != null)
            {
                clanInfo = answer.ToObject<ClanInfo>("CLAN_INFO") ?? clanInfo;
                SetMyClanSkill(answer.ToObject<List<ClanSkillItem>>("CLAN_SKILL_INFO_LIST"), answer.ToObject<ClanSkillSlotItem>("CLAN_SKILL_SLOT_INFO"));
            }
            onRefreshClanInfoResult?.Invoke(result);
        });
    }

    /// <summary>The player has left his clan.</summary>
    void Reset()
    {
        Forget();
        (clanSkillItemList, clanSkillSlotInfo) = ([], null);
        ResetGrowth();
        ResetClanBattle();
    }

    void Forget() => (clanInfo, clanMemberList) = (null, []);

    /// <summary>Takes what every answer holds that brings the clan whole.</summary>
    void Take(JsonData answer)
    {
        clanInfo = answer.ToObject<ClanInfo>("CLAN_INFO");
        TakeMembers(answer);
        SetMyClanSkill(answer.ToObject<List<ClanSkillItem>>("CLAN_SKILL_INFO_LIST"), answer.ToObject<ClanSkillSlotItem>("CLAN_SKILL_SLOT_INFO"));
        TakeGrowth(answer);
    }

    void TakeMembers(JsonData answer) =>
        clanMemberList = [.. (answer.ToObject<List<ClanMemberInfo>>("CLAN_MEMBER_LIST") ?? []).OrderBy(member => member.MemberIdx != OwnMember)];

    void OnLoggedIn(QuorinsResult result)
    {
        if (clanInfo == null)
            return;
        if (ClanBattleMatchState == ClanMatchState.MATCHING)
            ResumeClanBattle();
    }

    /// <summary>Partners hear of the first clan of each player.</summary>
    static void CheckClanFirstReg()
    {
        if (PlayLogManager.instance.GetValue(PlayLogType.ClanJoinCount) == 1)
            MarketingToolManager.instance.UserAction(MarketingBase.ActionName.First_Clan_Reg);
    }

    /// <summary>Takes rewards, sponsors and the season's rank out of an answer that brings the clan whole.</summary>
    partial void TakeGrowth(JsonData answer);

    partial void AddRewards(ref eClanNotificationState waiting);

    partial void AddBattle(ref eClanNotificationState waiting);

    partial void ResetGrowth();

    partial void ResetClanBattle();

    /// <summary>The player comes back while his clan fights.</summary>
    partial void ResumeClanBattle();
}
