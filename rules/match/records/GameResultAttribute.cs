namespace Rules.Match.Records;

/// <summary>Who attacked first, and who landed first.</summary>
public enum GainInitiative
{
    Invalid = 0,
    /// <summary>Attacked first, but the other landed first.</summary>
    FirstAttackAttempt = 1,
    /// <summary>The other attacked first, but this boxer landed first.</summary>
    FirstAttackSuccess = 2,
    BothFail = 3,
    BothSuccess = 4,
}

/// <summary>Defence: never stunned. Success: stunned the other.</summary>
public enum GroggyScore
{
    BothFail = 0, DefenseGroggy, SuccessGroggy, BothSuccess,
}

/// <summary>How far the latest landed mega punch went.</summary>
public enum MegaPunchScore
{
    Invalid = 0, MegaPunchHit, MegaPunchDown, MegaPunchKo,
}

/// <summary>
/// What one boxer did in a match, counted while rounds are fought and completed at its end. Results, missions and the server read it.
/// </summary>
public sealed class GameResultAttribute
{
    /// <summary>All numbers reset and add up alike, so nobody can forget one.</summary>
    static readonly FieldInfo[] Counters = Fields<int>(), Sums = Fields<float>();

    // Filled when the match ends.
    [JsonAttrib] public StatData? Stat;
    [JsonAttrib(Name = "Skill")] public List<BaseSkillItem>? Skills;
    [JsonAttrib(Name = "EquippedGlove")] public GearItem? equippedGlove;
    [JsonAttrib(Name = "EquippedGloveSlot1")] public GearItem? equippedGloveSlot1;
    [JsonAttrib(Name = "EquippedGloveSlot2")] public GearItem? equippedGloveSlot2;
    [JsonAttrib] public GearItem? equippedArmorSlot1, equippedArmorSlot2;

    [JsonAttrib(Name = "successfulAttackCount")] public int successfulAttacksCount;

    /// <summary>Hits in a row: the longest run, and the present one.</summary>
    [JsonAttrib] public int maxComboCount, curComboCount;

    /// <summary>Travel, but nobody counts them: <see cref="evadeSuccess"/> and <see cref="evadeFail"/> tell more.</summary>
    [JsonAttrib] public int successfulEvadeCount, failuresEvadeCount;
    [JsonAttrib] public int successfulCriticalCount, failureCriticalCount;

    [JsonAttrib] public float totalDamageReceived, totalDamageReceivedDP, generalAttackDamageReceived, criticalAttackDamageReceived;

    /// <summary>Health taken from the other.</summary>
    [JsonAttrib] public float counterAttackDamage, totalAttackDamage, comboAttackDamage;

    /// <summary>Defence points taken from the other.</summary>
    [JsonAttrib]
    public float totalAttackDamageDP, jabAttackDamage, hookAttackDamage, uppercutAttackDamage, megapunchAttackDamage,
        extraAttackDamage;

    [JsonAttrib] public bool is1RoundKoWin, isKoProphecy, isKoProphecySucceed;

    /// <summary>This boxer was knocked out; gave up.</summary>
    [JsonAttrib] public bool isKoDown, isSurrender;

    [JsonAttrib] public GainInitiative gainInitiative;
    [JsonAttrib] public GroggyScore groggyScore;
    [JsonAttrib] public MegaPunchScore megaPunchScore;

    [JsonAttrib] public int jabHitCount, hookHitCount, uppercutHitCount;
    [JsonAttrib] public int jabCriticalCount, hookCriticalCount, uppercutCriticalCount;
    [JsonAttrib] public int jabCounterCount, hookCounterCount, uppercutCounterCount;
    [JsonAttrib] public int jabFailuresCount, hookFailuresCount, uppercutFailuresCount;

    /// <summary>Own mega punches that landed, and that left the other down.</summary>
    [JsonAttrib] public int megaPunchSuccessfulCount, megaPunchDownCount;

    /// <summary>The other's mega punches that this boxer avoided, and took.</summary>
    [JsonAttrib] public int megaPunchEvadeCount, megaPunchShotCount;

    /// <summary>Rages that ran out while his mega punch waited. Only his coach asks, so it does not travel.</summary>
    public int unusedRageCount;

