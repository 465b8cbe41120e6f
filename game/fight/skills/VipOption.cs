namespace Game.Fight.Skills;

/// <summary>What a boxer's sponsor does for him in a match.</summary>
public sealed class VipOption(UserSponsorOption sponsor)
{
    readonly VipData _row = sponsor.Group.VipData;

    /// <summary>Who helps.</summary>
    public UserSponsorOption userSponsorOption => sponsor;

    public VIPOptionSystem.abilityType optionType => (VIPOptionSystem.abilityType)(1 << (int)sponsor.OptionType);

    /// <summary>Chance that it comes, in percent.</summary>
    public float randomValue => sponsor.ExecutionValue;

    /// <summary>Percent of a mega punch's damage.</summary>
    public float megapunch => sponsor.OptionValue;

    /// <summary>Percent of all his health.</summary>
    public float hpRecovery => sponsor.OptionValue;

    /// <summary>Percent of a punch's damage.</summary>
    public float addAttack => sponsor.OptionValue;

    public string iconName_buff => _row.Buff_Icon;

    /// <summary>How the boxer gets up with his help.</summary>
    public string EnterAnim => _row.EnterAnim;

    /// <summary>The scene of that.</summary>
    public string EnterEffect => _row.EnterEffect;

    public string BuffEffect => _row.BuffEffect;

    /// <summary>Who shows the effect: he whom the sponsor helps, or he whom he hinders.</summary>
    public BuffTarget BuffTarget => _row.BuffTarget;
}
