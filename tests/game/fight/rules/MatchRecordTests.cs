/*
 * Checks how a boxer's fight record is written to JSON, summed over fights and reset. Each test
 * builds its own records, so nothing is shared between them; the last one turns to the evade
 * averages worked out from lists of counters.
 */
namespace Game.Tests.Fight.Rules;

/// <summary>The record of one boxer travels to the server and is added up over several fights.</summary>
public sealed class MatchRecordTests
{
    [Test]
    public void ACounterIsMadeByTheFirstCount()
    {
        var record = new GameResultAttribute();
        record.Reset();
        // Read as text, because the JSON key differs from the member evadeSuccess. A counter
        // without a count is written as null, and line by line the round trip below keeps it so.
        Assert.That(JsonMapper.ToJson(record), Does.Contain("\"EvadeSuccessCount\":{\"Values\":null}"));

        record.evadeSuccess.Count(AttackType.Hook);
        record.evadeAttackCounts[1].Count(AttackType.Jab);
        var back = JsonMapper.ToObject<GameResultAttribute>(JsonMapper.ToJson(record))!;

        Assert.That(back.evadeSuccess.hook, Is.EqualTo(1));
        Assert.That(back.evadeAttackCounts[1].jab, Is.EqualTo(1));
        Assert.That(back.evadeAttackCounts[0].values, Is.Null);
    }

    [Test]
    public void FightsAddUp()
    {
        var sum = new GameResultAttribute { jabHitCount = 2, totalAttackDamage = 10, isKoDown = true };
        var next = new GameResultAttribute { jabHitCount = 3, jabCounterCount = 1, totalAttackDamage = 5, Round2DownCount = 1, groggyScore = GroggyScore.BothSuccess };
        next.evadeFail.Count(AttackType.Uppercut);
        next.clinchEvade.evade_success = 2;

        sum.AddMemberValues(next);

        // Hits and counters both count as successes: 2 + 3 + 1 = 6.
        Assert.That((sum.jabSuccessCount, sum.totalAttackDamage, sum.GetTotalDownCount()), Is.EqualTo((6, 15f, 1)));
        // The two evades come from the clinch; the failed uppercut evade adds nothing to them.
        Assert.That((sum.evadeFail.uppercut, sum.GetTotalEvadeCount()), Is.EqualTo((1, 2)));
        Assert.That(sum.groggyScore, Is.EqualTo(GroggyScore.BothFail), "scores don't add up");
    }

    [Test]
    public void AResetKeepsTheGearOnly()
    {
        var record = new GameResultAttribute { equippedGlove = new(), Skills = [], FakeCount = 4, comboAttackDamage = 3, isSurrender = true };
        record.AddAction(ActionType.JAB);
        record.Reset();

        Assert.That((record.FakeCount, record.comboAttackDamage, record.isSurrender, record.actionList.Count), Is.EqualTo((0, 0f, false, 0)));
        Assert.That((record.equippedGlove != null, record.Skills == null, record.groggyScore), Is.EqualTo((true, true, GroggyScore.DefenseGroggy)));
    }

    [Test]
    public void RatesOfNothingAreZero()
    {
        var rates = new GameAvgEvadeData();
        rates.Set([new() { evade_success = 1, evade_fail = 1 }, new() { evade_success = 2 }], [new()], null, []);
        // The jab has 3 successes in 4 tries, and 0.5 and 1 also average 0.75. A counter without
        // tries, a null list and an empty list must neither throw nor divide by zero.
        Assert.That((rates.JabAvgEvade, rates.HookAvgEvade, rates.ClinchAvgEvade), Is.EqualTo((0.75f, 0f, 0f)));
    }
}
