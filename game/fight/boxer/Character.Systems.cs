namespace Game.Fight.Boxer;

/// <summary>The systems that make a boxer, and what he passes on to them.</summary>
public partial class Character
{
    readonly List<CharacterComponent> _components = [];

    public RageSystem? RageSystem { get; private set; }

    public FaceScar? FaceScar { get; private set; }

    public DamageRecovery? DamageRecovery { get; private set; }

    public BotSkillSystem? BotSkillSystem { get; private set; }

    public SkillSystem? skillSystem { get; private set; }

    public WanderSystem? WanderSystem { get; private set; }

    public GroggyStateSystem? groggySystem { get; private set; }

    public ClinchSystem? clinchSystem { get; private set; }

    public StatusSystem? statusSystem { get; private set; }

    public CostumeOptionSystem? costumeOptionSystem { get; private set; }

    public StaminaSystem? staminaSystem { get; private set; }

    public PostureSystem? postureSystem { get; private set; }

    public MasterySystem? MasterySystem { get; private set; }

    public SuperComboSystem? SuperComboSystem { get; private set; }

    public DownRecoverySystem? downRecoverySystem { get; private set; }

    /// <summary>Their order is that of every walk over them.</summary>
    void InitComponents()
    {
        foreach (var component in _components)
            component.OnDestory();
        _components.Clear();

        RageSystem = Add(new RageSystem(this));
        FaceScar = Add(new FaceScar(this));
        DamageRecovery = Add(new DamageRecovery(this));
        BotSkillSystem = Add(new BotSkillSystem(this));
        skillSystem = Add(new SkillSystem(this));
        WanderSystem = Add(new WanderSystem(this));
        groggySystem = Add(new GroggyStateSystem(this));
        clinchSystem = Add(new ClinchSystem(this));
        statusSystem = Add(new StatusSystem(this));
        costumeOptionSystem = Add(new CostumeOptionSystem(this));
        staminaSystem = Add(new StaminaSystem(this));
        postureSystem = Add(new PostureSystem(this));
        MasterySystem = Add(new MasterySystem(this));
        SuperComboSystem = Add(new SuperComboSystem(this));
        downRecoverySystem = Add<DownRecoverySystem>(
            sceneObject.tag == "Player" ? new ControllDownRecoverySystem(this) : new AiDownRecoverySystem(this));
        Add(new MatchLook(this));

        T Add<T>(T component) where T : CharacterComponent
        {
            _components.Add(component);
            return component;
        }
    }

    // ---- rage ----

    public bool isRage => RageSystem?.isRage ?? false;

    /// <summary>0 to 1. While a record plays, what it tells.</summary>
    public float rageGauge => GameManager.GetGameMode<NewReplayMode>()?.GetRageGauge(this) ?? RageSystem?.NormalizedGauge ?? 0;

    public float rageDuration => RageSystem?.rageDuration ?? 0;

    public void AddRageGuage(float value) => RageSystem?.AddRageGauge(value, true);

    public void ProcForceGauge(float value) => RageSystem?.ForceRageGauge(value);

    public void AddRageGuageOnBreakTimeEnd() => RageSystem?.AddRageGuageOnBreakTimeEnd();

    public void RageInBossBattleCharacterChange() => RageSystem?.RageInBossBattleCharacterChange();

    // ---- breath ----

    public float staminaGauge => staminaSystem?.staminaGauge ?? 1;

    /// <summary>As it was before the punch under way was paid.</summary>
    public float staminaGauge_thenAttack { get; private set; } = 1;

    public bool staminaInfinite => staminaSystem?.isInfiniteGauge ?? false;

    public bool lowStamina => staminaSystem is { } breath && breath.staminaGauge < StaminaSystem.LowStaminaGauge;

    /// <summary>A factor on the damage of his punch.</summary>
    public float staminaPenalty => staminaSystem?.staminaPenalty ?? 1;

    // ---- groggy ----

    public bool isGroggy => groggySystem?.State == GroggyState.Dangerous;

    public bool isBossGroggy => groggySystem?.State is GroggyState.Exhausted or GroggyState.SuperExhausted;

    public bool isGroggyWarning => groggySystem?.isWarning ?? false;

