namespace Game.Tests.Fight.Special;

public sealed class SuperComboTests
{
    static readonly SuperComboSkillData _row = new()
    {
        SuperComboSkillCommandList = [eSuperComboSkillCommandType.LJ, eSuperComboSkillCommandType.RJ, eSuperComboSkillCommandType.LH],
        AttackAttributesIDKey_List = ["Uppercut_L", "Uppercut_R"], SuperComboSkillCooldownTimeList = [8],
    };

    [Test]
    public void TheLastCommandBecomesAChainOfAttacks()
    {
        using var ring = new TestRing();
        var combo = Equip(ring);

        Enter(ring, CommandID.Jab_L, CommandID.Jab_R, CommandID.Hook_L);

        Assert.That(ring.Player.curAttack?._ID, Is.EqualTo("Uppercut_L"));
        ring.Until(() => ring.Player.curAttack?._ID == "Uppercut_R");
        ring.Until(() => combo.HIT_SUPER_COMBO_COUNT == 2);
        Assert.That(combo.coolDown, Is.InRange(4, 7));

        ring.Until(() => ring.Player.curState == BoxerState.Idle);
        ring.Player.Command(CommandID.Jab_L);
        Assert.That(combo.entered, Is.Zero, "It rests");
    }

    [TestCase(CommandID.Uppercut_L, 0.1f)]      // a wrong command
    [TestCase(CommandID.Hook_L, 1.5f)]          // the right one too late
    public void TheSequenceBeginsAnew(CommandID last, float pause)
    {
        using var ring = new TestRing();
        var combo = Equip(ring);
        Enter(ring, CommandID.Jab_L, CommandID.Jab_R);
        Assert.That(combo.entered, Is.EqualTo(2));

        ring.Run(pause);
        ring.Until(() => ring.Player.curState == BoxerState.Idle);
        ring.Player.Command(last);

        Assert.That((combo.entered, ring.Player.curAttack?._ID), Is.EqualTo((0, $"{last}")));
    }

    static SuperComboSystem Equip(TestRing ring)
    {
        ring.Player.SuperComboSystem!.SetSuperComboSkillData(_row, 1);
        return ring.Player.SuperComboSystem;
    }

    /// <summary>One after the other, as soon as he can.</summary>
    static void Enter(TestRing ring, params CommandID[] commands)
    {
        foreach (var command in commands)
        {
            ring.Until(() => ring.Player.CheckExecutable(command));
            ring.Player.Command(command);
        }
    }
}
