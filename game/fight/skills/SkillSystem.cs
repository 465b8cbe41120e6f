namespace Game.Fight.Skills;

/// <summary>What a boxer holds of skills and buffs, and its way through a match.</summary>
/// <remarks>
/// SkillSystem.cs            its parts, each frame, and the way back to the start
/// SkillSystem.Skills.cs     the skills that he fights with
/// SkillSystem.Abilities.cs  what they make of him, and how often
/// SkillSystem.Executing.cs  using a skill, and the buffs of his gear
/// SkillSystem.Adding.cs     how buffs get onto him
/// SkillSystem.Removing.cs   how they leave, and what stays behind
/// SkillSystem.Queries.cs    what others ask about his buffs
/// SkillSystem.Attacks.cs    what punches set off
/// SkillSystem.Match.cs      what rounds, knock-downs, rage and states set off
/// SkillSystem.Health.cs     what his health sets off
/// BuffFactory.cs            which class each kind of buff has
/// </remarks>
public sealed partial class SkillSystem : CharacterComponent, RoundEventHandler, MatchEventHandler, IPreloadable
{
    /// <summary>Seconds after a blow until practice makes both boxers whole again.</summary>
    const float hpFullUpTimeHandler = 1;

    readonly InGameEars _ears = new();

    float lastUpdateTime = float.PositiveInfinity;

    public SkillSystem(Character c) : base(c)
    {
        megapunchHandlers = InitMegaPunchHandlers();
        superArmorSkill = new(c);
        vipOptionSystem = new(c);
        activeSkills = new(c);
        AttachEventListeners();
    }

    public SuperArmorSkill superArmorSkill { get; }

    /// <summary>What his sponsor does for him.</summary>
    public VIPOptionSystem vipOptionSystem { get; }

    public bool isSuperArmor => superArmorSkill.active || MegaPunchHandler is { isSuperArmor: true };

    public override void Update()
    {
        MegaPunchHandler?.Update();
        if (GameManager.practiceMode && Clock.fixedTime >= lastUpdateTime)
        {
            lastUpdateTime = float.PositiveInfinity;
            GameManager.player?.FullUpHealthRecovery();
            GameManager.enemy?.FullUpHealthRecovery();
        }

        CoolDown();
        foreach (var buff in buffList)
        {
            if (!buff.HasLeft)
                buff.OnUpdate();
        }
    }

    public override void Reset()
    {
        ResetSkillExecute();
        ResetAllSkillCooltime();
        ResetHPDecreaseOptions();
        MegaPunchHandler = null;
        (lastUpdateTime, cooltimer, IsGuardCounterOn) = (0, 0, false);
    }

    public override void Stop()
    {
        ResetSkillExecute();
        MegaPunchHandler?.Stop();
        if (isSuperArmor)
            superArmorSkill.End(false);
    }

    public override void OnDestory() => DetachEventListeners();

    public void OnRefreshEvent() => AttachEventListeners();

    public void OnAttachEvent() => AttachEventListeners();

    public void OnDetachEvent() => DetachEventListeners();

    public override void OnCommand(CommandID cmd)
    {
        foreach (var buff in buffList)
        {
            if (!buff.HasLeft)
                buff.OnCommand(cmd);
        }
    }

    void DetachEventListeners() => _ears.Clear();
}
