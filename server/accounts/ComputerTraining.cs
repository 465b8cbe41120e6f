namespace Server;

/// <summary>What players whom nobody plays have learned and bought, so that no two of them box alike.</summary>
static class ComputerTraining
{
    /// <summary>Levels from one rank of what they know to the next, and ranks from one more place for a skill to the next.</summary>
    const int LevelsOfRank = 4, RanksForSlot = 8;

    /// <summary>Levels from one rarity of gear to the next.</summary>
    const int LevelsOfRarity = 10;

    /// <summary>Levels that gear grows with each of the player's.</summary>
    const double GearGrowth = 0.6;

    /// <summary>Levels from which on a sponsor and a sparring partner help him, and those to the sponsor's next level.</summary>
    const int SponsorFrom = 13, SparsFrom = 6, LevelsOfSponsor = 4;

    /// <summary>What he trains in the health club with each of the player's levels, all stats together.</summary>
    const int LevelsInClub = 6;

    /// <summary>So many have sparred of late.</summary>
    const double InForm = 0.3;

    static readonly MainOptionType[] Punches = [MainOptionType.Power_Jab, MainOptionType.Power_Hook, MainOptionType.Power_Uppercut, MainOptionType.Megapunch];

    /// <param name="taste">Any number: what he likes best.</param>
    /// <param name="level">Of the player.</param>
    public static void Train(this Account account, int taste, int level)
    {
        if (account.Change<Boxers>() is not { Main: { } boxer } boxers)
            return;

        LearnSkills(boxers, boxer, level, level / LevelsOfRank, taste);
        var (bag, luck) = (account.Change<Bag>(), Chance.Of("gear", taste));
        foreach (var place in GearPlaces.All.Where(place => GearPlaces.OpensAt(place) <= level))
            if (FindGear(place, taste, level) is { } row)
                Wear(boxers, boxer.Character_id, place, bag.Add(NewGear.Make(row.itemID, luck)), level);
        Dress(account, boxer.Character_id, CostumeType.BOTTOMS, ConstantsType.DefaultBottom, taste, level);
        Dress(account, boxer.Character_id, CostumeType.SHOES, ConstantsType.DefaultShoes, taste, level);
        if (level >= SponsorFrom && VipTable.Instance.GetVipDataByGearBrandType(BrandOf(boxers, bag)) is { VIPID: var sponsor })
        {
            boxer.equip_vipid = sponsor;
            account.Change<PlayerVip>().Set(sponsor, level / LevelsOfSponsor, 0, 0);
        }
        if (level >= SparsFrom && Chance.Of("form", taste, account.Now.DayOfYear) is var day && day.NextDouble() < InForm)
            (boxer.SPR_Buff_ID, boxer.SPR_Buff_expired_date) = (Sparring.Draw(SparringBuffType.Defense, LevelsInClub * level, day), account.Now.Date.AddDays(1));
    }

    static GearBrandType BrandOf(Boxers boxers, Bag bag) => bag.Gear.Find(gear => gear.sn == boxers.GearSlots.Find(slot => slot.MainSlot)?.GloveSn)?.BrandType ?? GearBrandType.None;

    /// <summary>All of one maker, and another punch in each place for gloves.</summary>
    static GearItemData? FindGear(GearSlotType place, int taste, int level)
    {
        var rarity = Math.Min(1 + (level / LevelsOfRarity), (int)Rarity.Legendary);
        var punch = Punches[(taste + (int)place) % Punches.Length];
        var fitting = GearItemTable.Items.Values.Where(row => GearPlaces.IsFor(place, row) && row.rarity == rarity && row.OriginRarity <= rarity && !row.isHide && row.SellPrice > 0
            && (row.gearItemType == GearItemType.ARMOR || row.mainOptionType == punch)).ToList();
        return fitting.ElementAtOrDefault(taste / Punches.Length % Math.Max(1, fitting.Count));
    }

    static void Wear(Boxers boxers, int boxerId, GearSlotType place, GearItem gear, int level)
    {
        gear.level = (byte)Math.Clamp(Math.Round(GearGrowth * level), 1, gear.MaxLevel);
        boxers.GearSlots.RemoveAll(slot => slot.SlotIdx == (byte)place);
        boxers.GearSlots.Add(new() { Character_id = boxerId, SlotIdx = (byte)place, GloveSn = gear.sn, MainSlot = place == GearSlotType.GLOVE_SLOT1 });
    }

    /// <summary>Nobody wears what everybody begins in: in the ring one sees who is who.</summary>
    static void Dress(Account account, int boxerId, CostumeType part, ConstantsType usual, int taste, int level)
    {
        var fitting = CostumeItemTable.Instance.ACTIVEITEMS_BY_TYPES[part].Select(id => CostumeItemTable.Instance.Get(id)).OfType<CostumeItemData>().Where(row =>
            row.itemID != (int)ConstantTable.Instance[usual] && row.rarity <= 1 + (level / LevelsOfRarity) && (row.dependencyID == 0 || row.dependencyID == boxerId)).ToList();
        if (fitting.Count > 0)
            account.Wear(boxerId, fitting[taste % fitting.Count], account.Now);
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
