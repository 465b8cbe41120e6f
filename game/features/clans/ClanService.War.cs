/*
 * Covers a duel from finding an opponent, through setting up the defence and looking at targets
 * and past attacks, to the clan's stock, and also the daily spirit gold and stamps. Requests that
 * want one value use the typed Ask with its key; those that want several unpack the answer in a
 * lambda. Both updates of the defence run through the private Update method and differ only in
 * address. All of them set quiet and keep nothing, so the callback must check the result and store
 * what it needs.
 */
namespace Game.Features.Clans;

/// <summary>Requests about duels between two clans.</summary>
public sealed partial class ClanService
{
    /// <param name="isWarEnd">The duel is over; the answer tells how it ended.</param>
    public delegate void OnGetClanWarInfo(QuorinsResult result, bool isWarEnd, ClanWarInfo? warInfo, List<ClanWarStageInfo>? stageList1, List<ClanWarStageInfo>? stageList2,
        ClanWarDefenceInfo? defenceInfo, List<long>? attackTargetList, ClanInventory? inventory1, ClanInventory? inventory2, List<ClanWarBattleLogInfo>? battleLogList);

    /// <summary>
    /// The profile may be null, so check the result before opening a view of the opponent.
    /// </summary>
    public delegate void OnGetClanWarTargetUserInfo(QuorinsResult result, MatchUserProfile? profile);

    /// <summary>Attacks on somebody, the oldest first.</summary>
    public delegate void OnGetStageBattleList(QuorinsResult result, List<ClanWarBattleInfo>? battleList);

    /// <summary>
    /// Serves both the glove and the skill update, as each answers with a complete
    /// ClanWarDefenceInfo.
    /// </summary>
    public delegate void OnUpdateDefenceInfo(QuorinsResult result, ClanWarDefenceInfo? defenceInfo);

    /// <summary>
    /// The number comes from SHARE_CASH_RESULT and is no index of a duel.
    /// OnRequestMatchingClanByName has the same shape but carries WAR_IDX, so the two handlers must
    /// not be exchanged although their signatures match.
    /// </summary>
    public delegate void OnRequestMatchingClan(QuorinsResult result, long shareCashResult);

    public delegate void OnRequestMatchingClanByName(QuorinsResult result, long warIdx);

    public delegate void OnCancelMatching(QuorinsResult result);

    public delegate void OnGetClanInventory(QuorinsResult result, ClanInventory? inventory);

    /// <summary>
    /// Brings the stage and the stock together, so that both can be redrawn from one answer and
    /// don't disagree.
    /// </summary>
    public delegate void OnUpdateDefenceItemSlot(QuorinsResult result, ClanWarStageInfo? stage, ClanInventory? inventory);

    /// <param name="rewardInfo">What sending brought the player himself.</param>
    public delegate void OnSendSpiritGold(QuorinsResult result, RewardItem? rewardInfo);

    /// <param name="sendings">To whom he has sent some today.</param>
    public delegate void OnAllSendSpiritGold(QuorinsResult result, RewardItem? rewardInfo, List<ClanSendSpiritGold>? sendings);

    /// <param name="expInfo">What it did for the clan itself.</param>
    public delegate void OnAttendClanStamp(QuorinsResult result, ClanStampInfo? stampInfo, RewardItem? rewardInfo, ClanExpChangeInfo? expInfo);

    /// <summary>
    /// Gets a list, whereas OnAttendClanStamp gets a single reward; the answers use REWARD_LIST and
    /// REWARD_INFO accordingly.
    /// </summary>
    public delegate void OnRecvRewardClanStamp(QuorinsResult result, List<RewardItem>? rewardList);

    /// <summary>Whoever leads a clan asks another one for a duel.</summary>
    public static void RequestMatchingClanByName(long clanIndex, string targetClanName, OnRequestMatchingClanByName onRequestMatchingClanByName) =>
        Ask<long>(ZRServiceAddress.url_requestMatchingClanByName, Body(("CLAN_IDX", clanIndex), ("TARGET_CLAN_NAME", targetClanName)), "WAR_IDX", onRequestMatchingClanByName.Invoke, quiet: true);

