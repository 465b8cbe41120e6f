namespace Server;

/// <summary>What players whom nobody plays have learned and bought, so that no two of them box alike.</summary>
static class ComputerTraining
{
    /// <summary>Ranks from one more place for a skill to the next, from one rarity of gloves to the next, and for each of their levels.</summary>
    const int LevelsOfRank = 4, RanksForSlot = 8, RanksForRarity = 5, RanksForGloveLevel = 3;

    /// <param name="taste">Any number: what he likes best.</param>
    /// <param name="level">Of the player.</param>
    public static void Train(this Account account, int taste, int level)
    {
        var rank = level / LevelsOfRank;
        if (account.Change<Boxers>() is not { Main: { } boxer } boxers)
            return;

        LearnSkills(boxers, boxer, level, rank, taste);
        var gloves = GearItemTable.Items.Values.Where(row => row.gearItemType == GearItemType.GLOVE && !row.isHide && row.SellPrice > 0 && row.rarity == 1 + (rank / RanksForRarity)).ToList();
        if (gloves.Count == 0 || boxers.GearSlots.Find(slot => slot.MainSlot) is not { } hands)
            return;

        var gear = account.Change<Bag>().Add(NewGear.Make(gloves[taste % gloves.Count].itemID, Chance.Of("gear", taste)));
        gear.level = (byte)(1 + (rank / RanksForGloveLevel));
        hands.GloveSn = gear.sn;
    }

    static void LearnSkills(Boxers boxers, PresetChacterInfo boxer, int level, int rank, int taste)
    {
        var used = new List<SkillItem>();
        foreach (var place in SkillTable.Instance.Slots.Where(place => place.IsShow).Take(2 + (rank / RanksForSlot)))
        {
            var known = boxers.Skills.ToDictionary(skill => skill.Skill_ID, BaseSkillItem (skill) => skill);
            var open = SkillTable.Instance.Skills.FindAll(row => SkillUtility.IsForPlayers(row) && row.Skill_Type == SkillType.STANCE == (place.SlotIdx == SkillTable.STANCE_SLOTIDX)
                && !used.Exists(skill => skill.Skill_ID == row.Skill_ID)
                && (known.ContainsKey(row.Skill_ID) || SkillUtility.IsUnlocked(row, level, known) && row.PurchasePriceValue <= boxer.skillpoint));
            if (open.Count == 0)
                continue;

            var chosen = open[taste * 7 % open.Count];
            if (boxers.Skills.Find(skill => skill.Skill_ID == chosen.Skill_ID) is not { } skill)
            {
                boxers.Skills.Add(skill = new() { Character_id = boxer.Character_id, Skill_ID = chosen.Skill_ID });
                boxer.skillpoint -= chosen.PurchasePriceValue;
            }

            used.Add(skill);
            boxers.SkillSlots.RemoveAll(slot => slot.SlotIdx == place.SlotIdx);
            boxers.SkillSlots.Add(new() { Character_id = boxer.Character_id, SlotIdx = (byte)place.SlotIdx, EquippedSkillId = (short)chosen.Skill_ID });
        }

        // The rest of the points makes him better at these, one level after the other.
        while (used.Count(skill => Improve(skill, boxer)) > 0)
        {
        }
    }

    static bool Improve(SkillItem skill, PresetChacterInfo boxer)
    {
        int[] levels = [skill.AbilityLevel_1, skill.AbilityLevel_2, skill.AbilityLevel_3];
        foreach (var i in Enumerable.Range(0, levels.Length).OrderBy(i => levels[i]))
        {
            var ability = skill.data?.Abilities[i] ?? 0;
            if (levels[i] >= SkillTable.Instance.GetAbilityMaxLevel(ability) || SkillTable.Instance.GetSkillAbilityItemData(ability, levels[i]) is not { } step
                || step.UpgradePriceValue > boxer.skillpoint)
                continue;

            levels[i]++;
            boxer.skillpoint -= step.UpgradePriceValue;
            (skill.AbilityLevel_1, skill.AbilityLevel_2, skill.AbilityLevel_3) = (levels[0], levels[1], levels[2]);
            return true;
        }

        return false;
    }
}
