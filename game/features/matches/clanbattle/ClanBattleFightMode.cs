/*
 * Runs an attack on a member of another clan, with both boxers and the defender's health taken
 * from the ClanFight that ClanManager holds. Open empties the mode and begins it, and GetCorner,
 * GetCondition and Strengthen supply the boxers. RequestGameResult sends the outcome, and the
 * points and coins of the answer go to the result screen.
 */
namespace Game.Features.Matches.ClanBattle;

/// <summary>An attack on a boxer of another clan. He still has the wounds of those who came before.</summary>
[Mode(GameType.ClanBattleFightMode)]
public sealed class ClanBattleFightMode : PvPFightMode
{
    /// <summary>
    /// Built by the first GetCorner for each side and kept, so that later calls return the same
    /// object until Open clears them.
    /// </summary>
    BasePlayerData? _own, _opponent;

    /// <summary>What the attack brought the clan.</summary>
    int _points;

    public override MatchType matchType => MatchType.CLANBATTLE;

    public override bool isClanFight => true;

    public override bool showsFilms => false;

    public override ResultParts parts => ResultParts.None;

    public override string resultNote => _points > 0 ? StringTable.Instance.Format("Scene_ClanBattleResult_Points", _points) ?? "" : "";

    public override GameSceneType[] home => [GameSceneType.ClanBattlePlay, GameSceneType.ClanHub];

    protected override GamePlayData? habits => Fight?.Habits;

    protected override long starPoints => Fight?.Opponent.SCORE ?? 0;

    /// <summary>
    /// Read from the manager at each use and not kept, so it can be null and its readers fall back
    /// to defaults.
    /// </summary>
    static ClanFight? Fight => ClanManager.instance.Fight;

    /// <summary>From the defender straight to the ring.</summary>
    public static void Open()
    {
        if (GameManager.FindModeByType(GameType.ClanBattleFightMode) is not ClanBattleFightMode match)
            return;

        // The fields below are emptied before GetCorner is called, or it would hand back the
        // opponent of an earlier attack as searchedPlayerData.
        Npc.Leave();
        (match._own, match._opponent, match._points) = (null, null, 0);
        (GameManager.match, GameManager.searchedPlayerData) = (match, match.GetCorner(isPlayer: false).owner);
        match.Begin();
    }

    public override string GetBackgroundName(GameSceneData? scene) => GameCustomTable.Instance.GetClanBattleFightStageName();

    public override (BasePlayerData? owner, int boxerId) GetCorner(bool isPlayer) => isPlayer
        ? (_own ??= new BasePlayerDataBuilder(Fight?.Own).Build(), 0)
        : (_opponent ??= new BasePlayerDataBuilder(Fight?.Opponent).Build(), 0);

    public override (float hp, float dp, float rage)? GetCondition(Character boxer)
    {
        // Health is a percentage: 40 with a maxHP of 500 gives 200. The player, a missing fight
        // and a health of 0 or less all get the full maximum.
        var left = GameManager.IsPlayer(boxer) || Fight is not { Health: > 0 } fight ? 1 : fight.Health / 100f;
        return (boxer.maxHP * left, boxer.maxHP * left, 0);
    }

    protected override void Strengthen(Character boxer)
    {
        var isPlayer = GameManager.IsPlayer(boxer);
        // Each boxer gets the buffs of his own profile, with attacks true for the player only.
        // Without a fight only the base does its part.
        if ((isPlayer ? Fight?.Own : Fight?.Opponent) is { } profile)
            ClanBuffs.Apply(boxer, profile, attacks: isPlayer);
        base.Strengthen(boxer);
    }

    protected override void RequestGameResult()
    {
        // Once the battle is no longer playing, nothing is sent and the popup takes the place of
        // the result.
        if (!ClanManager.instance.IsClanBattlePlaying)
        {
            ClanManager.instance.ShowBattleDayOverPopup();
            return;
        }

        ClanManager.SendClanBattleResult(MakeBattleAnalytics(), (points, coins) =>
        {
            // Set before ShowResult, since resultNote reads it.
            _points = points;
            // Without coins the rewards are null, not an entry of 0.
            ShowResult(null, rewards: coins > 0 ? [new(RewardTypes.REWARD_ITEM, ConsumeItemTable.Instance.GetClanCoinID, coins)] : null);
        });
    }

    /// <summary>Whoever lost without leaving a wound tells what the defender had before.</summary>
    static ClanMatchResultAnalytics MakeBattleAnalytics()
    {
        // Needs a fight, an enemy and preset data for both boxers; a null among them throws.
        var (manager, fight) = (ClanManager.instance, Fight!);
        // Rounded up, so that 1 of 500 still counts as 1 percent and not as beaten. The upper
        // limit keeps the defender from leaving with more than he brought.
        var health = Math.Clamp((int)MathF.Ceiling(100 * GameManager.enemy!.curHP / GameManager.enemy.maxHP), 0, fight.Health);
        // For enemy_current_hp a defeat with a computed health of 0 sends the earlier value: 60
        // before and 0 now sends 60, while a win sends 0.
        return new()
        {
            Winner = GameManager.isPlayerWin ? eWinnerType.PLAYER : eWinnerType.ENEMY, my_character_id = fight.Own.Character_preset_data!.Character_id,
            battle_number = manager.GetBattleNumber(fight.Own.MemberIdx), enemy_battle_number = fight.Target.Battle_Number,
            enemy_current_hp = GameManager.isPlayerWin || health > 0 ? health : fight.Health, enemy_clan_inx = fight.Target.ClanIdx, clan_inx = manager.ClanIdx,
            enemy_member_idx = fight.Target.MemberIdx, enemy_character_id = fight.Opponent.Character_preset_data!.Character_id, play_round = GameManager.currentRoundCount,
            play_second = (int)MathF.Ceiling(GameTime.totalRoundTime), ko = GameManager.isKO, blind = fight.IsBlind, NewReplayData = NewReplayManager.instance.replayData,
        };
    }
}
