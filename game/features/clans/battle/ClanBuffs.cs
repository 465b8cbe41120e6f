namespace Game.Features.Clans.Battle;

/// <summary>What a clan does for its boxers in a battle.</summary>
public static class ClanBuffs
{
    /// <summary>Takes the place of what the boxer was given before.</summary>
    /// <param name="profile">Brings what sponsors and vehicles of his clan give, and the skills that it uses.</param>
    /// <param name="attacks">Some only help who attacks, others only who defends.</param>
    public static void ApplyClanBattleBuff(Character boxer, MatchUserProfile profile, bool attacks)
    {
        var inUse = profile.ClanSkillSlot?.GetClanSkillSlotList() ?? [];
        boxer.skillSystem?.SetSkills(eSkillGroup.Clan, profile.ClanSkillList?.Where(skill => inUse.Contains(skill.Skill_ID)) ?? []);
        if (boxer.statSystem is not { } stats || stats.GetTable<ClanBuffStatTable>() is not { } table)
            return;

        table.Reset();
        var side = (int)(attacks ? eClanEffectConditionType.OFFENSE : eClanEffectConditionType.DEFENSE);
        foreach (var row in (profile.Option_List ?? []).Select(option => ClanOptionTable.Instance.GetClanOptionData(option.option_id)).OfType<ClanOptionData>().Distinct())
            if (row.Effect_Condition == (int)eClanEffectConditionType.ALL || row.Effect_Condition == side)
                table.AddValue(row.gearOptionType, row.typeParam, row.value);
        stats.RefreshMaxHP();

        // He steps into the ring with all of it.
        boxer.Reset();
    }
}
