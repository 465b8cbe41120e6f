/*
 * Plays the attacks of a combo one after another. ExecuteSuperComboSkill fills the queue, and each
 * attack gets the method that starts the next as its callback. OnAttackResult judges the attack
 * held in _attack, triggers its buffs and abilities and counts it.
 */
namespace Game.Fight.Special.SuperCombo;

public sealed partial class SuperComboSystem
{
    readonly Queue<string> _tempSuperComboAttackSkillID_Queue = [];

    /// <summary>The attack of the chain whose result is still to come.</summary>
    AttackAttribute? _attack;

    // Of this match, for its record: in a team all boxers together.
    public int USE_SUPER_COMBO_COUNT { get; private set; }

    public int HIT_SUPER_COMBO_COUNT { get; private set; }

    /// <summary>Whoever was stopped in the middle of it is free again at once.</summary>
    public bool IsSuperComboSkillAttackPlaying => _attack != null && _target.curAttack == _attack;

    public override void OnAttackResult(AttackResult result)
    {
        if (CurrentEquippedSuperComboSkillData == null || result.hitter != _target || !IsSuperComboSkillAttackPlaying)
            return;

        // Cleared first, so that a second result of the same attack is not counted again.
        _attack = null;
        OnCheckBuffTrigger(result);
        OnCheckSkillAbilityTrigger(result);
        USE_SUPER_COMBO_COUNT++;
        if (result.type == AttackResultType.Hit)
            HIT_SUPER_COMBO_COUNT++;
    }

    void ExecuteSuperComboSkill()
    {
        _target.ResetSkillExecute();
        _tempSuperComboAttackSkillID_Queue.Clear();
        foreach (var key in CurrentEquippedSuperComboSkillData!.AttackAttributesIDKey_List)
            _tempSuperComboAttackSkillID_Queue.Enqueue(key);
        ExecuteSuperComboSkillAttackOnQueue();
    }

    void ExecuteSuperComboSkillAttackOnQueue()
    {
        _attack = null;
        // The key is taken last but one, so a boxer who cannot attack leaves the queue untouched.
        if (!targetEnable || !_target.canAttack || !_tempSuperComboAttackSkillID_Queue.TryDequeue(out var key) || AttackAttributeTable.GetAttack(key) is not { } attack)
            return;

        _target.ClearQueuedCommands();
        _attack = attack;
        // With three keys the first two attacks get the callback and the third gets null, which
        // ends the chain.
        _target.Attack(attack, true, _tempSuperComboAttackSkillID_Queue.Count > 0 ? ExecuteSuperComboSkillAttackOnQueue : null);
        OnCheckSkillAbilityTriggerSuperComboComplete(_target);
    }

    void EndChain()
    {
        _attack = null;
        // A callback that still arrives finds no key and starts nothing.
        _tempSuperComboAttackSkillID_Queue.Clear();
    }
}
