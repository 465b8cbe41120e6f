namespace Game.Fight.Skills;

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

    BaseAbility? curAbility;

    public bool active => curAbility is { active: true };

    /// <summary>Percent of health up to which a sponsor helps. An agent among the staff of that side gets him to help sooner.</summary>
    public static float MostHealth(bool isPlayer) => (float)(ConstantTable.Instance[ConstantsType.VIPOptionChanceHP]
        + (StaffManager.instance.IsActive(StaffOptionType.SponsorActiveEasy, isPlayer) ? ConstantTable.Instance[ConstantsType.StaffSponsorActiveEasyValue] : 0));

    /// <summary>Gives the boxer a sponsor's help, or none.</summary>
    public void InitVipOptionAbility(VipOption? option)
    {
        Reset();
        curAbility = option?.optionType switch
        {
            abilityType.hpRecovery => new HpRecoveryAbility(target, option),
            abilityType.powerUp => new PowerUpAbility(target, option),
            abilityType.megaPunch => new MegaPunchAbility(target, option),
            abilityType.hitDown => new HitDownAbility(target, option),
            _ => null,
        };
    }

    /// <summary>Whether it comes now. Draws for it.</summary>
    public bool ExecuteCondition() => curAbility is { active: false } ability && ability.ExecuteCondition(executeType);

    /// <inheritdoc cref="BaseAbility.SetEnterAnim"/>
    public void SetEnterAnim() => curAbility?.SetEnterAnim();

    public void OnDownRecoveryComplete() => curAbility?.Execute();

    public void OnRoundResumeAfterDown() => curAbility?.OnRoundResumeAfterDown();

    public void Finish(abilityType type)
    {
        if (CheckActivated(type))
            curAbility!.Finish();
    }

    public void Reset() => Finish(executeType);

    public bool CheckActivated(abilityType type) => active && curAbility!.Match(type);

    /// <summary>A factor on damage; 1 when nothing helps.</summary>
    public float CalcAbilityValue(abilityType type) => CheckActivated(type) ? curAbility!.CalcAbilityValue() : 1;

    /// <summary>What its help needs to be seen.</summary>
    public static void Compile(Character boxer, PreloadData preload)
    {
        if (SponsorManager.GetVipOption(boxer) is not { } option)
            return;

        preload.AddAnimation(option.EnterAnim);
        preload.AddEffect(option.BuffEffect);
        if (option.EnterEffect.Length > 0)
            foreach (var scene in SequenceManager.GetSequenceName(option.EnterEffect, boxer, SideType.Invalid))
                preload.AddSequence(scene);
    }
}
