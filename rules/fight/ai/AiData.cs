namespace Rules.Fight.Ai;

/// <summary>How one kind of opponent fights.</summary>
public sealed class AiData
{
    public int ID;

    /// <summary>Ids of patterns, with commas.</summary>
    [Column("Patterns")] public string patterns = "";
    [Column("PatternList01")] public string patternList01 = "";
    [Column("PatternList02")] public string patternList02 = "";
    [Column("PatternList03")] public string patternList03 = "";
    [Column("PatternList04")] public string patternList04 = "";
    [Column("PatternList05")] public string patternList05 = "";
    [Column("PatternList06")] public string patternList06 = "";
    [Column("PatternList07")] public string patternList07 = "";
    [Column("PatternList08")] public string patternList08 = "";
    [Column("PatternList09")] public string patternList09 = "";
    [Column("PatternList10")] public string patternList10 = "";

    /// <summary>Seconds between two thoughts of playing a pattern, and the chance that he does.</summary>
    [Column("PatternCycle")] public float patternCycle;
    [Column("PatternChance")] public float patternChance;
    [Column("ClinchTry")] public float clinchTry;
    [Column("ClinchEvade")] public float clinchEvade;
    [Column("CounterChance")] public float counterChance;
    [Column("ComboChance")] public float comboChance;
    [Column("CancelId")] public int cancelId;
    [Column("EvadeId")] public int evadeId;
    [Column("DelayId")] public int delayId;

    /// <summary>Attempts per second to get out of a clinch, and out of a daze.</summary>
    [Column("ClinchBreakRate")] public int clinchBreakRate;
    [Column("GroggyBreakRate")] public int groggyBreakRate;
    [Column("DownRecovery")] public int downRecoveryId;
    [Column("BreakTime")] public int breakTimeId;

    [Column("FuzzyData")] public AiFuzzyData? fuzzyData;
    [Column("DefaultAttack")] public AiAttackData? attackDefault;
    [Column("RandomAction")] public AiRandomActionData? randomAction;
    [Column("EvadeAttack")] public AiEvadeAttackData? evadeAttack;
    [Column("FakeAttack")] public AiFakeAttackData? fakeAttack;
    [Column("SmartNanta")] public AiSmartNantaData? smartNanta;
    [Column("CounterEvade")] public AiCounterEvadeData? counterEvade;
    [Column("MegaPunch")] public AiMegaPunchData? megapunch;

    /// <summary>What an agent writes into his copy never reaches the table.</summary>
    public AiData Clone()
    {
        var copy = (AiData)MemberwiseClone();
        copy.attackDefault = attackDefault?.Clone();
        copy.fakeAttack = fakeAttack == null ? null : fakeAttack with { };
        return copy;
    }
}

/// <summary>How fast he changes his mind, and what his mind hangs on.</summary>
public sealed record AiFuzzyData
{
    [Column("FuzzyId")] public int fuzzyId;
    [Column("ModuleTime")] public float moduleTime;
    [Column("ValueTime")] public float valueTime;
    [Column("DamageAdd")] public float damageAdd;
    [Column("DamageReduce")] public float damageReduce;
    [Column("EvadeAdd")] public float evadeAdd;
    [Column("EvadeReduce")] public float evadeReduce;
}

/// <summary>Which punches he likes, and with which hand. The side is the chance of the right one in percent.</summary>
public class AiAttackData
{
    int? _total;

    [Column("Side")][JsonAttrib(Name = "Side")] public int side;
    [Column("Jab")][JsonAttrib(Name = "Jab")] public int jab;
    [Column("Hook")][JsonAttrib(Name = "Hook")] public int hook;
    [Column("Uppercut")][JsonAttrib(Name = "Uppercut")] public int uppercut;

    public int total => _total ??= Math.Max(0, jab + hook + uppercut);

    public bool isAvailable => total > 0;

    /// <summary>From 0, the jab, to 2, the uppercut.</summary>
    public int this[int index] => index switch { 0 => jab, 1 => hook, 2 => uppercut, _ => 0 };

    public AiAttackData Clone() => new() { side = side, jab = jab, hook = hook, uppercut = uppercut };
}

/// <summary>Chances in percent that he takes back a punch.</summary>
public sealed class CancelChanceData : AiAttackData
{
    public int ID;

    public float GetChance01(int index) => this[index] * 0.01f;
}

public sealed record AiRandomActionData
{
    [Column("IdleChance")] public int idle;
    [Column("AttackChance")] public int attack;
    [Column("EvadeChance")] public int evade;
    [Column("BlockChance")] public int block;
    public float IdleTimeMin, IdleTimeMax, BlockTimeMin, BlockTimeMax;
}

public sealed record AiEvadeAttackData
{
    public float IdleTimeMin, IdleTimeMax;
}

public sealed record AiFakeAttackData
{
    [Column("FakeChance")] public float fakeChance;
    [Column("CancelAttackChance")] public float cancelAttackChance;
}

/// <summary>The rush against somebody who only blocks.</summary>
public sealed record AiSmartNantaData
{
    [Column("ModuleTime")] public float moduleTime;
    [Column("CoolTime")] public float coolTime;
    [Column("BlockMeterAdd")] public float blockMeterAdd;
    [Column("BlockMeterReduce")] public float blockMeterReduce;
}

public sealed record AiCounterEvadeData
{
    [Column("CounterChance")] public float counterChance;
}

public sealed record AiMegaPunchData
{
    [Column("RageSensitivity")] public float rageSensitivity;
    [Column("RageGradient")] public float rageGradient;
    [Column("DpSensitivity")] public float dpSensitivity;
    [Column("DpGradient")] public float dpGradient;
}
