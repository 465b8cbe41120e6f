namespace Server;

/// <summary>Players grow with every match that they win.</summary>
public static class Experience
{
    /// <summary>What a boxer has had to learn with by a level of the player.</summary>
    public static int SkillPointsOf(int level) => Math.Max(1, level) * (int)ConstantTable.Instance[ConstantsType.LevelRewardSkillPoint];

    /// <summary>Adds experience and tells what it changed. A new level lifts all stats by one, brings skill points to each boxer and fills the condition points up.</summary>
    public static LevelUpResult GiveExperience(this Account account, long amount)
    {
        var profile = account.Change<ProfileData>();
        var result = new LevelUpResult { PREV_LEVEL = profile.Level, PREV_CEXP = profile.Exp };
        profile.Exp += amount;
        while (LevelTable.Instance[(short)(profile.Level + 1)] is { } next && profile.Exp >= next.requireExp)
        {
            profile.Exp -= next.requireExp;
            profile.Level++;
            profile.Stamina = Math.Max(profile.Stamina, account.MostStamina());
            foreach (var stat in account.Change<StatData>().Values)
                stat.STAT_LEVEL++;
            foreach (var boxer in account.Change<Boxers>().Presets)
                boxer.skillpoint += SkillPointsOf(1);
        }

        if (profile.Level > result.PREV_LEVEL)
            account.Did(Deed.ReachLevel, profile.Level);
        (result.CURRENT_LEVEL, result.CURRENT_CEXP) = (profile.Level, profile.Exp);
        (result.AP, result.LAST_AP_CHARGE_TIME) = (profile.Stamina, profile.StaminaUpdateTime.Ticks);
        return result;
    }
}
