namespace Game.Features.Clans.Battle;

/// <summary>An attack on a boxer of another clan. He still has the wounds of those who came before.</summary>
[Mode(GameType.ClanBattleFightMode)]
public class ClanBattleFightMode : PvPFightMode
{
    BasePlayerData? _own, _opponent;

    /// <summary>The one that runs, or the last one; none before the first.</summary>
    public ClanBattleAttack? Attack { get; set; }

    /// <summary>What the attack brought the clan.</summary>
    int _points;

    public override MatchType matchType => MatchType.CLANBATTLE;

    public override bool isClanFight => true;

    public override bool showsFilms => false;

    /// <summary>Others wait for this defender. Who has to go gives up.</summary>
    public override PauseRule pauses => PauseRule.Never;

    public override string resultTitle => "Scene_ClanMatchResult_Title";

    public override ResultParts parts => ResultParts.None;

    public override string resultNote => _points > 0 ? StringTable.Instance.Format("Scene_ClanBattleResult_Points", _points) ?? "" : "";

    public override GameSceneType[] home => [GameSceneType.ClanBattlePlay, GameSceneType.ClanHub];

    protected override GamePlayData? habits => Attack?.OPPONENT_GAME_PLAYDATA;

    protected override long starPoints => Attack?.OPPONENT_MATCHUSERPROFILE.SCORE ?? 0;

    static ClanManager Clans => ClanManager.instance;

    /// <summary>From the defender straight to the ring.</summary>
    public static void Open(ClanBattleAttack attack)
    {
        if (GameManager.FindModeByType(GameType.ClanBattleFightMode) is not ClanBattleFightMode match)
            return;

        Npc.Leave();
        match.Attack = attack;
        (match._own, match._opponent, match._points) = (null, null, 0);
        (GameManager.match, GameManager.searchedPlayerData) = (match, match.GetCorner(isPlayer: false).owner);
        match.Begin();
    }

    public override string GetBackgroundName(GameSceneData? scene) => GameCustomTable.Instance.GetClanBattleFightStageName();

    public override (BasePlayerData? owner, int boxerId) GetCorner(bool isPlayer) => isPlayer
        ? (_own ??= new BasePlayerDataBuilder(Attack?.MY_PLAYER_MATCHUSERPROFILE).Build(), 0)
        : (_opponent ??= new BasePlayerDataBuilder(Attack?.OPPONENT_MATCHUSERPROFILE).Build(), 0);

    public override (float hp, float dp, float rage)? GetCondition(Character boxer)
    {
        var left = !GameManager.IsPlayer(boxer) && Attack is { OPPONENT_HP_PERCENT: > 0 and var percent } ? percent / 100f : 1;
        return (boxer.maxHP * left, boxer.maxHP * left, 0);
    }

    protected override void Strengthen(Character boxer)
    {
        var isPlayer = GameManager.IsPlayer(boxer);
        if ((isPlayer ? Attack?.MY_PLAYER_MATCHUSERPROFILE : Attack?.OPPONENT_MATCHUSERPROFILE) is { } profile)
            ClanBuffs.ApplyClanBattleBuff(boxer, profile, attacks: isPlayer);
        base.Strengthen(boxer);
    }

    public override void OnGameResult()
    {
        if (Clans.IsClanBattlePlaying)
            base.OnGameResult();
        else
            Clans.ShowBattleDayOverPopup();
    }

    protected override void RequestGameResult() => ClanManager.SendClanBattleResult(MakeBattleAnalytics(Attack!), (result, _, points, _, coins, _) =>
    {
        if (result is { isSuccess: false, errorTag: QuorinsResult.ErrorTag.CLIENT })
            OnRequestGameResultError(result);
        else
            PrepareClanBattleGameResult(coins, points);
    });

    void PrepareClanBattleGameResult(int coins, int points)
    {
        _points = points;
        PrepareGameResult(null, rewards: coins > 0 ? [new(RewardTypes.REWARD_ITEM, ConsumeItemTable.Instance.GetClanCoinID, coins)] : null);
    }

    /// <summary>Whoever lost without leaving a wound tells what the defender had before.</summary>
    static ClanMatchResultAnalytics MakeBattleAnalytics(ClanBattleAttack attack)
    {
        var (own, opponent, before) = (attack.MY_PLAYER_MATCHUSERPROFILE, attack.OPPONENT_MATCHUSERPROFILE, Math.Clamp(attack.OPPONENT_HP_PERCENT, 1, 100));
        var health = Math.Clamp((int)MathF.Ceiling(100 * GameManager.enemy!.curHP / GameManager.enemy.maxHP), 0, before);
        return new()
        {
            Winner = GameManager.isPlayerWin ? eWinnerType.PLAYER : eWinnerType.ENEMY, my_character_id = own.Character_preset_data!.Character_id,
            battle_number = Clans.GetBattleNumber(own.MemberIdx), enemy_battle_number = Clans.GetBattleNumber(opponent.MemberIdx),
            enemy_current_hp = GameManager.isPlayerWin || health > 0 ? health : before, enemy_clan_inx = Clans.FindFighter(opponent.MemberIdx)?.clanIndex ?? 0, clan_inx = Clans.ClanIdx,
            enemy_member_idx = opponent.MemberIdx, enemy_character_id = opponent.Character_preset_data!.Character_id, play_round = GameManager.currentRoundCount,
            play_second = (int)MathF.Ceiling(GameTime.totalRoundTime), ko = GameManager.isKO, blind = attack.IS_BLIND_MATCH, NewReplayData = NewReplayManager.instance.replayData,
        };
    }
}
