namespace Game.Fight.Skills.Buffs.Control;

/// <summary>The boxer drops his guard and can't raise it.</summary>
public sealed class DenyGurardControlDebuff(BuffArgs args) : BaseBuff(args)
{
    protected override void Enter()
    {
        if (_target.curState != BoxerState.Block)
            return;

        _target.IdleSafely();
        if (_target.IsSuperComboActivated)
            _target.SuperComboSystem!.IsGuardHoldReleased = true;
    }
}
