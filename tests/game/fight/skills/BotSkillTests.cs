/*
 * Checks the skills of bots: passive ones that bring a buff while a bar is low, and active ones
 * that bring it when their punch hits. The enemy is the bot in each test. Enter puts one buff into
 * the table, and Add ties a trigger, a skill and that buff together; the tests then move the bars
 * or start the move and look whether the buff runs on the enemy.
 */
namespace Game.Tests.Fight.Skills;

public sealed class BotSkillTests
{
    TestRing _ring = null!;
    BuffItemData _buff = null!;

    [SetUp]
    public void Enter()
    {
        _ring = new();
        // Its ten seconds outlast what the tests wait for, so a buff that is gone was ended by the
        // skill. It goes into the table because the skill names it by its ID.
        _buff = BuffGiving.AddToTable(BuffGiving.Row(SkillAbilityType.BUFF_ABILITY), (SkillAbilityType.BUFFSUB_DURATION, 10));
    }

    [TearDown]
    public void Leave() => _ring.Dispose();

    /// <summary>One watches the boxer himself, the other his opponent.</summary>
    [TestCase(eBotSkillTriggerTarget.Target)]
    [TestCase(eBotSkillTriggerTarget.Opponent)]
    public void AHabitLastsAsLongAsWhatSetsItOff(eBotSkillTriggerTarget watched)
    {
        Add(eBotSkillType.Passive, eBotSkillTriggerType.APPLY_BUFF_DP_RATE_BELOW, watched, value: 40);
        var (hurt, other) = watched == eBotSkillTriggerTarget.Target ? (_ring.Enemy, _ring.Player) : (_ring.Player, _ring.Enemy);

        // Lowers the bar that isn't watched first: 30 % is under the limit of 40 % and still
        // nothing may happen.
        other.curDP = 0.3f * TestRing.MaxHP;
        Assert.That(_ring.Enemy.skillSystem!.CheckBuffActivated(_buff.BuffID), Is.False);
        hurt.curDP = 0.3f * TestRing.MaxHP;
        Assert.That(_ring.Enemy.skillSystem!.CheckBuffActivated(_buff.BuffID), Is.True);
        // Back above 40 % the buff ends at once, without any time passing.
        hurt.curDP = 0.5f * TestRing.MaxHP;
        Assert.That(_ring.Enemy.skillSystem!.CheckBuffActivated(_buff.BuffID), Is.False);
    }

    [Test]
    public void AHabitEndsNothingThatItDidNotBring()
    {
        Add(eBotSkillType.Passive, eBotSkillTriggerType.APPLY_BUFF_DP_RATE_BELOW, eBotSkillTriggerTarget.Target, value: 40);

        // The buff comes from elsewhere this time. The bar stays above the limit, so the skill has
        // nothing of its own to take away.
        _ring.Enemy.skillSystem!.AddBuff(_buff, 0);
        _ring.Enemy.curDP = 0.9f * TestRing.MaxHP;
        Assert.That(_ring.Enemy.skillSystem.CheckBuffActivated(_buff.BuffID), Is.True);
    }

    [TestCase(true)]
    [TestCase(false)]
    public void AMoveOfHisOwnWorksOnlyWhenItHits(bool hits)
    {
        Add(eBotSkillType.Active, eBotSkillTriggerType.APPLY_BUFF_ON_HIT, eBotSkillTriggerTarget.Target, attack: "Uppercut_R");
        if (!hits)
            _ring.Player.Command(CommandID.Block);

        _ring.Enemy.BotSkillSystem!.ExecuteActiveSkill(1);
        Assert.That(_ring.Enemy.curAttack?._ID, Is.EqualTo("Uppercut_R"));
        // By the time he is idle again the punch has hit or been blocked, and a buff that came
        // with the hit still runs.
        _ring.Until(() => _ring.Enemy.curState == BoxerState.Idle);

        Assert.That(_ring.Enemy.skillSystem!.CheckBuffActivated(_buff.BuffID), Is.EqualTo(hits));
    }

    [Test]
    public void AHabitRestsBeforeItComesAgain()
    {
        Add(eBotSkillType.Passive, eBotSkillTriggerType.APPLY_BUFF_DP_RATE_BELOW, eBotSkillTriggerTarget.Target, value: 40, rest: 3);

        // He drops to 30 % at 0, 1 and 4 seconds. The first drop brings the buff, the second falls
        // into the rest of 3 seconds, and the third comes after it.
        Assert.That(new[] { 0f, 1, 3 }.Select(seconds =>
        {
            _ring.Run(seconds);
            _ring.Enemy.curDP = 0.3f * TestRing.MaxHP;
            var comes = _ring.Enemy.skillSystem!.CheckBuffActivated(_buff.BuffID);
            // Lifts the bar over the limit again, which ends the buff, so the next drop is a new
            // one.
            _ring.Enemy.curDP = 0.5f * TestRing.MaxHP;
            return comes;
        }), Is.EqualTo(new[] { true, false, true }));
    }

    void Add(eBotSkillType type, eBotSkillTriggerType trigger, eBotSkillTriggerTarget watched, int value = 0, string attack = "", int rest = 0)
    {
        // The trigger has the ID 1 that TriggerID of the skill refers to, so a test has one skill
        // and one trigger at a time.
        BotSkillTable.Instance.Fill(new() { Triggers_ = [new() { ID = 1, SkillType = trigger, Target = watched, Value = value }] });
        _ring.Enemy.BotSkillSystem!.AddSkill(new() { ID = 1, Type = type, TriggerID = 1, BuffID = _buff.BuffID, BossSkillAnimName = attack, CoolDown = rest });
    }
}
