namespace Game.Fight.Rules;

/// <summary>What an attack takes: defence points, health and breath, and the special skill that had a part in it.</summary>
public readonly record struct DamageData(float dp, float hp, float sp, SkillAbilityType ability = SkillAbilityType.NONE)
{
    public DamageData(float value) : this(value, value, value)
    {
    }

    public DamageData(float dp, float hp, SkillAbilityType ability = SkillAbilityType.NONE) : this(dp, hp, dp, ability)
    {
    }

    public static DamageData operator +(DamageData a, DamageData b) => new(a.dp + b.dp, a.hp + b.hp, a.sp + b.sp);

    public static DamageData operator *(DamageData a, DamageData b) => new(a.dp * b.dp, a.hp * b.hp, a.sp * b.sp);

    public static DamageData operator *(DamageData a, float rate) => new(a.dp * rate, a.hp * rate, a.sp * rate);
}
