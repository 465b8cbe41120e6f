namespace Game.Fight.Boxer;

/// <summary>What a boxer's skills and buffs make of him. Without a skill system all answers are neutral.</summary>
public partial class Character
{
    public SuperArmorSkill? superArmorSkill { get; }

    public bool isSuperArmor { get; }

    public float superArmorTime { get; }

    public float superArmorLeftTime { get; }

    public float shieldValue { get; }

    public float shieldLeftValue { get; }

    public bool isConfused => CheckBuffActivated(SkillAbilityType.DEBUFF_CONFUSION);

    public bool canAttack => !CheckBuffActivated(SkillAbilityType.BUFF_SHOCK) && !CheckBuffActivated(SkillAbilityType.BUFF_WEAVINGSTUCK);

    public bool canGuard => canAttack;

    public bool canEvade => !CheckBuffActivated(SkillAbilityType.MEGAPUNCH_WEAVING_BLOCK)
        && !CheckBuffActivated(SkillAbilityType.BUFF_WEAVINGSTUCK) && !CheckBuffActivated(SkillAbilityType.DEBUFF_DENY_WEAVING_CONTROL);

    public bool canLeftEvade => true;

    public bool canRightEvade => true;

    public bool HasMegaPunch { get; }

    /// <summary>A boss need not rage for it.</summary>
    public bool CanUseMegaPunch => HasMegaPunch && (isRage || isBossCharacter);

    public bool IsPlayingMegaPunch { get; }

    public bool IsAttackingMegaPunch { get; }

    /// <summary>It only changes the boxer.</summary>
    public bool IsBuffTypeMegaPunch { get; }

    public float MegapunchStartTime { get; }

    public bool DontRestoreBackground { get; }

    public int GetEnemyMegapunchHitCount { get; set; }

    public bool IsSuperComboActivated { get; }

    public bool IsExecutingSuperComboSkill { get; }

    public bool IsSuperComboSkillAttackPlaying { get; }

    public int EquippedSuperComboSkillID { get; }

    /// <summary>Whether the HUD shows a buff's name on him. Nothing does so yet.</summary>
    public bool IsBuffTextSpawned => false;

    public BaseSkillItem? SkillExecuteItem { get; }

    public SkillItemData? SkillExecuteItemData { get; }

    public BaseSkillItem? LastUseSkill { get; }

    public SkillItemData? LastUseSkillData { get; }

    public bool IsRecoveryBlock() => CheckBuffActivated(SkillAbilityType.DP_RECOVERY_BLOCK);

    public bool CheckBuffActivated(SkillAbilityType type) => false;

    /// <summary>Calls for each running buff of that type.</summary>
    public bool GetActivatedBuff(SkillAbilityType type, Action<BaseBuff> action) => false;

    public bool GetActivatedBuff(SkillAbilityType type, [NotNullWhen(true)] out BaseBuff? buff) => (buff = null) != null;

    public bool GetActivatedBuff(SkillAbilityType type, AttackType attackType, [NotNullWhen(true)] out BaseBuff? buff) => (buff = null) != null;

    public bool GetActivatedBuff(SkillAbilityType type, SideType side, [NotNullWhen(true)] out BaseBuff? buff, bool possessed) =>
        (buff = null) != null;

    public bool GetActivatedBuff(
        SkillAbilityType type, SideType side, AttackType attackType, [NotNullWhen(true)] out BaseBuff? buff, bool possessed) =>
        (buff = null) != null;

    public List<BaseBuff> GetActivatedBuffList() => [];

    /// <summary>The sum over all running buffs of the main type.</summary>
    public float GetBuffAbilityValue(SkillAbilityType main, SkillAbilityType sub) => 0;

    public float GetBuffAbilityValue(SkillAbilityType main, AttackType attackType, SkillAbilityType sub) => 0;

    public bool CheckBuffTargetAttackType(SkillAbilityType main, AttackType attackType) => false;

    public bool RemoveBuffFromType(BuffType type, BuffTarget target) => false;

    public void OnRemoveBuff()
    {
    }

    public float GetPassiveSkillExecuteAbility(SkillAbilityType type) => 0;

    public float GetSkillExecuteAbility(SkillAbilityType type) => 0;

    public void SkillExecute(BaseSkillItem? skill)
    {
    }

    public void ResetSkillExecute()
    {
    }

    public BaseSkillItem? GetSkillItem(int id) => null;

    public List<BaseSkillItem> GetAllSkillItem() => [];

    /// <summary>Casts the buff of a skill on himself.</summary>
    public void ExecuteBuffSkill(BaseSkillItem skill)
    {
    }

    public void ApplySkillCooltime(SkillPrioritiesType type)
    {
    }

    public bool CheckCompletedSkillCooltime(SkillPrioritiesType type) => true;

    public void ForceStopMegaPunch()
    {
    }

    public bool CheckEffectDecisionOpponentMegapunch() => false;

    public void TagCharacter()
    {
    }

    /// <summary>A replay begins anew.</summary>
    public void OnReplayReset() => GroggyStop();

    public bool CheckVIPOptionActivated(eVipOptionType kind) => false;

    /// <summary>A factor.</summary>
    public float CalcVIPAbilityValue(eVipOptionType kind) => 1;

    /// <summary>Puts a buff on him that his gear or a sponsor grants.</summary>
    public void AddBuff(int buffId)
    {
    }

    /// <summary>Whether a limited ability may work once more.</summary>
    public bool CheckActiveChance(SkillAbilityType type) => true;

    // What his mega punch met when it began.

    public bool IsCounterMegapunch { get; set; }

    public bool IsPlayingMegapunchWithOpponentDebuff { get; set; }

    public bool IsCancelOpponentMegapunch { get; set; }

    public bool IsPreviewingMegapunch { get; set; }

    public bool IsMegaPunchOnTagMatch { get; set; }

    public bool IsBuffTypeMegaPunchInReplay { get; set; }

    void ResetMegaPunchFlags() => IsCounterMegapunch = IsPlayingMegapunchWithOpponentDebuff = IsCancelOpponentMegapunch =
        IsPreviewingMegapunch = IsMegaPunchOnTagMatch = IsBuffTypeMegaPunchInReplay = false;

    public void OnMegaPunchStart(Character sender)
    {
        BoxerHud.Tell("OnMegaPunchButtonEnable", false);
        Each(sender, static (component, it) => component.OnMegaPunchStart(it));
    }

    internal void RefreshSuperCombo()
    {
    }

    internal bool ExecuteVipCondition() => false;

    /// <summary>His sponsor helps him from now on.</summary>
    internal void GiveSponsor()
    {
    }

    /// <summary>A mega punch or a skill decides what he does next.</summary>
    bool blocksCommands => false;

    int? StanceSkillId => null;

    BaseSkillItem? FindSkillByAttackName(string attackName) => null;

    BaseSkillItem? DrawSkill(SkillControlType control) => null;

    void CheckSuperCombo(CommandID cmd, string param)
    {
    }

    void ExecuteCommandMegaPunch()
    {
    }

    void TellHpChanged()
    {
    }

    void OnDownRecoveryComplete(bool vipExecute)
    {
    }

    void ApplyGearSkills()
    {
    }

    void ForgetGearSkills()
    {
    }
}
