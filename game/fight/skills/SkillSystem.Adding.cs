using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

public sealed partial class SkillSystem              // SkillSystem.Adding.cs: how buffs get onto him
{
    /// <summary>What gear of the caster adds to a buff.</summary>
    static readonly (GearOptionType option, SkillAbilityType ability)[] AbilityUpTypes =
    [
        (GearOptionType.BUFF_ABILITY_UP_RAGE_GAIN, BUFFSUB_RAGE_GAIN),
        (GearOptionType.BUFF_ABILITY_UP_DMG, BUFFSUB_DMGUP_LEVEL),
        (GearOptionType.BUFF_ABILITY_UP_TIME, BUFFSUB_DURATION),
        (GearOptionType.BUFF_ABILITY_STACKCOUNT_UP, BUFFSUB_STACKCOUNT),
    ];

    /// <summary>Buffs that only start after a rest from others of their kind.</summary>
    static readonly Dictionary<SkillAbilityType, SkillPrioritiesType> Rests = new()
    {
        [BUFF_SHOCK] = SkillPrioritiesType.MotionBuff,
        [BUFF_WEAVINGSTUCK] = SkillPrioritiesType.MotionBuff,
        [MEGAPUNCH_WEAVING_BLOCK] = SkillPrioritiesType.MotionBuff,
        [ATTACK_SPEED_DOWN] = SkillPrioritiesType.MotionBuff,
        [HOOK_BLOCK] = SkillPrioritiesType.MotionBuff,
        [RAGE_RECOVERY_BLOCK] = SkillPrioritiesType.MotionBuff,
        [ANGER_IGNORE_PAIN] = SkillPrioritiesType.IgnorePain,
        [IGNORE_PAIN_WITH_STAT_CHANGE] = SkillPrioritiesType.IgnorePain,
        [BUFF_IGNORE_PAIN] = SkillPrioritiesType.IgnorePain,
    };

    /// <summary>Buffs that came while none could start, by id. They wait for the round to go on.</summary>
    readonly OrderedDictionary<int, BaseBuff> delayBuffItemList = [];

    /// <summary>Kinds that can't start until the attack under way is over.</summary>
    readonly HashSet<SkillAbilityType> _skipCreateBuffList = [];

    /// <summary>Buffs that end may start others; not when all of them go.</summary>
    bool _isClearing;

    bool CanTakeBuffs => targetEnable && !_isClearing;

    /// <summary>Buffs start on a boxer who stands, while a round or a mega punch runs.</summary>
    bool CanStartNow => !_target.isDown && (GameManager.rounding || GameManager.IsPlayingMegaPunchSequence);

    /// <summary>Offers a buff. The boxer refuses it, stacks it, starts it or keeps it for later.</summary>
    public void AddBuffDirectly(BuffItemData row, List<SkillAbilityItemData> abilities)
    {
        if (!CanTakeBuffs)
            return;

        abilities = ProcAbilities(row, abilities);
        var reachesDowned = abilities.Exists(ability => ability.AbilityType == BUFFSUB_TRIGER_DOWN_REGENERATE_DEBUFF);
        if (abilities.Count == 0 || CheckStackable(row, abilities) || !IsWelcome(row, reachesDowned)
            || CreateBuff(row, abilities) is not { } buff || IsProtectedBuff(buff))
            return;

        if (!IsExistsDelayBuff(buff))
            StartOrDelay(buff, reachesDowned || CanStartNow);

        // The old replay format also records a buff that was waiting already.
        GameManager.OnReplayListener(_target, ACTION_TYPE.BUFF, $"{row.BuffID}");
    }

