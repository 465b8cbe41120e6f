namespace Career;

/// <summary>Meets the boss of these weeks once a day, at the hardest stage that asks for no more than he has.</summary>
sealed class MeetBosses : IHabit
{
    const int Team = 3, Seconds = 160;

    static readonly int[] _asks = [12, 25, 45, 70, 100];

    public int Order => 60;

    public void Act(Player player)
    {
        if (player.Profile.Level < 16 || player.Account.Get<Boxers>().Presets.Count < Team || !player.IsFirstToday(this))
            return;

        var strength = Strength.Of(AccountDataManager.UserData!).Total;
        var stage = Math.Max(1, Array.FindLastIndex(_asks, asked => asked <= strength) + 1);
        if (player.Send("BossBattle/RequestBossBattleInfo") is not { } answer || answer.ToObject<BossBattleSeason>("BOSS_BATTLE_SEASON") is not { event_idx: var boss }
            || player.Send("BossBattle/RequestBossBattleInfo", ("IS_READ", true)) == null || player.Send("BossBattle/RequestBossBattleStart", ("EVENT_IDX", boss), ("IS_PRACTICE_MODE", false)) == null)
            return;

        player.Remember($"boss-{stage}");

        // Whoever is as strong as he asks wins about half of the fights.
        var isWon = player.Fights(strength >= _asks[stage - 1] ? 0.5 : 0.2);
        player.Send("BossBattle/RequestBossBattleResult", ("EVENT_IDX", boss), ("IS_PRACTICE_MODE", false), ("BOSS_BATTLE_RESULT", new BossBattleResultAnalytics
        {
            Event_idx = boss, STAGE = stage, Winner = isWon ? eWinnerType.PLAYER : eWinnerType.ENEMY, PLAY_TIME = Seconds, DP_DAMAGE = 5000, DP_RECEIVE_DAMAGE = 5000, MEGA_DAMAGE = 800,
            EVADE_HOOK = 8, QTE_SCORE = 400, DOWN_CHARACTER_COUNT = isWon ? 2 : Team, BOSS_DOWN_COUNT = isWon ? 3 : 2,
        }));
    }
}