    /// <summary>Any clan that is about as strong.</summary>
    public static void RequestMatchingClan(long clanIndex, OnRequestMatchingClan onRequestMatchingClan) =>
        Ask<long>(ZRServiceAddress.url_requestMatchingClan, Of(clanIndex), "SHARE_CASH_RESULT", onRequestMatchingClan.Invoke, quiet: true);

    /// <summary>Too late once the duel has begun.</summary>
    public static void CancelMatching(long clanIndex, OnCancelMatching onCancelMatching) => Do(ZRServiceAddress.url_cancelMatching, Of(clanIndex), onCancelMatching.Invoke, quiet: true);

    /// <summary>
    /// The arguments are matched by position. The two stage lists share one type, and so do the two
    /// inventories, so a mix-up of 1 and 2 would compile and show one clan's data as the other's.
    /// Keep each key in line with the delegate when adding a parameter.
    /// </summary>
    public static void GetClanWarInfo(long clanIndex, OnGetClanWarInfo onGetClanWarInfo) => Ask(ZRServiceAddress.url_getClanWarInfo, Of(clanIndex), (result, answer) =>
        onGetClanWarInfo(result, answer.ToObject<bool>("IS_WAR_END"), answer.ToObject<ClanWarInfo>("WAR_INFO"), answer.ToObject<List<ClanWarStageInfo>>("STAGE_LIST1"),
            answer.ToObject<List<ClanWarStageInfo>>("STAGE_LIST2"), answer.ToObject<ClanWarDefenceInfo>("DEFENCE_INFO"), answer.ToObject<List<long>>("ATTACK_TARGET_LIST"),
            answer.ToObject<ClanInventory>("INVENTORY1"), answer.ToObject<ClanInventory>("INVENTORY2"), answer.ToObject<List<ClanWarBattleLogInfo>>("WAR_BATTLE_LOG_LIST")), quiet: true);

    /// <summary>
    /// A null callback fails right here, since onGetClanWarTargetUserInfo.Invoke is evaluated
    /// before Ask is entered. In methods that use a lambda, such as GetClanWarInfo, it would fail
    /// only once the answer is handled.
    /// </summary>
    public static void GetClanWarTargetUserInfo(long clanIndex, long targetMemberIndex, OnGetClanWarTargetUserInfo onGetClanWarTargetUserInfo) => Ask<MatchUserProfile>(
        ZRServiceAddress.url_getClanWarTargetUserInfo, Of(clanIndex, targetMemberIndex), "TARGET_USER_INFO", onGetClanWarTargetUserInfo.Invoke, quiet: true);

    /// <summary>
    /// WAR_LOG_LIST is also read by GetClanLeagueRanking, but there its entries are ClanWarLogInfo
    /// and here ClanWarBattleInfo. The key alone doesn't tell the type.
    /// </summary>
    public static void GetStageBattleList(long clanIndex, long targetMemberIndex, OnGetStageBattleList onGetStageBattleList) =>
        Ask<List<ClanWarBattleInfo>>(ZRServiceAddress.url_getStageBattleList, Of(clanIndex, targetMemberIndex), "WAR_LOG_LIST", onGetStageBattleList.Invoke, quiet: true);

    /// <summary>
    /// Sends the whole defence info and not only the gloves, so fill in the rest of the object as
    /// well.
    /// </summary>
    public static void UpdateDefenceGloveInfo(long clanIndex, ClanWarDefenceInfo changed, OnUpdateDefenceInfo onUpdateDefenceInfo) =>
        Update(ZRServiceAddress.url_updateDefenceGloveInfo, clanIndex, changed, onUpdateDefenceInfo);

    /// <summary>
    /// Builds the same body as UpdateDefenceGloveInfo; only the address tells that the skills are
    /// meant.
    /// </summary>
    public static void UpdateDefenceSkillInfo(long clanIndex, ClanWarDefenceInfo changed, OnUpdateDefenceInfo onUpdateDefenceInfo) =>
        Update(ZRServiceAddress.url_updateDefenceSkillInfo, clanIndex, changed, onUpdateDefenceInfo);