    /// <summary>Offers the buff of a skill.</summary>
    public void AddBuff(BaseSkillItem skillItem)
    {
        if (!CanTakeBuffs || skillItem.data is not { } skill || !SkillExtension.TryGetBuffItemData(out var row, skillItem, skill)
            || SkillExtension.GetBuffAbilityList(skillItem, skill, row) is not { Count: > 0 } abilities
            || CheckStackable(row, abilities) || CheckDuplicate(row) || !CheckBuffExecutable(row))
            return;

        if (skill.Skill_Type == SkillType.MEGAPUNCH)
        {
            AddBuffDirectly(row, abilities);
            return;
        }

        if (CreateBuff(row, abilities) is not { } buff || IsProtectedBuff(buff))
            return;

        if (!IsExistsDelayBuff(buff))
            StartOrDelay(buff, GameManager.rounding && !GameManager.isSomeoneDown);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnSkillBuff(_target, skillItem.Skill_ID));
        GameManager.OnReplayListener(_target, ACTION_TYPE.BUFF, $"{skillItem.Skill_ID}");
    }

    /// <summary>Offers a buff at the level of its abilities.</summary>
    public void AddBuff(BuffItemData? data, int level)
    {
        if (data != null)
            AddBuffDirectly(data, AbilitiesOf(data, level));
    }

    /// <summary>Offers a buff to whom it is meant for.</summary>
    public void AddBuffByOutside(BuffItemData buffItemData, int level) => SendTo(buffItemData, system => system.AddBuff(buffItemData, level));

    /// <summary>Charges a buff that collects already, or begins to collect. One that has nothing to collect would only keep its own place taken.</summary>
    public void AddChargeBuff(BuffItemData row, int level, AttackType atkType)
    {
        if (!CanTakeBuffs)
            return;

        var charging = buffList.OfType<ChargeExcuteBuff>().Where(buff => buff.BuffId == row.BuffID).Reverse().ToArray();
        foreach (var buff in charging)
            buff.ChargeUp(atkType);

        if (charging.Length > 0 || CheckDuplicate(row) || !CheckBuffExecutable(row) || AbilitiesOf(row, level) is not { } abilities
            || !abilities.Exists(ability => ability.AbilityType == BUFFSUB_CHARGE_VALUE))
            return;

        var fresh = new ChargeExcuteBuff(new(_target, row, abilities, RemoveBuff));
        if (IsProtectedBuff(fresh) || IsExistsDelayBuff(fresh))
            return;

        var isNow = GameManager.rounding && !GameManager.isSomeoneDown;
        StartOrDelay(fresh, isNow);
        if (isNow)
            fresh.ChargeUp(atkType);
    }

    public void AddSkipBuffAbility(SkillAbilityType type) => _skipCreateBuffList.Add(type);

    bool CheckSkipBuff(SkillAbilityType type) => _skipCreateBuffList.Contains(type);

    public void ClearSkipBuffAbility() => _skipCreateBuffList.Clear();

    /// <summary>The buff rests, or another of its group runs.</summary>
    public bool CheckDuplicate(BuffItemData buffData) => CheckCooltime(buffData.BuffID) || CheckDuplicate(buffData.GroupID);

    public bool CheckDuplicate(int groupID) => buffList.Exists(buff => buff.GroupId == groupID);

    /// <summary>Whether the boxer is in a state for such a buff.</summary>
    public bool CheckBuffExecutable(BuffItemData buffData) =>
        (!Rests.TryGetValue(buffData.MainAbilityType, out var rest) || CheckCompletedSkillCooltime(rest))
        && (buffData.MainAbilityType != BUFF_SHOCK
            || _target is { isBossGroggy: false, isGroggy: false, isDown: false } && CheckCompletedSkillCooltime(SkillPrioritiesType.Shock));

    /// <summary>True unless a running buff of that kind still collects charges.</summary>
    public bool CheckBuffFullCharged(SkillAbilityType type) =>
        GetActivatedBuff(type, out var buff) && (!buff.IsChargeBuff || buff.ChargeGage is null or > 99);

    /// <summary>Starts what had to wait, and lets everything run again.</summary>
    void OnProcessDelayBuff()
    {
        var waiting = delayBuffItemList.Values.ToArray();
        delayBuffItemList.Clear();
        foreach (var buff in waiting)
            StartBuff(buff);
        PauseBuffs(false);
        BuffStage.Activate();
    }

    void StartOrDelay(BaseBuff buff, bool isNow)
    {
        if (isNow)
            StartBuff(buff);
        else
            AddDelayBuff(buff);
    }

    /// <summary>Starts it when the round begins or goes on.</summary>
    void AddDelayBuff(BaseBuff newBuff) => delayBuffItemList.Add(newBuff.BuffId, newBuff);

    /// <summary>Some end as soon as they begin. Those are never held.</summary>
    void StartBuff(BaseBuff buff)
    {
        buff.OnEnter();
        if (buff.HasLeft)
            return;

        buffList = [.. buffList, buff];
        if (CheckActivateClinchDebuffType(buff))
            _target.ClinchEnable();
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnBuffChange(_target, buff.buffItemData, true));
    }

    /// <summary>A skill lets the boxer clinch when the opponent weakens him.</summary>
    bool CheckActivateClinchDebuffType(BaseBuff buff) =>
        buff.buffItemData is { BuffType: BuffType.Debuff, BuffTarget: BuffTarget.OPPONENT }
        && _target is { isGroggy: false, isDown: false, isClinchEnabled: false } && GetSkillAbilityValue(ACTIVATE_CLINCH_DEBUFFTYPE) > 0;

    bool IsWelcome(BuffItemData row, bool reachesDowned) =>
        !CheckDuplicate(row) && CheckBuffExecutable(row) && !CheckSkipBuff(row.MainAbilityType)
        && (reachesDowned || !_target.isDown || row.BuffType != BuffType.Debuff);

    bool IsExistsDelayBuff(BaseBuff buff) => delayBuffItemList.ContainsKey(buff.BuffId);

    /// <summary>Another buff wards off a shock or a stuck dodge, and hears that it did.</summary>
    bool IsProtectedBuff(BaseBuff buff)
    {
        var protector = buff.MainAbilityType switch
        {
            BUFF_SHOCK => BUFF_SHOCK_PROTECT,
            BUFF_WEAVINGSTUCK => BUFF_WEAVINGSTUCK_PROTECT,
            _ => NONE,
        };
        if (protector == NONE || !CheckBuffFullCharged(protector))
            return false;

        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.UseProtectBuff(_target, protector));
        return true;
    }

    /// <summary>Copies the abilities and lets the caster's gear raise them. The table's rows stay as they are.</summary>
    List<SkillAbilityItemData> ProcAbilities(BuffItemData row, List<SkillAbilityItemData> abilities)
    {
        var caster = row is { BuffType: BuffType.Debuff, BuffTarget: BuffTarget.OPPONENT } ? GameManager.GetOpponent(_target) : _target;
        return [.. abilities.Select(Raise)];

        SkillAbilityItemData Raise(SkillAbilityItemData ability)
        {
            var raise = AbilityUpTypes.Where(up => up.ability == ability.AbilityType).Sum(up => caster?.Option(up.option, row.BuffID) ?? 0);
            if (raise == 0)
                return ability;

            var raised = ability.Clone();
            raised.AbilityValue += raise;
            return raised;
        }
    }

    /// <summary>True when a running buff took the new one as a stack.</summary>
    bool CheckStackable(BuffItemData row, List<SkillAbilityItemData> abilities)
    {
        if (abilities.Find(ability => ability.AbilityType == BUFFSUB_STACKCOUNT) is not { } most)
            return false;

        var isTaken = false;
        foreach (var buff in buffList)
        {
            if (buff.HasLeft || buff.BuffId != row.BuffID || buff.IsCustomStackBuff || !TakeStack(buff, (int)most.AbilityValue))
                continue;

            if (buff.IsStackCountMaxOver())
                buff.OnExit();
            else
            {
                BuffRecords.AddStack(buff);
                isTaken = true;
            }
        }

        return isTaken;
    }

    /// <summary>False when the buff is full already, or a mega punch set its stacks.</summary>
    bool TakeStack(BaseBuff buff, int most)
    {
        var full = (int)buff.GetAbilityValue(BUFFSUB_STACKCOUNT);
        if (buff.GetAbilityValue(BUFFSUB_START_STACK) is > 0 and var start)
        {
            if (buff.Stack == full)
                return false;

            if (_target.IsAttackingMegaPunch)
            {
                buff.Stack = (int)start
                    + (_target.IsCancelOpponentMegapunch ? (int)_target.Option(GearOptionType.INCREASE_BUFFSTACK_BY_MEGAPUNCH_CANCEL, buff.BuffId) : 0);
                return false;
            }
        }

        if (buff.IsActiveAddStackBuff)
        {
            var add = (int)buff.GetAbilityValue(BUFFSUB_BUFF_ACTIVE_ADD_STACK);
            if (add > 0 && buff.Stack == full)
                return false;

            buff.Stack += Math.Max(0, add);
        }
        else if (buff.Stack < most)
            buff.Stack++;
        else
        {
            buff.SetMaxStack(true);
            buff.OnChangeStack();
        }

        return true;
    }

    void SendTo(BuffItemData row, Action<SkillSystem> give)
    {
        if (row.BuffTarget != BuffTarget.OPPONENT)
            give(this);
        if (row.BuffTarget != BuffTarget.SELF && GameManager.GetOpponent(_target)?.skillSystem is { } opponent)
            give(opponent);
    }

    /// <summary>Several pieces of gear add up their levels. Beyond the last one it stays as good as that.</summary>
    static List<SkillAbilityItemData> AbilitiesOf(BuffItemData row, int level) =>
        [.. row.SubAbilityIdList.Select(id => SkillTable.Instance.GetSkillAbilityItemData(id, Math.Min(level, SkillTable.Instance.GetAbilityMaxLevel(id))))
            .OfType<SkillAbilityItemData>()];
}
