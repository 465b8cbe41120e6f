using Engine;
using Game.App;
using Game.Fight.Boxer;
using Rules.Fight;

namespace Desktop;

/// <summary>Boxes well enough to be looked at: it answers punches, throws combinations and rests when it is tired.</summary>
public sealed class SparringMind : SceneComponent
{
    static readonly CommandID[][] _combinations =
    [
        [CommandID.Jab_L], [CommandID.Jab_L, CommandID.Jab_R], [CommandID.Jab_L, CommandID.Hook_R], [CommandID.Hook_L, CommandID.Jab_R],
        [CommandID.Uppercut_R], [CommandID.Jab_L, CommandID.Jab_L, CommandID.Uppercut_R], [CommandID.Hook_R],
    ];

    readonly Queue<CommandID> _plan = [];
    Character _boxer = null!;
    float _next;
    bool _answered;

    protected override void Started() => _boxer = sceneObject.Get<Character>()!;

    protected override void EachFrame()
    {
        if (!GameManager.rounding || GameManager.IsPlayer(_boxer) && !GameManager.useAutoMode)
            return;

        Answer();
        if (Clock.time < _next || _boxer.curState is not (BoxerState.Idle or BoxerState.Block or BoxerState.Attack))
            return;

        if (_plan.Count == 0 && _boxer.staminaGauge > 0.35f)
        {
            foreach (var punch in RandomSource.main.Pick(_combinations))
                _plan.Enqueue(punch);
        }
        _boxer.Command(_plan.Count > 0 ? _plan.Dequeue() : CommandID.Block);
        _next = Clock.time + (_plan.Count > 0 ? 0.3f : RandomSource.main.Range(0.5f, 1.8f));
    }

    /// <summary>Sees a punch a little before it lands, and mostly does something about it.</summary>
    void Answer()
    {
        if (_boxer.opponent is not { } other || !other.CheckAttackState(AttackState.Begin))
        {
            _answered = false;
            return;
        }
        if (_answered || other.hitBeginTime - Clock.time > 0.12f)
            return;

        _answered = true;
        var chance = RandomSource.main.Range(0f, 1f);
        if (chance < 0.3f)
            _boxer.Command(other.curSide == SideType.Left ? CommandID.Evade_R : CommandID.Evade_L);
        else if (chance < 0.5f)
            _boxer.Command(CommandID.Block);
    }
}
