namespace Game.Fight.Skills.Buffs.Control;

/// <summary>Washes off debuffs that gear can remove, also those that come while it lasts, and starts the gear's buffs for it.</summary>
public sealed class RemoveDebuffBuff(BuffArgs args) : BaseBuff(args)
{
    const string REMOVE_DEBUFF_EFFECT = "BX_reef_Remove_debuffs_00";

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (HasLeft || Paused)
            return;

        var removable = _target.GetActivatedBuffList().FindAll(buff =>
            buff.buffItemData is { BuffType: BuffType.Debuff, Target_Weapons_Buff: true } && buff.Duration != LongestStays.Over);
        if (removable.Count == 0)
            return;

        removable.ForEach(buff => buff.Duration = LongestStays.Over);
        BuffStage.PlayEffect(_target, REMOVE_DEBUFF_EFFECT);
        foreach (var (id, level) in _target.Options(GearOptionType.DEBUFF_REMOVE_BY_GEAR_APPLY_BUFF))
        {
            if (SkillTable.Instance.GetBuffItemData(id) is { } row)
                _target.skillSystem?.AddBuff(row, (int)MathF.Floor(level));
        }
    }
}
