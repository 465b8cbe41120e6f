/*
 * Tests what fights bring a player: experience that lifts him a level, a line in the clan chat for
 * a high knock-out score, and the points in the popup after a match. The first two write a
 * starting state straight into the account, send requests, move the server's clock by hand, and
 * then read the account or the clan back. The last one fills in a match record itself and only
 * looks at the analysis made from it, so it sends no request.
 */
using Server.Features.Matches.Knockout;

namespace Server.Tests;

public sealed partial class PriceTests
{
    /// <summary>Each of these matches brings him to his next level: all his boxers are better at once.</summary>
    [Test]
    public void WhatHisMatchesTeach()
    {
        var berta = new Guest(_server);
        berta.Begin("Berta");
        _server.Befriend(berta);
        var opponent = Use("ChallengerMatch/requestMatchPlayer").ToObject<MatchUserProfile>("PICKED_NPC_DATA")!.MemberIdx;
        Fight("ChallengerMatch/requestGameStart", "ChallengerMatch/requestGameResult", new ChallengerMatchAnalytics { EnemyMemberIdx = opponent }, ("ENEMY_MEMBER_IDX", opponent));
        var group = Use("DivisionLeague/RequestDivisionRanking").ToObject<List<DivisionRankingProfileData>>("RANKING_DATA")!;
        // Picks the entry just before his own in the ranking list. He must not be the first there:
        // an index of 0 would give -1, and the list would throw.
        var ranker = group[group.FindIndex(one => one.MEMBER_IDX == _server.Member) - 1].MEMBER_IDX;
        Fight(ZRServiceAddress.url_requestRankerMatchStart, ZRServiceAddress.url_requestRankerMatchResult, new RankerMatchAnalytics { EnemyMemberIdx = ranker }, ("NPC_MEMBER_IDX", ranker));
        Fight(ZRServiceAddress.url_requestSocialMatchStart, ZRServiceAddress.url_requestSocialMatchResult, new SocialMatchAnalytics { EnemyMemberIdx = berta.Member },
            ("NPC_MEMBER_IDX", berta.Member));

        void Fight(string start, string end, MatchAnalytics record, params (string, object)[] body)
        {
            // Leaves him one point short of what the table asks for the next level, so any
            // experience from the match tips him over. It is worked out anew in each call, because
            // the fight before has already raised his level.
            _server.Change(account => account.Change<ProfileData>().Exp = LevelTable.Instance[(short)(account.Get<ProfileData>().Level + 1)]!.requireExp - 1);
            Tells(start, body);
            // The clock moves by the same 30 seconds that the record below names as the time
            // played.
            _server.Now += TimeSpan.FromSeconds(30);
            (record.Winner, record.CurrentRoundCount, record.PlayedRoundTime) = (eWinnerType.PLAYER, 1, 30);
            (record.PlayerCurrentHP, record.PlayerMaxHP, record.EnemyMaxHP) = (100, 100, 100);
            (record.PlayerAnalytics, record.EnemyAnalytics) = (new() { successfulAttacksCount = 9 }, new() { isKoDown = true });
            // Read after the start and before the result, so that only the result can account for
            // the new level. A gain of two levels would fail just as a gain of none does.
            var level = _server.Account.Get<ProfileData>().Level;
            Tells(end, ("MATCH_ANALYTICS", record));
            Assert.That(_server.Account.Get<ProfileData>().Level, Is.EqualTo(level + 1));
        }
    }

    /// <summary>Once their week is over.</summary>
    [TestCase(1_000_000, 1)]
    [TestCase(1, 0)]
    public void AClanHearsWhoWasAmongTheFirstOfTheKnockOuts(int score, int news)
    {
        ClanTests.Found(_server, "Two Corners");
        Use("KnockOut/RequestKnockoutPlayerInfo");
        _server.Change(account => account.Change<KnockoutRun>().Info.today_max_score = score);
        // Seven days cross the end of a week on whichever weekday the test begins. The score has
        // to be written before that, while its week still runs.
        _server.Now += TimeSpan.FromDays(7);
        _server.Login();
        Use("Game/requestGameData");
        Assert.That(_server.Account.Home.Clans.Of(_server.Member)!.Chat.All.Count(line => line.What!.Kind == ClanMessageType.ScenePanelChatMessage_System_KOMode_Rank_In), Is.EqualTo(news));
    }

