/*
 * Runs a fight against the clan's boss on top of BossBattleFightMode, with the ID of the stage as
 * the boss index. The start is asked of BossBattleService. At the end the record is built once and
 * sent, and its damage goes with the package from the answer to the result panel.
 */
using Game.Features.Matches.Bosses.Result;

namespace Game.Features.Matches.Bosses;

/// <summary>Two minutes against the boss of the clan. Nobody has to beat him alone: what counts is how much of his health he loses.</summary>
[Mode(GameType.ClanBossBattleFightMode)]
[WaitsIn(GameType.ClanBossBattleMainMode)]
public sealed class ClanBossBattleFightMode : BossBattleFightMode
{
    ClanBossBattleResultAnalytics? _record;

    public override MatchType matchType => MatchType.CLANBOSS;

    public override string hud => "RoundPanel_ClanBossBattle";

    public override GameSceneType resultScene => GameSceneType.ClanBossBattleResult;

    public override GameSceneType[] home => [GameSceneType.ClanBossBattleMain, GameSceneType.Menu];

    public override void RequestGameStart(Action<QuorinsResult> onEnd) => BossBattleService.RequestClanBossStart(stage?.ID ?? 0, onEnd);

    public override string GetBackgroundName(GameSceneData? scene) => BossBattleTable.Instance.GetClanBoss(stage?.ID ?? 0)?.BackGroundName ?? base.GetBackgroundName(scene);

    protected override void StartGame()
    {
        // Cleared before the base starts, or the next fight would send the record of this one.
        _record = null;
        base.StartGame();
    }

    protected override void RequestGameResult()
    {
        // A second call in the same fight sends the record already made.
        if (_record == null)
        {
            // IS_BREAK needs a boss who is still alive and has no more health than the damage: 500
            // left and 500 dealt is a break. Without boss info the comparison is false.
            _record = MakeRecord(new ClanBossBattleResultAnalytics { BOSS_IDX = stage?.ID ?? 0 });
            (_record.BOSS_DEC_HP, _record.IS_BREAK) = (_record.DP_DAMAGE, bosses.IsClanBossAlive && bosses.CurrentClanBossInfo?.BossRemainHp <= _record.DP_DAMAGE);
            _record.ClanBossCharacterList = [.. Team.Select(Describe<ClanBossBattleCharacter>)];
        }

        var damage = _record.DP_DAMAGE;
        BossBattleService.RequestClanBossResult(_record, OnRequestGameResultError, package =>
            ShowResult(new() { { UIClanBossBattleResultPanel.PACKAGE_ID, package }, { UIClanBossBattleResultPanel.CLANBOSS_DAMAGE, damage } }));
    }
}
