namespace Career;

/// <summary>Learns a new skill when one is open, and improves the others with what is left.</summary>
sealed class LearnSkills : IHabit
{
    public int Order => 40;

    public void Act(Player player)
    {
        var boxer = player.Boxer;
        PresetChacterInfo Preset() => player.Account.Get<Boxers>().Find(boxer)!;
        List<SkillItem> Known() => player.Account.Get<Boxers>().Skills.FindAll(skill => skill.Character_id == boxer);

        var known = Known().ToDictionary(skill => skill.Skill_ID, BaseSkillItem (skill) => skill);
        var open = SkillTable.Instance.Skills.Find(row => SkillUtility.IsForPlayers(row) && row.equipID == 0 && !known.ContainsKey(row.Skill_ID)
            && SkillUtility.IsUnlocked(row, player.Profile.Level, known) && row.PurchasePriceValue <= Preset().skillpoint);
        if (open != null)
            player.Send("Skill/requestPurchaseSkill", ("CHARACTER_ID", boxer), ("SKILL_ID", open.Skill_ID));

        foreach (var skill in Known())
            Improve(player, skill, Preset().skillpoint);
    }

    static void Improve(Player player, SkillItem skill, int points)
    {
        int[] levels = [skill.AbilityLevel_1, skill.AbilityLevel_2, skill.AbilityLevel_3];
        for (var i = 0; i < levels.Length; i++)
        {
            var ability = skill.data?.Abilities[i] ?? 0;
            if (levels[i] >= SkillTable.Instance.GetAbilityMaxLevel(ability)
                || SkillTable.Instance.GetSkillAbilityItemData(ability, levels[i]) is not { } step || step.UpgradePriceValue > points)
                continue;

            player.Send("Skill/requestUpdateSkillAbility", ("CHARACTER_ID", skill.Character_id), ("SKILL_ID", skill.Skill_ID),
                ("ABILITY_1_INCREASE_VALUE", i == 0 ? 1 : 0), ("ABILITY_2_INCREASE_VALUE", i == 1 ? 1 : 0), ("ABILITY_3_INCREASE_VALUE", i == 2 ? 1 : 0));
            return;
        }
    }
}