    /// <summary>The popup after a match says where each point comes from: of offence, of defence, and of what the crowd came for.</summary>
    [TestCase(eWinnerType.PLAYER, 1, 40, GainInitiative.BothSuccess, GroggyScore.BothSuccess, "46 of 60: 10 3 8 15 10; 13 of 25: 9 3 1; 18 of 20: 5 5 5 3")]
    [TestCase(eWinnerType.PLAYER, 2, 100, GainInitiative.FirstAttackSuccess, GroggyScore.SuccessGroggy, "37 of 60: 10 3 8 6 10; 13 of 25: 9 3 1; 14 of 20: 4 4 3 3")]
    [TestCase(eWinnerType.PLAYER, 3, 180, GainInitiative.FirstAttackAttempt, GroggyScore.DefenseGroggy, "28 of 60: 10 3 8 0 7; 13 of 25: 9 3 1; 11 of 20: 3 2 3 3")]
    [TestCase(eWinnerType.ENEMY, 3, 180, GainInitiative.Invalid, GroggyScore.BothFail, "24 of 60: 10 3 8 0 3; 13 of 25: 9 3 1; 3 of 20: 0 0 0 3")]
    [TestCase(eWinnerType.ENEMY, 2, 100, GainInitiative.BothSuccess, GroggyScore.BothSuccess, "21 of 60: 10 3 8 0 0; 13 of 25: 9 3 1; 18 of 20: 5 5 5 3")]
    public void WhatAMatchIsWorth(eWinnerType winner, int round, int seconds, GainInitiative first, GroggyScore groggy, string worth)
    {
        // The damage and the critical hits (3 of 10) are the same in every case, so 10 3 8, 9 3 1
        // and the closing 3 never change. The rest follows the parameters: a win in round 1 or 2
        // gives 10 for the result and in round 3 gives 7, while a loss in round 3 gives 3 and in
        // round 2 gives 0.
        var result = new MatchAnalytics
        {
            Winner = winner, CurrentRoundCount = round, PlayedRoundTime = seconds, PlayerCurrentHP = 50, PlayerMaxHP = 80, EnemyCurrentHP = 30, EnemyMaxHP = 90,
            PlayerAnalytics = new()
            {
                totalAttackDamage = 100, counterAttackDamage = 15, comboAttackDamage = 40, successfulCriticalCount = 3, failureCriticalCount = 7,
                gainInitiative = first, groggyScore = groggy, megaPunchScore = (MegaPunchScore)groggy,
            },
            EnemyAnalytics = new() { counterAttackDamage = 20, comboAttackDamage = 50, isKoDown = round < 3 },
        }.Analysis();
        // Each part is a total, its maximum and the points that make up the total, so a wrong sum
        // shows as well as a wrong point. In the first case 10 + 3 + 8 + 15 + 10 = 46, 9 + 3 + 1 =
        // 13 and 5 + 5 + 5 + 3 = 18.
        string[] parts =
        [
            $"{result.TOTAL_OFFENSE_SCORE} of {result.MAX_OFFENSE_SCORE}: {result.DAMAGE_TO_ENEMY} {result.COUNTER_DAMAGE_TO_ENEMY} {result.COMBO_DAMAGE_TO_ENEMY} "
                + $"{result.WIN_TIME_SCORE} {result.GAME_RESULT_SCORE}",
            $"{result.TOTAL_DEFENSE_SCORE} of {result.MAX_DEFENSE_SCORE}: {result.REMAIN_PLAYER_HP} {result.COUNTER_DAMAGE_MANAGEMENT_LEVEL} {result.COMBO_DAMAGE_MANAGEMENT_LEVEL}",
            $"{result.TOTAL_ENTERTAINER_SCORE} of {result.MAX_ENTERTAINER_SCORE}: {result.MEGA_PUNCH_SCORE} {result.GAIN_INITIATIVE_SCORE} {result.GROGGY_SCORE} {result.CRITICAL_SUCCESS_RATE_SCORE}",
        ];
        Assert.That(string.Join("; ", parts), Is.EqualTo(worth));
    }
}
