using static Rules.Wire.ZRServiceAddress.KnockOut;

namespace Career;

/// <summary>Two evenings a week he sends his boxers into the knock-out, one after another.</summary>
sealed class RunKnockout : IHabit
{
    /// <summary>What a match costs him, and a victory gives back.</summary>
    const double Wounds = 0.35, Recovery = 0.2;

    /// <summary>What his other boxers are worth beside the leader.</summary>
    const double OfOthers = 0.6;

    public int Order => 60;

    public void Act(Player player)
    {
        if (player.Now.DayOfWeek is not (DayOfWeek.Wednesday or DayOfWeek.Saturday) || !player.Account.IsOpen("Knockout") || !player.IsFirstToday(this))
            return;

        if (player.Send(url_requestKnockoutPlayerInfo) is { } week && (bool)week["IS_PREV_REWARD"]!)
            player.Send(url_requestKnockoutWeeklyReward);
        player.Send(url_requestKnockoutSetChallenge);
        player.Remember("knockout");
        foreach (var boxer in player.Account.Get<Boxers>().Presets.OrderByDescending(boxer => boxer.Main).Take(3).Select(boxer => boxer.Character_id).ToList())
            if (player.Send(url_requestKnockSelectCharacter, ("CHARACTER_ID", boxer)) != null)
                FightOn(player, boxer, Strength.Of(AccountDataManager.UserData!).Total * (boxer == player.Boxer ? 1 : OfOthers));
    }

    static void FightOn(Player player, int boxer, double strength)
    {
        var health = 1.0;
        while (health > 0 && player.Send(url_requestKnockoutMatchInfo)?["PICKED_NPC_DATA"] is { } found && player.Send(url_requestKnockoutMatchStart) != null)
        {
            var opponent = JsonMapper.ToObject<MatchUserProfile>(found.ToJson())!;
            var isWon = player.Fights(Strength.ChanceOf(strength * (0.6 + 0.4 * health), Strength.OfLeague(opponent.SCORE)));
            health = isWon ? Math.Min(1, Math.Max(0.05, health - Wounds) + Recovery) : 0;
            player.Send(url_requestKnockoutMatchResult, ("KOUT_RESULT", new KnockOutMatchAnalytics
            {
                Winner = isWon ? eWinnerType.PLAYER : eWinnerType.ENEMY, PlayedRoundTime = 90, EnemyMemberIdx = opponent.MemberIdx, my_character_id = boxer,
                PLAYER_CURRENT_DP = (int)(health * 1000), ENEMY_CURRENT_DP = isWon ? 0 : 500, PLAYER_HAS_LANDED = isWon,
            }));
        }
    }
}
