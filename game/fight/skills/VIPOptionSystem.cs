namespace Game.Fight.Skills;

/// <summary>What a boxer's sponsor does for him in a match.</summary>
public sealed class VipOption
{
    public VIPOptionSystem.abilityType optionType { get; init; }

    /// <summary>Chance that it comes, in percent.</summary>
    public float randomValue { get; init; }

    /// <summary>Percent of a mega punch's damage.</summary>
    public float megapunch { get; init; }

    /// <summary>Health points.</summary>
    public float hpRecovery { get; init; }

    /// <summary>Percent of a punch's damage.</summary>
    public float addAttack { get; init; }

    /// <summary>How it looks; none for a sponsor without a row.</summary>
    public VipData? row { get; init; }

    public static VipOption Of(VipData row, float value, float chance) => new()
    {
        row = row,
        randomValue = chance,
        optionType = (VIPOptionSystem.abilityType)(1 << (int)row.VipOption),
        hpRecovery = value,
        addAttack = value,
        megapunch = value,
    };
}

/// <summary>A sponsor helps a boxer who gets up with little health, once, by chance, until the round ends or his mega punch is over.</summary>
public sealed class VIPOptionSystem(Character target)
{
    [Flags]
    public enum abilityType
    {
        none = 0, hpRecovery = 1, powerUp = 2, megaPunch = 4, hitDown = 8,
    }

    public const abilityType executeType = abilityType.hpRecovery | abilityType.powerUp | abilityType.megaPunch | abilityType.hitDown;
    public const abilityType roundEndType = abilityType.hpRecovery | abilityType.powerUp | abilityType.hitDown;

    /// <summary>The enemy's sponsor stays away from the last second of a round.</summary>
    const float LeastRoundTime = 1;

    VipOption? _option;
    SponsorIcon? _icon;
    EffectObject? buffEffect;
    bool _isUsed;

    public bool active { get; private set; }

    /// <summary>Percent of health up to which a sponsor helps. An agent among the staff of that side gets him to help sooner.</summary>
    public static float MostHealth(bool isPlayer) => (float)(ConstantTable.Instance[ConstantsType.VIPOptionChanceHP]
        + (StaffManager.instance.IsActive(StaffOptionType.SponsorActiveEasy, isPlayer) ? ConstantTable.Instance[ConstantsType.StaffSponsorActiveEasyValue] : 0));

    /// <summary>Gives the boxer a sponsor's help, or none.</summary>
    public void InitVipOptionAbility(VipOption? option)
    {
        Reset();
        (_option, _isUsed) = (option, false);
    }

    /// <summary>Whether it comes now. Draws for it.</summary>
    public bool ExecuteCondition() =>
        _option is { optionType: not abilityType.none } option && !active && !_isUsed
        && target.normalizeHP * 100 <= MostHealth(GameManager.IsPlayer(target))
        && (GameManager.IsPlayer(target) || GameTime.leftRoundTime >= LeastRoundTime)
        && SponsorManager.instance.Random(target, Math.Clamp(option.randomValue * 0.01f, 0, 1));

    public void OnDownRecoveryComplete()
    {
        if (_option == null)
            return;

        (active, _isUsed) = (true, true);
        if (_option.row is { EnterAnim: not "" } row)
            target.SetAnimation(BoxerState.Recovery, row.EnterAnim, 0);

        if (_option.optionType == abilityType.hpRecovery)
        {
            var health = GameLogicFunc.CalcAddHealth(target, (int)_option.hpRecovery);
            target.ProcRecovery(health, health);
        }
        else if (_option.optionType == abilityType.megaPunch)
            target.AddRageGuage(1);
    }

    public void OnRoundResumeAfterDown()
    {
        if (!active)
            return;

        target.ResetAnimation(BoxerState.Recovery);
        BuffStage.AddIcon(_icon = new(target, _option!));
        BoxerRecords.Add(NewReplayEventType.SponsorBuffStart, target, _icon.buffItemData!.BuffType, _icon.buffItemData.IconName);
        ShowEffect();
    }

    public void Finish(abilityType type)
    {
        if (!CheckActivated(type))
            return;

        active = false;
        HideEffect();
        target.ResetAnimation(BoxerState.Recovery);
        if (_icon == null)
            return;

        BuffStage.RemoveIcon(_icon);
        BoxerRecords.Add(NewReplayEventType.SponsorBuffEnd, target);
        _icon = null;
    }

    public void Reset() => Finish(executeType);

    public bool CheckActivated(abilityType type) => active && (_option!.optionType & type) != 0;

    /// <summary>A factor on damage; 1 when nothing helps.</summary>
    public float CalcAbilityValue(abilityType type)
    {
        var percent = !CheckActivated(type) ? 0 : type switch
        {
            abilityType.powerUp => _option!.addAttack,
            abilityType.megaPunch => _option!.megapunch,
            _ => 0,
        };
        return percent > 0 ? percent * 0.01f : 1;
    }

    /// <summary>On him whom the sponsor helps, or on him whom he hinders.</summary>
    void ShowEffect()
    {
        if (buffEffect != null || _option?.row is not { BuffEffect: { Length: > 0 } name, BuffTarget: var whom })
            return;

        var isSelf = whom == BuffTarget.SELF;
        if ((isSelf ? target : GameManager.GetOpponent(target)) is not { } boxer)
            return;

        buffEffect = EffectObject.Create(boxer.sceneObject, name);
        buffEffect?.Play();
        BoxerRecords.Add(NewReplayEventType.ShowSponsorEffect, target, isSelf, name);
    }

    void HideEffect()
    {
        if (buffEffect == null)
            return;

        buffEffect.Destroy();
        buffEffect = null;
        BoxerRecords.Add(NewReplayEventType.HideSponsorEffect, target);
    }

    /// <summary>The sponsor beside the buffs.</summary>
    sealed class SponsorIcon : BuffObject
    {
        public SponsorIcon(Character boxer, VipOption option) => (target, buffItemData) = (boxer, new()
        {
            IconName = option.row?.Buff_Icon ?? "",
            BuffType = option.optionType == abilityType.hitDown ? BuffType.Debuff : BuffType.Buff,
        });

        public override float RemainTimeNorm => 0.0001f;
    }
}
