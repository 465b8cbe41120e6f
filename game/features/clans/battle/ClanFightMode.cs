namespace Game.Features.Clans.Battle;

/// <summary>An attack in a duel of clans. Both begin fresh.</summary>
[Mode(GameType.ClanFightMode), WaitsIn(GameType.ClanWaitMode)]
public sealed class ClanFightMode : PvPFightMode
{
    BasePlayerData? _opponent;

    public override MatchType matchType => MatchType.CLANWAR;

    public override bool isClanFight => true;

    public override string preview => "ClanDuel";

    public override string resultTitle => "Scene_ClanMatchResult_Title";

    public override ResultParts parts => ResultParts.Experience;

    public override GameSceneType[] home => [GameSceneType.ClanMainMode, GameSceneType.ClanHub];

    /// <summary>The clan has some for all its attackers.</summary>
    public override int drinksInStock => Clans.myClanInventory?.OffenceRecoveryDrink ?? 0;

    public override bool showsFilms => false;

    static ClanManager Clans => ClanManager.instance;

    static long Target => Clans.selectedWarStageInfo?.MemberIdx ?? 0;

    /// <summary>From the row of the other clan into the room: there the player sees whom he sends, and in what.</summary>
    public static void Open(ClanWarStageInfo stage) => Clans.GetClanWarTargetUserInfo(stage, static () =>
    {
        if (GameManager.FindModeByType(GameType.ClanFightMode) is not ClanFightMode match)
            return;

        match._opponent = new BasePlayerDataBuilder(Clans.currentWarTargetProfile).Build();
        OpenRoom(GameType.ClanWaitMode);
    });

    public override void UseDrink(Action<bool> done) => Clans.RequestConsumeClanItem(null, 0, eIAPGoodsType.CLAN_OFFENCE_RECOVERY_DRINK, done);

    public override (BasePlayerData? owner, int boxerId) GetCorner(bool isPlayer) => isPlayer ? base.GetCorner(true) : (_opponent, 0);

    public override void RequestGameStart(Action<QuorinsResult> onEnd) => MatchService.SendStart(ZRServiceAddress.url_requestGameStart, With(new()), onEnd);

    public override void OnStartRefused(QuorinsResult result) => ClanRefusals.Tell(result, ClanRefusals.OfDuelAttacks);

    /// <summary>What the defender's clan gave him for this break comes before what his corner thinks of.</summary>
    public override void OnBreakTimeStart()
    {
        base.OnBreakTimeStart();
        var round = GameManager.currentRoundCount;
        if (GameManager.isReplayMatch || Clans.selectedWarStageInfo is not { } stage)
            return;
        var item = stage.GetDefenceItem(round);
        if (!ClanInventory.Helps.Contains(item))
            return;

        Clans.RequestConsumeClanItem(stage, round, item, isUsed =>
        {
            if (isUsed && GameManager.breakTimeSystem is { Processing: true } corner)
                corner.npcSelectedIndex = item switch
                {
                    eIAPGoodsType.CLAN_DEFENCE_RAGE => BreakTimeSelectionEnum.RageGauseRise,
                    eIAPGoodsType.CLAN_DEFENCE_RECOVERY_DRINK => BreakTimeSelectionEnum.DefenseDrink,
                    _ => BreakTimeSelectionEnum.KoHealthRecovery,
                };
        });
    }

    /// <summary>Each fights with what his clan has taught him: one for attacks, the other as he chose for his defence.</summary>
    protected override void Strengthen(Character boxer)
    {
        var isPlayer = GameManager.IsPlayer(boxer);
        var profile = isPlayer ? new() { ClanSkillList = Clans.clanSkillItemList, ClanSkillSlot = Clans.clanSkillSlotInfo } : Clans.currentWarTargetProfile;
        if (profile != null)
            ClanBuffs.ApplyClanBattleBuff(boxer, profile, attacks: isPlayer);
        base.Strengthen(boxer);
    }

    protected override void RequestGameResult() => MatchService.SendResult(ZRServiceAddress.url_requestGameResult, new ChallengerMatchAnalytics { EnemyMemberIdx = Target }, (result, worth, _) =>
    {
        if (result.isSuccess)
            PrepareGameResult(worth);
        else
            OnRequestGameResultError(result);
    }, With);

    static JsonData With(JsonData body)
    {
        body["TARGET_MEMBER_IDX"] = Target;
        return body;
    }
}

/// <summary>Before an attack in a duel: how strong both are, and how often the player can still attack.</summary>
public sealed class ClanDuelPreview : MatchPreview
{
    public OpponentCompare _opponentCompare = null!;
    public UILabelHelper story = null!, attacks = null!;

    public override void Init()
    {
        base.Init();
        _opponentCompare.Init();
        var clans = ClanManager.instance;
        story.DoRefresh([clans.selectedWarStageInfo?.MemberName, clans.OtherWarClan]);
        attacks.DoRefresh([clans.WarAttacksLeft]);
    }
}