    /// <summary>Touches help him out of it.</summary>
    public bool groggyRecoverable => groggySystem?.Recoverable ?? false;

    public void Groggy() => groggySystem?.Groggy();

    public void BossGroggy(bool super) => groggySystem?.BossGroggy(super);

    /// <summary>Stunned, and no touch helps.</summary>
    public void GroggyForce() => groggySystem?.GroggyForce();

    public void GroggyStop() => groggySystem?.GroggyStop();

    /// <summary>Staggers on after a hit.</summary>
    public void GroggyResume() => groggySystem?.GroggyResume();

    public void BossGroggyResume() => groggySystem?.GroggyResume();

    /// <summary>One touch of the stunned. Nobody recovers in a pause.</summary>
    public void RecoveryGroggy()
    {
        if (!GameManager.paused)
            groggySystem?.RecoveryGroggy();
    }

    public void GroggyEffectHide() => groggySystem?.HideEffect();

    public bool ShouldGroggyOnDamage(AttackType type) => groggySystem?.ShouldGroggyOnDamage(type) ?? false;

    // ---- clinch ----

    public bool isClinching => curState == BoxerState.Clinch;

    public bool isClinchEnabled => clinchSystem?.isEnabled ?? false;

    public bool IsShowClinchUI() => clinchSystem?.IsShowClinchUI() ?? false;

    public void ClinchEnable() => clinchSystem?.Allow();

    /// <summary>One touch of the held, with the same exception.</summary>
    public void RecoveryClinch()
    {
        if (!GameManager.paused)
            clinchSystem?.RecoveryClinch();
    }

    public void CheckAttackResultToClinch(AttackResult result) => clinchSystem?.CheckAttackResultToClinch(result);

    /// <summary>Grabs the other.</summary>
    public void Clinch(CommandID cmd) => clinchSystem?.Try();

    /// <summary>Both stand in the clinch; the hitter holds.</summary>
    public void Clinching(bool isHitter) => clinchSystem?.Clinching(isHitter);

    public void ClinchMiss() => clinchSystem?.ClinchMiss();

    // ---- looks of a state ----

    public void ApplyStatus(int id, string anim, string effect)
    {
        statusSystem?.Apply(id, anim, effect);
        ResetDefaultIdleAnimNameByStatusSystem();
    }

    public void ResetStatus(int id)
    {
        statusSystem?.Reset(id);
        ResetDefaultIdleAnimNameByStatusSystem();
    }

    public void PlayEffectStatus(int id, bool play) => statusSystem?.PlayEffect(id, play);

    public void ApplyEndTimeEffect(int id, string effect) => statusSystem?.ApplyEndTimeEffect(id, effect);

    public void MakeFullScar() => FaceScar?.MakeFullScar();

    public void MakeScar() => FaceScar?.Scar();

    // ---- movement ----

    /// <summary>Touches the ropes.</summary>
    public bool wasRingCollision => WanderSystem?.isCollision ?? false;

    public bool isHitMoving => WanderSystem?.isHitMoving ?? false;

    public void HitMove(bool asHitter) => WanderSystem?.HitMove(asHitter);

    // ---- what everybody hears ----

    public void OnHitDown(Character downer) => Each(downer, static (component, it) => component.OnHitDown(it));

    public void OnMegaPunchEnd(Character sender)
    {
        Each(sender, static (component, it) => component.OnMegaPunchEnd(it));
        if (sender == this)
            WearMegaPunchGloves(false);
    }

    public void OnMegaPunchStop(Character sender)
    {
        Each(sender, static (component, it) => component.OnMegaPunchStop(it));
        if (sender == this)
            WearMegaPunchGloves(false);
    }

    public void OnClinchBegin() => Each(0, static (component, _) => component.OnClinchBegin());

    public void OnClinchEnd() => Each(0, static (component, _) => component.OnClinchEnd());

    public void OnFakeFunctionCall() => Each(0, static (component, _) => component.OnFakeFunctionCall());

    /// <summary>A system may join or leave none of them, so an index is safe while they act.</summary>
    void Each<T>(T argument, Action<CharacterComponent, T> call)
    {
        for (var i = 0; i < _components.Count; i++)
            call(_components[i], argument);
    }
}
