using Game.Tests.UI.Answers;
using static Rules.Fight.CommandID;

namespace Game.Tests.Fight.Tales;

/// <summary>
/// What takes a boxer's breath, what gives it back, and how he boxes with what is left. breath.txt has it as the game's tables say; everywhere else it stands still.
/// </summary>
public sealed class BreathTaleTests
{
    /// <summary>A skill: whoever has nearly no breath gets some back.</summary>
    const short SecondWind = 503;

    WholeRing _ring = null!;

    [Test]
    public void Breath()
    {
        using var ring = _ring = new WholeRing();
        Told.FreeBreath();
        var (notes, he, other, breath) = (new BoutNotes(ring), ring.Player, ring.Enemy, ring.Player.staminaSystem!);
        notes.Tell("of all his breath he keeps",
        [
            .. new[] { Jab_L, Hook_L, Uppercut_L }.Select(punch =>
                $"{punch}: {After((he, punch))} if it lands, {After((he, punch), (other, Block))} at a guard, {After((he, punch), (other, Evade_R))} in the air"),
            $"dodge: {After((he, Evade_L))}, {After((other, Jab_R), (he, Evade_L))} if it was of a blow",
            $"guard: {After((other, Jab_R), (he, Block))}",
        ]);
        notes.Tell("he boxes with", new[] { 1, 0.75f, 0.5f, 0.25f, 0 }.Select(left =>
        {
            Have(left);
            Do((he, Jab_L));
            var jab = $"{he.attackSpeed:0.000} times as fast, {he.staminaPenalty:0%} as hard";
            Have(left);
            return $"{left:0%}: a jab is {jab}; a dodge takes {Seconds(() => Do((he, Evade_L)))}";
        }));
        notes.Tell("it is", [$"low below {First(() => !he.lowStamina)}", $"enough for a stance that burns it from {First(Burns)} on"]);

        Have(0);
        breath.isEnabled = true;
        breath.ProcStaminaState(StaminaState.RecoveryReset, 0, byOther: false);
        notes.Tell("he rests",
            [$"some is back after {Seconds(() => ring.Until(() => breath.staminaGauge > 0))}, all after another {Seconds(() => ring.Until(() => breath.staminaGauge == 1))}"]);

        he.skillSystem!.AddSkill(eSkillGroup.Default, new BaseSkillItem { Skill_ID = SecondWind, AbilityLevel_1 = 1 });
        var before = 1f;
        for (; breath.staminaGauge <= before; breath.StaminaConsume(0.001f, byOther: false))
            before = breath.staminaGauge;
        notes.Tell("he has learned to catch it", [$"from {before:0%} he comes to {breath.staminaGauge:0%}"]);
        notes.Compare("breath");

        bool Burns()
        {
            he.Command(Jab_L);
            return GameLogicFunc.CheckStaminaBurning(he, other);
        }
    }

    /// <summary>So much, and he doesn't rest.</summary>
    void Have(float breath)
    {
        _ring.Refresh();
        (_ring.Player.staminaSystem!.staminaGauge, _ring.Player.staminaSystem.isEnabled) = (breath, false);
    }

    string After(params (Character, CommandID)[] deeds)
    {
        Have(1);
        Do(deeds);
        return $"{_ring.Player.staminaGauge:0.0%}";
    }

    /// <summary>The second one answers the blow of the first, just before it arrives.</summary>
    void Do(params (Character Who, CommandID What)[] deeds)
    {
        var first = deeds[0].Who;
        foreach (var (who, what) in deeds)
        {
            if (who != first)
                _ring.Run(Math.Max(0, first.hitBeginTime - Clock.time - 0.1f));
            who.Command(what);
        }
        _ring.Until(() => first.curState != BoxerState.Attack);
        foreach (var (who, _) in deeds)
            who.LetGoOfGuard();
        _ring.Rest();
    }

    string First(Func<bool> isSo) => $"{Enumerable.Range(0, 101).First(percent =>
    {
        Have(percent / 100f);
        return isSo();
    })}%";

    static string Seconds(Action deed)
    {
        var start = Clock.time;
        deed();
        return $"{Clock.time - start:0.00} seconds";
    }
}
