/*
 * Gives a boxer buffs from two kinds of skill rows. Active ones are looked up by id and run when
 * ExecuteActiveSkill is called; passive ones wait in a list until an attack result, a round start
 * or an in-game event matches their trigger type. Watching picks the habits that a boxer's deed
 * concerns, ApplyBuff hands the buff to the skill system of one or both boxers and starts the
 * cool-down, and TakeBack withdraws what a habit brought once its condition no longer holds.
 * Cool-downs pass only while Update runs, and events are heard only between OnAttachEvent and
 * OnDetachEvent.
 */
using static Rules.Fight.Ai.eBotSkillTriggerType;

namespace Game.Fight.Skills;

/// <summary>What only computer boxers can: habits that something in the match sets off, and moves that their patterns call.</summary>
public sealed class BotSkillSystem : CharacterComponent, RoundEventHandler, MatchEventHandler
{
    /// <summary>As the filter of a trigger: any punch.</summary>
    const int AnyPunch = (int)SkillAttackType.All;

    readonly Dictionary<int, BotSkillData> _active = [];
    readonly List<(BotSkillData skill, BotSkillTriggerData trigger)> _passive = [];

    /// <summary>What any of the habits waits for. Defence points change in nearly every frame, and most boxers don't care.</summary>
    readonly HashSet<eBotSkillTriggerType> _awaited = [];

    /// <summary>Seconds of the round until a skill works again, by its id.</summary>
    readonly Dictionary<int, float> _coolDownDict = [];

    /// <summary>Habits whose buff has come, by their ids. What his own skills and gear bring of the same kind is not theirs to end.</summary>
    readonly HashSet<int> _brought = [];

    readonly InGameEars _ears = new();

    /// <summary>Its buff comes with the boxer's next blow, if that hurts.</summary>
    BotSkillData? _onNextHit;

    /// <summary>
    /// Skills may be added later: the handlers look into _passive and _awaited when an event comes,
    /// not when they are attached.
    /// </summary>
    public BotSkillSystem(Character boxer) : base(boxer) => OnAttachEvent();

    public void AddSkillRange(IEnumerable<BotSkillData>? skills)
    {
        foreach (var skill in skills ?? [])
            AddSkill(skill);
    }

    public void AddSkill(BotSkillData? skill)
    {
        // An active skill replaces an earlier one with the same id, while a passive one is
        // appended, so adding it twice makes it answer twice. A passive skill without TriggerData
        // is dropped.
        if (skill?.Type == eBotSkillType.Active)
            _active[skill.ID] = skill;
        else if (skill is { Type: eBotSkillType.Passive, TriggerData: { } trigger })
        {
            _passive.Add((skill, trigger));
            _awaited.Add(trigger.SkillType);
        }
    }

    public void ResetSkillData()
    {
        _active.Clear();
        _passive.Clear();
        _awaited.Clear();
        _coolDownDict.Clear();
        _brought.Clear();
        _onNextHit = null;
    }

    public BotSkillData? GetSkillItem(int skillId) => _active.GetValueOrDefault(skillId);

    public void ExecuteActiveSkill(int skillId) => ExecuteActiveSkill(GetSkillItem(skillId));

    /// <summary>Strikes with the skill's own punch, if he can strike now. The buff comes in any case.</summary>
    public void ExecuteActiveSkill(BotSkillData? skill)
    {
        if (skill == null)
            return;

        // CoolDown is not looked at here: it holds back the buff in ApplyBuff, not the punch.
        if (target.canAttack && AttackAttributeTable.FindAttackAttribute(skill.BossSkillAnimName) is { } attack)
        {
            target.ClearQueuedCommands();
            target.Attack(attack, true, null);
        }

        if (skill.TriggerData?.SkillType == APPLY_BUFF_USE_BOSS_SKILL)
            ApplyBuff(skill);
        else if (skill.TriggerData?.SkillType == APPLY_BUFF_ON_HIT)
            _onNextHit = skill;
    }

    public void ApplyBuff(BotSkillData skill)
    {
        if (_coolDownDict.ContainsKey(skill.ID) || SkillTable.Instance.GetBuffItemData(skill.BuffID) is not { } buff)
            return;

        _brought.Add(skill.ID);
        // The two tests don't exclude each other: SELF passes the first, OPPONENT the second, and
        // any other BuffTarget passes both, so both boxers get the buff.
        if (buff.BuffTarget != BuffTarget.OPPONENT)
            target.skillSystem?.AddBuff(buff, skill.Level);
        if (buff.BuffTarget != BuffTarget.SELF)
            target.opponent.OrNull()?.skillSystem?.AddBuff(buff, skill.Level);
        // With a CoolDown of 0 no entry is made, and the next trigger applies the buff again at
        // once.
        if (skill.CoolDown > 0)
            _coolDownDict[skill.ID] = skill.CoolDown;
    }

