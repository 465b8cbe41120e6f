using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Modifiers;

public sealed class CriticalRateFixedBuff(BuffArgs args) : FixedCriticalRate(args, BUFF_FIXED_CRIT_RATE_ADD_DURATION);

public sealed class CriticalRateFixedDurationBuff(BuffArgs args) : FixedCriticalRate(args, BUFF_FIXED_CRIT_RATE);