    /// <summary>What the clan has in stock for its fights.</summary>
    public static void GetClanInventory(long clanIndex, OnGetClanInventory onGetClanInventory) =>
        Ask<ClanInventory>(ZRServiceAddress.url_getClanInventory, Of(clanIndex), "INVENTORY", onGetClanInventory.Invoke, quiet: true);

    /// <param name="slot">The round before the break: 1 or 2.</param>
    public static void UpdateDefenceItemSlot(long clanIndex, long targetMemberIndex, int slot, eIAPGoodsType goodsType, OnUpdateDefenceItemSlot onUpdateDefenceItemSlot) => Ask(
        ZRServiceAddress.url_updateDefenceItemSlot, Body(("CLAN_IDX", clanIndex), ("TARGET_MEMBER_IDX", targetMemberIndex), ("SLOT_NO", slot), ("GOODS_TYPE", (int)goodsType)),
        (result, answer) => onUpdateDefenceItemSlot(result, answer.ToObject<ClanWarStageInfo>("STAGE_INFO"), answer.ToObject<ClanInventory>("INVENTORY")), quiet: true);

    /// <summary>
    /// Names one receiver. The answer holds just the sender's own reward, so the caller has to mark
    /// this member as served by itself.
    /// </summary>
    public static void SendSpiritGold(long clanIndex, long targetMemberIndex, OnSendSpiritGold onSendSpiritGold) =>
        Ask<RewardItem>(ZRServiceAddress.url_sendSpiritGold, Of(clanIndex, targetMemberIndex), "REWARD_INFO", onSendSpiritGold.Invoke, quiet: true);

    /// <summary>
    /// Takes no receiver, only the clan. The answer therefore lists the sendings, from which the
    /// caller can mark everybody at once.
    /// </summary>
    public static void RequestAllSendSpiritGold(long clanIndex, OnAllSendSpiritGold onAllSendSpiritGold) => Ask(ZRServiceAddress.url_requestAllSendSpiritGold, Of(clanIndex),
        (result, answer) => onAllSendSpiritGold(result, answer.ToObject<RewardItem>("REWARD_INFO"), answer.ToObject<List<ClanSendSpiritGold>>("SEND_SPIRIT_GOLD_INFO")), quiet: true);

    /// <summary>The player was there today.</summary>
    public static void AttendClanStamp(long clanIndex, OnAttendClanStamp onAttendClanStamp) => Ask(ZRServiceAddress.url_attendClanStamp, Of(clanIndex),
        (result, answer) => onAttendClanStamp(result, answer.ToObject<ClanStampInfo>("STAMP_INFO"), answer.ToObject<RewardItem>("REWARD_INFO"),
            answer.ToObject<ClanExpChangeInfo>("EXP_INFO")), quiet: true);

    /// <summary>
    /// Takes no day or stamp number, so the caller can't choose a reward; it shows whatever the
    /// list brings, which may be null.
    /// </summary>
    public static void RecvRewardClanStamp(long clanIndex, OnRecvRewardClanStamp onRecvRewardClanStamp) =>
        Ask<List<RewardItem>>(ZRServiceAddress.url_recvRewardClanStamp, Of(clanIndex), "REWARD_LIST", onRecvRewardClanStamp.Invoke, quiet: true);

    /// <summary>
    /// DEFENCE_INFO is the key both of the request and of the answer. The callback gets the object
    /// read from the answer, not the one passed as changed, so show the returned one. After a
    /// failure changed may still hold edits that were not accepted.
    /// </summary>
    static void Update(string path, long clanIndex, ClanWarDefenceInfo changed, OnUpdateDefenceInfo onUpdateDefenceInfo) =>
        Ask<ClanWarDefenceInfo>(path, Body(("CLAN_IDX", clanIndex), ("DEFENCE_INFO", ToNode(changed))), "DEFENCE_INFO", onUpdateDefenceInfo.Invoke, quiet: true);
}