    public void RemoveBuff(BotSkillData skill)
    {
        if (SkillTable.Instance.GetBuffItemData(skill.BuffID) is { } buff)
            (buff.BuffTarget == BuffTarget.SELF ? target : target.opponent.OrNull())?.skillSystem?.RemoveBuff(buff);
    }

    public override void Update()
    {
        // Dictionary in current .NET lets a loop overwrite values and remove keys, but adding a
        // key here would throw. With a CoolDown of 3 and steps of 0.5 the entry goes at the sixth
        // step, when it reaches 0.
        foreach (var id in _coolDownDict.Keys)
        {
            if ((_coolDownDict[id] -= GameTime.deltaRoundTime) <= 0)
                _coolDownDict.Remove(id);
        }
    }

    public override void OnAttackResult(AttackResult result)
    {
        if (result.hitter == target)
        {
            if (result.isAnyHitWithDamage && _onNextHit is { } waiting)
                ApplyBuff(waiting);
            // His first result after the skill uses up the waiting buff even if it hurt nobody, so
            // a later hit can't bring it.
            _onNextHit = null;
        }

        var punch = (int)(result.hitter.curAttack?.type ?? AttackType.Invalid);
        if (result.isClinch)
            ApplyAll(APPLY_BUFF_ON_CLINCH, result.hitter);
        if (result.isAnyHitWithDamage)
            ApplyAll(APPLY_BUFF_ON_HIT, result.hitter, trigger => trigger.Param == punch || trigger.Param == AnyPunch);
        if (result.isGuardBreak)
            ApplyAll(APPLY_BUFF_ON_GUARDBRAKE, result.hitter);
        if (!result.isBlock)
            return;

        // Blocking a skill attack sets off both kinds of guard habit, this one first.
        if (result.hitter.attackAttribute is { IsSkillAttack: true })
            ApplyAll(APPLY_BUFF_GUARD_SKILL_SUCCEED, result.target, IsOfPunch);
        ApplyAll(APPLY_BUFF_GUARD_SUCCEED, result.target, IsOfPunch);
        // RemoveBuff is called directly because such a habit brings nothing itself: its id is not
        // put into _brought here, and TakeBack would do nothing.
        foreach (var (skill, _) in Watching(REMOVE_BUFF_GUARD_SUCCEED, result.target, IsOfPunch))
            RemoveBuff(skill);

        bool IsOfPunch(BotSkillTriggerData trigger) => trigger.Param is 0 or AnyPunch || trigger.Param == punch;
    }

    public void OnRoundStart()
    {
        // These habits ignore the trigger's Target. As this method also runs when a round resumes
        // after a knockdown, a cool-down still going keeps their buffs from coming again.
        foreach (var (skill, _) in _passive.FindAll(held => held.trigger.SkillType == APPLY_BUFF_GAME_START))
            ApplyBuff(skill);
        CheckBoth(APPLY_BUFF_TARGET_CHARACTER, (boxer, trigger) => boxer.CharId == trigger.Value);
        CheckBoth(APPLY_BUFF_EQUIP_TARGET_GEAR, (boxer, trigger) => boxer.EquippedGears?.Exists(gear => gear != null && trigger.ContainValue(gear.UniqueUpgradeID)) ?? false);
        CheckBoth(APPLY_BUFF_EQUIP_TARGET_GEARSET, (boxer, trigger) => CheckGearPotential(boxer, trigger.Value));

        // A full defence does not change until somebody hits it.
        foreach (var boxer in GameManager.Boxers())
            OnDefence(boxer);
    }

    public void OnRoundEnd() => _coolDownDict.Clear();

    public void OnRoundResumeAfterDown() => OnRoundStart();

    public void OnStartGame(MatchType type)
    {
    }

    public void OnEndGame() => _onNextHit = null;

    public void OnRefreshEvent() => OnAttachEvent();

