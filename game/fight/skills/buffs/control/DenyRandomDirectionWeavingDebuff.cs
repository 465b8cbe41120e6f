namespace Game.Fight.Skills.Buffs.Control;

/// <summary>The boxer can't dodge to one side. Which, he sees when it happens.</summary>
public sealed class DenyRandomDirectionWeavingDebuff(BuffArgs args) : BaseBuff(args)
{
    /// <summary>The left is denied, else the right.</summary>
    public bool isLeft { get; } = RandomSource.main.Range(0f, 1f) > 0.5f;

    public override string EffectName => IsPlayer ? base.EffectName
        : isLeft ? "BX_reff_Left_Restraint_NPC" : "BX_reff_Right_Restraint_NPC";

    protected override void Enter()
    {
        foreach (var (id, level) in Opponent?.Options(GearOptionType.TARGET_BUFF_ACTIVE_APPLY_BUFF) ?? [])
        {
            if (SkillTable.Instance.GetBuffItemData(id) is { BuffTarget: not BuffTarget.BOTH } row)
                (row.BuffTarget == BuffTarget.SELF ? Opponent : _target)?.skillSystem?.AddBuff(row, (int)level);
        }
    }

    protected override void Left()
    {
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnEnableWeaving(_target));
        RefreshButtons();
    }
}
