namespace Game.Features.Clans;

public sealed partial class ClanManager : IAnswerReader
{
    /// <summary>The duel with another clan that runs, or the last one.</summary>
    public ClanWarInfo? clanWarInfo { get; private set; }

    /// <summary>Whom the other clan attacks, and whom the player's own does; in their order.</summary>
    public List<ClanWarStageInfo> OwnWarStages { get; private set; } = [];

    public List<ClanWarStageInfo> WarStages { get; private set; } = [];

    public ClanWarStageInfo? selectedWarStageInfo { get; private set; }

    public BasePlayerData? WarOpponent { get; private set; }

    /// <summary>What the last attack brought.</summary>
    public int AcquiredWinPoint { get; private set; }

    public int WarAttacksLeft => OwnWarStages.Find(stage => isMe(stage.MemberIdx)) is { } own ? GameCustomTable.Instance.GetClanWarMaxAttackCount() - own.AttackCount : 0;

    public static void ReadAnswer(JsonData answer)
    {
        if (answer.ContainsKey("ACQUIRE_WIN_POINT"))
            instance.AcquiredWinPoint = answer.ToObject<int>("ACQUIRE_WIN_POINT");
    }

    public ClanState GetClanWarState() => clanWarInfo is not { } duel ? ClanState.Invalid
        : CommonUtil.UTCNow > duel.EndDate ? ClanState.End
        : CommonUtil.UTCNow < duel.StartDate ? ClanState.Ready : ClanState.Start;

    /// <summary>Asks another clan for a duel.</summary>
    public void RequestMatchingClanByName(string targetClanName, Action done) => ClanService.RequestMatchingClanByName(ClanIdx, targetClanName, result =>
    {
        if (Passes(result))
            GetClanWarInfo(done);
    });

    public void GetClanWarInfo(Action done) => ClanService.GetClanWarInfo(ClanIdx, (result, answer) =>
    {
        if (!Passes(result))
            return;
        clanWarInfo = answer.ToObject<ClanWarInfo>("WAR_INFO");
        List<ClanWarStageInfo>[] sides = [answer.ToObject<List<ClanWarStageInfo>>("STAGE_LIST1") ?? [], answer.ToObject<List<ClanWarStageInfo>>("STAGE_LIST2") ?? []];
        (OwnWarStages, WarStages) = clanWarInfo != null && isMyClan(clanWarInfo.ClanIdx2) ? (sides[1], sides[0]) : (sides[0], sides[1]);
        done();
    });

    /// <summary>Whom the player is about to attack, with his boxer.</summary>
    public void GetClanWarTargetUserInfo(ClanWarStageInfo stage, Action done) => ClanService.GetClanWarTargetUserInfo(ClanIdx, stage.MemberIdx, (result, profile) =>
    {
        if (!Passes(result) || profile == null)
            return;
        (selectedWarStageInfo, WarOpponent, AcquiredWinPoint) = (stage, new BasePlayerDataBuilder(profile).Build(), 0);
        done();
    });
}