    public void OnAttachEvent()
    {
        // Cleared first because the constructor, a refresh and an attach all lead here; otherwise
        // one event would be handled several times.
        _ears.Clear();
        _ears.On<eInGameEvent.OnChangeDP>(e => OnDefence(e.Boxer));
        _ears.On<eInGameEvent.OnUpdatePostureValue>(e =>
            OnShare(e.Boxer, e.Boxer.postureSystem?.postureGagePercent ?? 0, APPLY_BUFF_POSTURE_RATE_ABOVE, APPLY_BUFF_POSTURE_RATE_BELOW));
        _ears.On<eInGameEvent.OnGroggyStateChange>(e => Switch(e.Boxer, APPLY_BUFF_ON_GROGGY, e.Now == GroggyState.Dangerous));
        _ears.On<eInGameEvent.OnChangeRageState>(e => Switch(e.Boxer, APPLY_BUFF_ON_RAGE, e.State != RageSystem.eState.Calm));
        _ears.On<eInGameEvent.OnLowStaminaOnOff>(e => Switch(e.Boxer, APPLY_BUFF_ON_LOW_STAMINA, e.On));
        // A clinch begins in OnAttackResult, so only its end is heard here.
        _ears.On<eInGameEvent.OnClinchEnd>(e => Switch(e.Boxer, APPLY_BUFF_ON_CLINCH, false));
        _ears.On<eInGameEvent.OnBuffChange>(e =>
        {
            if (e.Buff.MainAbilityType == SkillAbilityType.BUFF_SHOCK)
                Switch(e.Boxer, APPLY_BUFF_ON_SHOCK, e.IsAdded);
        });
    }

    public void OnDetachEvent() => _ears.Clear();

    public override void OnDestory() => OnDetachEvent();

    /// <summary>
    /// One worn piece from the group's list is enough. An empty gear slot is looked up as -1.
    /// </summary>
    static bool CheckGearPotential(Character boxer, int group) => boxer is { EquippedGears: { } gears, GearPotentialInfoList: not null }
        && GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupData(group) is { } row && gears.Exists(gear => row.GearUniqueIDList.Contains(gear?.UniqueUpgradeID ?? -1));

    /// <summary>Skills that watch this boxer: their own or the other one.</summary>
    List<(BotSkillData skill, BotSkillTriggerData trigger)> Watching(eBotSkillTriggerType type, Character boxer, Predicate<BotSkillTriggerData>? isMeant = null)
    {
        var side = ReferenceEquals(boxer, target) ? eBotSkillTriggerTarget.Target : eBotSkillTriggerTarget.Opponent;
        // FindAll copies the matches, so a buff whose event leads back into this class can't
        // disturb the caller's loop. Without isMeant the comparison is null != false, which lets
        // the habit pass.
        return _passive.FindAll(held => held.trigger.SkillType == type && held.trigger.Target.HasFlag(side) && isMeant?.Invoke(held.trigger) != false);
    }

    void ApplyAll(eBotSkillTriggerType type, Character boxer, Predicate<BotSkillTriggerData>? isMeant = null)
    {
        foreach (var (skill, _) in Watching(type, boxer, isMeant))
            ApplyBuff(skill);
    }

    void Switch(Character boxer, eBotSkillTriggerType type, bool on)
    {
        if (!_awaited.Contains(type))
            return;

        foreach (var (skill, _) in Watching(type, boxer))
        {
            if (on)
                ApplyBuff(skill);
            else
                TakeBack(skill);
        }
    }

    /// <summary>What set a habit off is over.</summary>
    void TakeBack(BotSkillData skill)
    {
        // Remove is true just once after ApplyBuff, so repeated reports that a condition is off
        // don't end the buff again.
        if (_brought.Remove(skill.ID))
            RemoveBuff(skill);
    }

    void OnDefence(Character boxer) => OnShare(boxer, boxer.normalizeDP, APPLY_BUFF_DP_RATE_ABOVE, APPLY_BUFF_DP_RATE_BELOW);

    void OnShare(Character boxer, float share, eBotSkillTriggerType above, eBotSkillTriggerType below)
    {
        if (!_awaited.Contains(above) && !_awaited.Contains(below))
            return;

        foreach (var (skill, trigger) in Watching(above, boxer).Concat(Watching(below, boxer)))
        {
            // Value is a percentage and share a fraction: a Value of 30 gives 0.3, so at a share
            // of 0.25 a "below" habit applies its buff and an "above" habit takes its own back. At
            // the limit itself both hold.
            var limit = trigger.Value * 0.01f;
            if (trigger.SkillType == above ? share >= limit : share <= limit)
                ApplyBuff(skill);
            else
                TakeBack(skill);
        }
    }

    void CheckBoth(eBotSkillTriggerType type, Func<Character, BotSkillTriggerData, bool> isMet)
    {
        foreach (var (skill, trigger) in _passive.FindAll(held => held.trigger.SkillType == type))
        {
            // One side that meets the condition is enough, and a missing opponent counts as not
            // meeting it. && binds before ||, so each flag guards its own test.
            if (trigger.Target.HasFlag(eBotSkillTriggerTarget.Target) && isMet(target, trigger)
                || trigger.Target.HasFlag(eBotSkillTriggerTarget.Opponent) && target.opponent.OrNull() is { } other && isMet(other, trigger))
                ApplyBuff(skill);
            else
                TakeBack(skill);
        }
    }
}
