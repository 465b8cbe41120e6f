using Engine;
using Game.Features.Matches.Master;

namespace Desktop;

/// <summary>An attack in the master league under the conditions of a season, without a login or a server.</summary>
[Mode(GameType.MasterLeagueIngameFightMode)]
public sealed class MasterAttack : MasterLeagueIngameFightMode
{
    BasePlayerData _attacker = null!;

    /// <summary>Once it is decided.</summary>
    public Action onDecided = static () => { };

    /// <param name="force">By so many percent attackers hit harder.</param>
    /// <param name="habits">How the defender boxes.</param>
    public static MasterAttack Open(MasterLeagueScheduleInfo season, eMasterLeagueState phase, int force, MatchUserProfile attacker, MatchUserProfile defender, GamePlayData habits) =>
        BoutStage.Begin<MasterAttack>(mode =>
        {
            MasterLeagueManager.instance.SetSeason(season.Number, phase, season, eMasterLeaguePlayerType.PARTICIPATOR);
            mode._attacker = new BasePlayerDataBuilder(attacker).Build()!;
            GameManager.searchedPlayerData = new BasePlayerDataBuilder(defender).Build()!;
            GameManager.searchedPlayerData.SetPlayData(habits);
            InGameBuffManager.SetValue(new() { ["GAME_DAMAGE_BUF_RATE"] = force });
        });

    public override (BasePlayerData? owner, int boxerId) GetCorner(bool isPlayer) => isPlayer ? (_attacker, 0) : base.GetCorner(isPlayer);

    protected override void RequestGameResult()
    {
        onDecided();
        GameManager.QuitGame();
    }
}
