// What skills ask of mega punches. Whoever lands them deletes this file.

namespace Game.Fight.Special;

public class MegaPunchHandler(Character boxer)
{
    public static bool isProcessingHit { get; set; }
    public Character target => boxer;
    public bool isPlaying => false;
    public bool isAttacking => false;
    public bool isFinishAttack => false;
    public bool IsCriticalAttack { get; set; }
    public bool blockCommands => false;
    public bool dontRestoreBackground => false;
    public bool isSuperArmor => false;
    public float megaPunchStartTime => 0;
    public float superArmorTime => 0;
    public float superArmorLeftTime => 0;
    public float shieldValue => 0;
    public float shieldLeftValue => 0;
    public MegaPunchType megapunchType => MegaPunchType.Control;
    public MegaPunchAttribute? megapunch => null;

    public void Init(MegaPunchAttribute? attribute) { }
    public void SetHandler(MegaPunchHandler previous) { }
    public void Start() { }
    public void Update() { }
    public void ForceNext() { }
    public void End() { }
    public void Stop() { }
    public void ForceStopMegaPunch() { }
    public void DestroyEffectDecisionOpponentMegapunch() { }
    public void OnHitDown(Character downer) { }
    public void OnAttackHitEnd() { }
    public void OnAttackEnd() { }
    public void OnAttackResult(AttackResult result) { }
    public void AddEffect(EffectObject? effect) { }
}

public sealed class MegaPunchControl(Character boxer) : MegaPunchHandler(boxer);

public sealed class MegaPunchNonControl(Character boxer) : MegaPunchHandler(boxer);

public sealed class MegaPunchBuff(Character boxer) : MegaPunchHandler(boxer);

public sealed class MegaPunchNonControlCombo(Character boxer) : MegaPunchHandler(boxer);
