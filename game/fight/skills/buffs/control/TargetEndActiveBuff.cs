using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Control;

/// <summary>Waits for another buff of its boxer to end, and starts others in its place.</summary>
public sealed class TargetEndActiveBuff(BuffArgs args) : BaseBuff(args)
{
    protected override void Enter() => Listen(eInGameEvent.OnBuffChange, prms =>
    {
        if (prms is not [Character boxer, BuffItemData ended, false] || boxer != _target || !GetInts(BUFFSUB_TARGET_BUFF_SET).Contains(ended.BuffID))
            return;

        foreach (var ability in _abilitys.Where(ability => ability.AbilityType == BUFFSUB_ACTIVE_BUFF_SET))
        {
            if (SkillTable.Instance.GetBuffItemData((int)ability.AbilityValue) is { } row)
                _target.skillSystem?.AddBuffByOutside(row, ability.Level);
        }

        OnExit();
    });
}
