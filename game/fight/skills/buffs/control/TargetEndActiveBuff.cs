using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Control;

/// <summary>Waits for another buff of its boxer to end, and starts others in its place.</summary>
public sealed class TargetEndActiveBuff(BuffArgs args) : BaseBuff(args)
{
    protected override void Enter() => Listen<eInGameEvent.OnBuffChange>(e =>
    {
        if (e.IsAdded || e.Boxer != _target || !GetInts(BUFFSUB_TARGET_BUFF_SET).Contains(e.Buff.BuffID))
            return;

        foreach (var ability in _abilitys.Where(ability => ability.AbilityType == BUFFSUB_ACTIVE_BUFF_SET))
        {
            if (SkillTable.Instance.GetBuffItemData((int)ability.AbilityValue) is { } row)
                _target.skillSystem?.AddBuffByOutside(row, ability.Level);
        }

        OnExit();
    });
}
