using Engine.Tests;
using Game.Fight.Ai;

namespace Game.Tests.Fight.Ai;

/// <summary>What a boxer makes of the other's habits. One who counters always sees through them, so that nothing here is left to chance.</summary>
public sealed class HabitReaderTests
{
    const float Sure = 1;

    TestLoop _loop = null!;
    HabitReader _habits = null!;

    [SetUp]
    public void Ring()
    {
        (_loop, _habits) = (new(), new());
        _habits.StartRound();
    }

    [TearDown]
    public void End() => _loop.Dispose();

    [Test]
    public void ARhythmIsExpectedUntilItIsBroken()
    {
        Lead("JHJHJ");
        Assert.That((_habits.ExpectsPunch(Sure), _habits.ExpectsPunch(0)), Is.EqualTo((true, false)));

        Lead("J");
        Assert.That(_habits.ExpectsPunch(Sure), Is.False);
    }

    /// <summary>Whoever leads with jabs alone is known for it, whatever he throws out of a dodge.</summary>
    [TestCase(0.5f, true)]
    [TestCase(2, false)]
    public void AnAnswerBelongsToNoRhythm(float afterTheDodge, bool isKnown)
    {
        Lead("JJJJ");
        _habits.HearSlip();
        Wait(afterTheDodge);
        _habits.HearPunch(AttackType.Hook);
        Wait(2);
        Lead("J");

        Assert.That(_habits.ExpectsPunch(Sure), Is.EqualTo(isKnown));
    }

    [TestCase(3, 0, false)]
    [TestCase(4, 0, true)]
    [TestCase(20, 4, true, Description = "a long habit takes longer to forget")]
    [TestCase(20, 5, false)]
    public void WhoeverLeansAwayWithoutAPunchDoesSoBlindly(int blind, int seeing, bool isHabit)
    {
        for (var n = 0; n < blind + seeing; n++)
            _habits.HearDodge(seesPunch: n >= blind);

        Assert.That((_habits.LeansBlindly, _habits.MeetsDodge(Sure)), Is.EqualTo((isHabit, isHabit)));
    }

    [TestCase(6, false)]
    [TestCase(8, true)]
    public void WhoeverNeverLeadsGetsNothingHeavy(float seconds, bool isKnown)
    {
        Wait(seconds);
        Assert.That(_habits.KeepsToJabs(Sure), Is.EqualTo(isKnown));

        Lead("H");
        Assert.That(_habits.KeepsToJabs(Sure), Is.False);
    }

    /// <summary>He has paid for his heavy punches; one that lands gives him heart again, but not against somebody who has only this one plan.</summary>
    [TestCase("JH", false)]
    [TestCase("JJJJJJJJJJ", true)]
    public void WhoeverAnswersEachHeavyPunchGetsFewer(string leads, bool staysWary)
    {
        Lead(leads);
        for (var n = 0; n < 3; n++)
            _habits.HearHit(AttackType.Hook, isAnswer: true);
        Assert.That(Share(() => _habits.KeepsToJabs(Sure)), Is.EqualTo(0.9).Within(0.05));
        Assert.That(Share(() => _habits.BreaksCombination(Sure)), Is.EqualTo(staysWary ? 0.9 : 0).Within(0.05));

        _habits.HearSuccess(AttackType.Hook);
        _habits.HearSuccess(AttackType.Hook);
        Assert.That(Share(() => _habits.KeepsToJabs(Sure)), Is.EqualTo(staysWary ? 0.9 : 0).Within(0.05));

        static double Share(Func<bool> question) => Enumerable.Range(0, 1000).Average(_ => question() ? 1 : 0);
    }

    [TestCase("", 0.2f, AttackType.Hook, true)]
    [TestCase("", 0.2f, AttackType.Uppercut, false)]
    [TestCase("", 0.6f, AttackType.Hook, false)]
    [TestCase("JJJJJ", 0.2f, AttackType.Hook, false, Description = "he is used to it")]
    public void AJabOpensTheWayForAHook(string before, float seconds, AttackType next, bool isSurprised)
    {
        Lead(before);
        _habits.HearHit(AttackType.Jab, isAnswer: false);
        Wait(seconds);

        Assert.That(_habits.IsSurprisedBy(next, headStart: 0), Is.EqualTo(isSurprised));
    }

    void Lead(string punches)
    {
        foreach (var punch in punches)
            _habits.HearPunch(punch switch { 'J' => AttackType.Jab, 'H' => AttackType.Hook, _ => AttackType.Uppercut });
    }

    void Wait(float seconds) => _loop.Step(seconds);
}