    /// <summary>A feint is a punch given up for an evade. A clinch counts once as a try and once more as a success.</summary>
    [JsonAttrib] public int BlockCount, FakeCount, ClinchCount;
    [JsonAttrib] public int Round1DownCount, Round2DownCount, Round3DownCount, DownRecoveryCount;
    [JsonAttrib] public int BreakTimeHpRecoverCount, BreakTimeRageCount;
    [JsonAttrib(Name = "ActionList")] public List<ActionData> actionList = [];

    /// <summary>Evades by the punch that came.</summary>
    [JsonAttrib(Name = "EvadeSuccessCount")] public GameResultAttackType evadeSuccess;
    [JsonAttrib(Name = "EvadeFailCount")] public GameResultAttackType evadeFail;

    /// <summary>What followed straight after an evade: the place is the evaded punch, the counters are the answer.</summary>
    [JsonAttrib(Name = "EvadeAttacks")] public GameResultAttackType[] evadeAttackCounts = new GameResultAttackType[3];
    [JsonAttrib(Name = "ClinchEvade")] public IngamePlayData clinchEvade = new();

    public int jabSuccessCount => jabHitCount + jabCounterCount;

    public int hookSuccessCount => hookHitCount + hookCounterCount;

    public int uppercutSuccessCount => uppercutHitCount + uppercutCounterCount;

    /// <summary>At least one of his blows landed.</summary>
    public bool hasLanded => successfulAttacksCount > 0 || megaPunchSuccessfulCount > 0 || totalAttackDamageDP > 0;

    public int GetTotalDownCount() => Round1DownCount + Round2DownCount + Round3DownCount;

    public int GetTotalEvadeCount() => clinchEvade.evade_success + megaPunchEvadeCount + evadeSuccess.total;

    /// <summary>For a new match. The gear stays.</summary>
    public void Reset()
    {
        foreach (var counter in Counters)
            counter.SetValue(this, 0);

        foreach (var sum in Sums)
            sum.SetValue(this, 0f);

        (gainInitiative, groggyScore, megaPunchScore) = (GainInitiative.Invalid, GroggyScore.DefenseGroggy, MegaPunchScore.Invalid);
        is1RoundKoWin = isKoProphecy = isKoProphecySucceed = isKoDown = isSurrender = false;
        (actionList ??= []).Clear();
        (Stat, Skills) = (null, null);
        evadeSuccess.Reset();
        evadeFail.Reset();
        foreach (var answers in evadeAttackCounts)
            answers.Reset();

        (clinchEvade.evade_success, clinchEvade.evade_fail) = (0, 0);
    }

    public void AddAction(ActionType type) => AddAction(type, 0);

    public void AddAction(ActionType type, int value) => actionList.Add(new() { type = type, ActionValue = value });

    /// <summary>Damage beside the punches: poison, bleeding, reflection.</summary>
    public void AddExtraDamage(float value)
    {
        extraAttackDamage += value;
        totalAttackDamageDP += value;
    }

    /// <summary>Adds up boxers who fought one after the other.</summary>
    public void AddMemberValues(GameResultAttribute other)
    {
        foreach (var counter in Counters)
            counter.SetValue(this, (int)counter.GetValue(this)! + (int)counter.GetValue(other)!);

        foreach (var sum in Sums)
            sum.SetValue(this, (float)sum.GetValue(this)! + (float)sum.GetValue(other)!);

        clinchEvade.evade_success += other.clinchEvade.evade_success;
        clinchEvade.evade_fail += other.clinchEvade.evade_fail;
        evadeSuccess.Add(other.evadeSuccess);
        evadeFail.Add(other.evadeFail);
        for (var punch = 0; punch < evadeAttackCounts.Length; punch++)
            evadeAttackCounts[punch].Add(other.evadeAttackCounts[punch]);
    }

    /// <summary>The values that matter when somebody looks for a fault, one a line.</summary>
    public override string ToString() => string.Join('\n', new object[]
    {
        successfulAttacksCount, maxComboCount, curComboCount, successfulEvadeCount, failuresEvadeCount, successfulCriticalCount,
        failureCriticalCount, totalDamageReceived, counterAttackDamage, totalAttackDamage, comboAttackDamage, is1RoundKoWin, isKoProphecy,
        isKoProphecySucceed, isKoDown, generalAttackDamageReceived, criticalAttackDamageReceived, gainInitiative, groggyScore, megaPunchScore,
    }.Select(value => Convert.ToString(value, CultureInfo.InvariantCulture)));

    static FieldInfo[] Fields<T>() => [.. typeof(GameResultAttribute).GetFields().Where(field => field.FieldType == typeof(T))];
}
