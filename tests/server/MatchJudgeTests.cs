using Server.Features.Matches;

namespace Server.Tests;

/// <summary>What can have happened in a match, by the clock of the server.</summary>
public sealed class MatchJudgeTests
{
    static readonly MatchRules _usual = new() { rounds = 3, seconds = 60 }, _arcade = MatchRules.Of(MatchType.ARCADE) with { rounds = 3, seconds = 60 };
    static readonly MatchRules _ladder = MatchRules.Of(MatchType.EVENT) with { rounds = 3, seconds = 60 };
    static readonly MatchRules _tag = MatchRules.Of(MatchType.TAGMATCH) with { seconds = 90 };
    static readonly MatchRules _boss = MatchRules.Of(MatchType.BOSS_BATTLE) with { seconds = 240 }, _clanBoss = MatchRules.Of(MatchType.CLANBOSS) with { seconds = 120 };

    static IEnumerable<TestCaseData> Honest()
    {
        yield return Case("a quick knock-out", _usual, 22, Won(8) with { End = MatchEnd.KnockOut, Deeds = 60 });
        yield return Case("ahead at the last bell", _usual, 230, Won(180) with { Round = 3, End = MatchEnd.Points, Deeds = 400 });
        yield return Case("behind at the last bell", _arcade, 230, Lost(180) with { Round = 3, End = MatchEnd.Points, HasLanded = false });
        yield return Case("given up before the first bell", _usual, 3, Lost(0) with { End = MatchEnd.GivenUp, Deeds = 12, HasLanded = false });
        yield return Case("hours of pause", _usual, 9000, Won(70) with { Round = 2, End = MatchEnd.KnockOut, Deeds = 250 });
        yield return Case("a clock of the client that runs ahead", _usual, 150, Won(180) with { Round = 3, End = MatchEnd.Points });
        yield return Case("a knock-out in the last second of a round that was told too long", _usual, 48.9, Won(61) with { Round = 1, End = MatchEnd.KnockOut });
        yield return Case("the first moment in which somebody can have won", _usual, 12, Won(12) with { End = MatchEnd.KnockOut, Deeds = 130 });
        yield return Case("blows while the clock stands", _usual, 40, Won(30) with { End = MatchEnd.KnockOut, Deeds = 340 });
        yield return Case("ahead by a clock that lags", _usual, 230, Won(177) with { Round = 3, End = MatchEnd.Points });
        yield return Case("ahead without a blow", _usual, 230, Won(180) with { Round = 3, End = MatchEnd.Points, HasLanded = false });

        // What the best readers of tools/bouts reach with boxers who are far too strong for it.
        yield return Case("a tag match", _tag, 120, Lost(90) with { Fallen = 14, Standing = 11, Yield = 22_400 });
        yield return Case("a boss at his first stage", _boss, 70, Won(43) with { Fallen = 3, Standing = 0, Yield = 6800, Deeds = 30 });
        yield return Case("the boss of a clan", _clanBoss, 150, Lost(120) with { Fallen = 2, Yield = 15_750 });
    }

    static IEnumerable<TestCaseData> Impossible()
    {
        yield return Case("ahead before the last bell", _usual, 100, Won(61) with { Round = 2, End = MatchEnd.Points });
        yield return Case("ahead where only a knock-out wins", _arcade, 230, Won(180) with { Round = 3, End = MatchEnd.Points });
        yield return Case("ahead on the ladder of an event", _ladder, 230, Won(180) with { Round = 3, End = MatchEnd.Points });
        yield return Case("a fourth round", _usual, 300, Won(200) with { Round = 4, End = MatchEnd.KnockOut });
        yield return Case("a round before the first", _usual, 300, Won(20) with { Round = -1, End = MatchEnd.KnockOut });
        yield return Case("a round of a minute and two seconds", _usual, 300, Won(62) with { Round = 1, End = MatchEnd.KnockOut });
        yield return Case("less than no time", _usual, 300, Lost(-1));
        yield return Case("a victory of somebody who gave up", _usual, 300, Won(60) with { End = MatchEnd.GivenUp });
        yield return Case("damage without a blow", _clanBoss, 150, Lost(120) with { Yield = 1, HasLanded = false });
        yield return Case("a fall without a blow", _clanBoss, 150, Lost(120) with { Fallen = 1, HasLanded = false });
        yield return Case("less damage than none", _clanBoss, 150, Lost(120) with { Yield = -1 });
        yield return Case("fewer falls than none", _clanBoss, 150, Lost(120) with { Fallen = -1 });
        yield return Case("a boss who falls each second", _boss, 50, Lost(40) with { Fallen = 13 });
        yield return Case("a knock-out without a blow", _usual, 60, Won(30) with { End = MatchEnd.KnockOut, HasLanded = false });
        yield return Case("a knock-out on the way to the ring", _usual, 6, Won(5) with { End = MatchEnd.KnockOut });
        yield return Case("more time than went by", _usual, 60, Lost(170) with { Round = 3, End = MatchEnd.KnockOut });
        yield return Case("more deeds than anybody has hands for, of all kinds together", _usual, 60, Won(30) with { End = MatchEnd.KnockOut, Deeds = 700 });
        yield return Case("a great tag match of no seconds", _tag, 3600, Lost(0) with { Standing = 20, Yield = 60_000 });
        yield return Case("all phases of a boss in a second, told as a defeat", _boss, 5, Lost(1) with { Fallen = 3, Standing = 0, Yield = 3000 });
        yield return Case("a boss who still stands", _boss, 200, Won(180) with { Fallen = 2, Standing = 1 });
        yield return Case("a quarter of a million from a clan's boss", _clanBoss, 120, Lost(100) with { Yield = 250_000 });
    }

    [TestCaseSource(nameof(Honest))]
    public void WhatHappensIsBelieved(MatchRules rules, double passed, MatchClaim claim) => Assert.That(MatchJudge.FaultOf(claim, rules, passed), Is.Null);

    [TestCaseSource(nameof(Impossible))]
    public void WhatCantBeIsNot(MatchRules rules, double passed, MatchClaim claim) => Assert.That(MatchJudge.FaultOf(claim, rules, passed), Is.Not.Null);

    static TestCaseData Case(string name, MatchRules rules, double passed, MatchClaim claim) => new TestCaseData(rules, passed, claim).SetName(name);

    static MatchClaim Won(int seconds) => new(MatchType.ANY, 1, seconds, IsWon: true);

    static MatchClaim Lost(int seconds) => new(MatchType.ANY, 1, seconds, IsWon: false);
}
