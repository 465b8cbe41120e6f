namespace Game.Features.Clans;

/// <summary>An attack in a clan battle: who meets whom, as both are when it begins.</summary>
/// <param name="Target">Whose boxer it is, and how his others stand.</param>
/// <param name="Health">Of the defender, in percent.</param>
/// <param name="IsBlind">He was hidden until now.</param>
/// <param name="Habits">How his player boxes, as far as the server has seen it.</param>
public sealed record ClanFight(MatchUserProfileHub Own, MatchUserProfileHub Opponent, ClanMatchVersusMember Target, int Health, bool IsBlind, GamePlayData? Habits);

public sealed partial class ClanManager
{
    /// <summary>The attack that runs, or the last one.</summary>
    public ClanFight? Fight { get; private set; }

    /// <summary>With whom a member, or an opponent, defends; none in a place that he left empty.</summary>
    public static void SendClanBattleMatchingPresetInfo(long clanIndex, long memberIndex, Action<MatchUserProfileHub?[]> done) =>
        ClanService.RequestClanMatchPlayerData(clanIndex, memberIndex, (result, boxers) =>
        {
            if (Passes(result))
                done(boxers);
        });

    /// <summary>Begins an attack, unless the time is over.</summary>
    /// <param name="slot">Of the defender, from 0.</param>
    public void SendClanBattleStart(int characterID, ClanMatchVersusMember target, int slot, MatchUserProfileHub opponent, Action done)
    {
        if (!IsClanBattlePlaying)
        {
            ShowBattleDayOverPopup();
            return;
        }

        ClanService.RequestClanMatchStart(characterID, opponent, target.ClanIdx, (result, answer) =>
        {
            if (!Passes(result) || answer.ToObject<MatchUserProfileHub>("PICKED_MY_DATA") is not { } own)
                return;
            var defender = target.Defender(slot);
            Fight = new(own, opponent, target, defender.Health, defender.IsHidden(slot), answer.ToObject<GamePlayData>("GAME_PLAY_DATA"));
            done();
        });
    }

    /// <param name="done">With points and coins that it brought; both 0 after a refusal, of which the player has read.</param>
    public static void SendClanBattleResult(ClanMatchResultAnalytics battleResultAnalytics, Action<int, int> done) => ClanService.RequestClanMatchResult(battleResultAnalytics, (result, answer) =>
    {
        if (!result.isSuccess && !ClanRefusals.Tell(result))
            return;
        done(answer.ToObject<int>("ADD_CLAN_BATTLE_POINT"), answer.ToObject<int>("ADD_CLAN_COIN"));
    });
}
