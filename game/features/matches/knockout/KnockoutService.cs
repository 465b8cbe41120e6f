using static Rules.Wire.ZRServiceAddress.KnockOut;

namespace Game.Features.Matches.Knockout;

/// <summary>Requests of the knock-out. Each answer may say that the week is over; the manager asks for that first.</summary>
public sealed class KnockoutService : ServiceBase
{
    /// <summary>What any answer may tell.</summary>
    /// <param name="groupOff">The knock-out is closed for the player's group.</param>
    /// <param name="changeKnockInfo">What the client shows is of last week.</param>
    public sealed record CommonInfo(bool groupOff = false, bool changeKnockInfo = false)
    {
        public bool NeedRefresh => changeKnockInfo;

        public static CommonInfo? Read(JsonData answer) => answer.ContainsKey("GROUP_OFF") || answer.ContainsKey("CHANGE_KNOCK_INFO")
            ? new(answer.ToObject<bool>("GROUP_OFF"), answer.ToObject<bool>("CHANGE_KNOCK_INFO")) : null;
    }

    /// <summary>The answer comes only after a success.</summary>
    public static void Send(string path, JsonData? body, Action<JsonData> onAnswer) => Ask(path, body, (_, answer) =>
    {
        if (answer != null)
            onAnswer(answer);
    });

    /// <summary>Whom the player fights next, as his profile shows him.</summary>
    public static void RequestKnockoutMatchProfile(Action<QuorinsResult, UserProfileData?> result) =>
        Ask(ZRServiceAddress.KnockOut.url_requestKnockoutMatchProfile, null, "PICKED_NPC_DATA", result);

    public static JsonData WithFlags(IEnumerable<KnockOutPeriodDataViewModel> changed)
    {
        var body = GetInputJsonData();
        foreach (var rule in changed)
            body[$"{rule.SubType}"] = rule.IS_SELECTED;
        return body;
    }

    public static void RequestSelectCharacter(int characterId, long characterFactor, Action<JsonData> onAnswer) =>
        Send(url_requestKnockSelectCharacter, Body(("CHARACTER_ID", characterId), ("CHARACTER_DP", KnockOutGameInfo.Fresh), ("CHARACTER_FACTOR", characterFactor)), onAnswer);

    public static void RequestRankerLike(int like, Action<JsonData> onAnswer) => Send(url_requestKnockoutRankerLike, Body(("LIKE_FLAG", like)), onAnswer);

    public static void RequestMatchStart(MatchUserProfile opponent, BasePlayerData? owner, Action<QuorinsResult, JsonData?> onEnd)
    {
        var skills = (opponent.SkillSlots ?? []).OrderBy(slot => slot.SlotIdx).Select(slot => (int)slot.EquippedSkillId).Where(id => id > 0).Concat([0, 0, 0]).ToArray();
        JsonData? told = null;
        MatchService.SendStart(
            url_requestKnockoutMatchStart,
            Body(("TARGET_SKILL_ID_01", skills[0]), ("TARGET_SKILL_ID_02", skills[1]), ("TARGET_SKILL_ID_03", skills[2]), ("TARGET_SCORE", opponent.SCORE)),
            result => onEnd(result, told), owner, answer => told = answer);
    }

    /// <summary>Whoever asks tells of a refusal, since the match is over.</summary>
    public static void RequestMatchResult(KnockOutMatchAnalytics record, Action<QuorinsResult, JsonData?> onEnd) =>
        Ask(url_requestKnockoutMatchResult, Body(("KOUT_RESULT", ToNode(record))), onEnd, quiet: true);

    /// <summary>During a match; nobody waits for it.</summary>
    public static void RequestUpdateDP(int dp, int rp, int characterId) => Tell(url_requestKnockoutUpdateDP, Body(("DP", dp), ("RP", rp), ("CHARACTER_ID", characterId)));

    public static void RequestKnockoutRetry(Action<QuorinsResult> onEnd) => Do(url_requestKnockoutRetry, null, onEnd);
}
