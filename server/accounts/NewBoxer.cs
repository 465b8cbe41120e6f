namespace Server;

/// <summary>Gives players boxers.</summary>
public static class NewBoxer
{
    /// <summary>
    /// Adds a boxer in their default clothes, with the glove that nobody can lose, a stance and a special punch. The first one leads and defends.
    /// Whoever comes later has as many skill points to learn with as the others had.
    /// </summary>
    public static void AddBoxer(this Account account, int characterId, DateTime now)
    {
        var boxers = account.Change<Boxers>();
        if (boxers.Find(characterId) != null)
            return;

        var isFirst = boxers.Presets.Count == 0;
        var points = boxers.Presets.Select(other => PointsOf(boxers, other)).Append(Experience.SkillPointsOf(account.Get<ProfileData>().Level)).Max();
        boxers.Presets.Add(new() { Character_id = characterId, Main = isFirst, def = isFirst, skillpoint = points });
        if (!isFirst && GymTable.Instance.GetTrainingStatData(characterId) is { } training)
            boxers.Stats[characterId] = training.GuaranteedStats;
        foreach (var (slot, skill) in SkillUtility.FirstSkills())
        {
            if (skill != null)
                boxers.Skills.Add(new() { Character_id = characterId, Skill_ID = skill.Skill_ID });
            boxers.SkillSlots.Add(new() { Character_id = characterId, SlotIdx = slot, EquippedSkillId = (short)(skill?.Skill_ID ?? SkillSlotItem.Empty) });
        }

        // The player has opened these for all boxers.
        foreach (var slot in boxers.SkillSlots.Select(other => other.SlotIdx).Distinct().Except(SkillUtility.FirstSkills().Select(first => first.slot)).ToList())
            boxers.SkillSlots.Add(new() { Character_id = characterId, SlotIdx = slot, EquippedSkillId = SkillSlotItem.Empty });

        var bag = account.Change<Bag>();
        foreach (var (part, itemId) in DefaultClothes(characterId).Where(entry => entry.Item > 0))
        {
            var item = bag.Find(itemId) ?? bag.Add(itemId, 1, now);
            boxers.Costumes.Add(new() { Character_id = characterId, costumetype = (byte)part, itemSn = item.sn });
        }

        var gloveId = (int)ConstantTable.Instance[ConstantsType.DefaultGlove];
        var glove = bag.Gear.Find(gear => gear.id == gloveId) ?? bag.Add(NewGear.Make(gloveId, LuckOf(account)));
        boxers.GearSlots.Add(new()
        {
            Character_id = characterId, SlotIdx = (byte)GearSlotType.GLOVE_SLOT1, MainSlot = true,
            GloveSn = glove.sn
        });
    }

    /// <summary>Nobody has fewer than the others. In accounts of the first days whoever was hired late does.</summary>
    public static void ShareSkillPoints(this Account account)
    {
        var boxers = account.Get<Boxers>();
        var most = boxers.Presets.Select(boxer => PointsOf(boxers, boxer)).DefaultIfEmpty().Max();
        foreach (var boxer in boxers.Presets.Where(boxer => PointsOf(boxers, boxer) < most).ToList())
            account.Change<Boxers>().Find(boxer.Character_id)!.skillpoint += most - PointsOf(boxers, boxer);
    }

    /// <summary>Puts something new on in place of what the boxer wears there.</summary>
    public static void Wear(this Account account, int characterId, CostumeItemData costume, DateTime now)
    {
        var (boxers, item) = (account.Change<Boxers>(), account.Change<Bag>().Add(costume.itemID, 1, now));
        boxers.Costumes.RemoveAll(slot => slot.Character_id == characterId && slot.costumetype == (byte)costume.costumeType);
        boxers.Costumes.Add(new() { Character_id = characterId, costumetype = (byte)costume.costumeType, itemSn = item.sn });
    }

    /// <summary>Whom nobody plays is made anew whenever the server has forgotten him: he stays the same, and takes no luck from the players.</summary>
    static Random? LuckOf(Account account) => AccountStore.IsKept(account) ? null : Chance.Of("first glove", account.MemberIdx);

    /// <summary>All that a boxer has had to learn with: lessons, goals and letters bring some, too.</summary>
    static int PointsOf(Boxers boxers, PresetChacterInfo boxer) =>
        boxer.skillpoint + SkillUtility.PointsToForget(boxers.Skills.Where(skill => skill.Character_id == boxer.Character_id));

    static IEnumerable<(CostumeType Part, int Item)> DefaultClothes(int characterId)
    {
        yield return (CostumeType.FACE, characterId);
        yield return (CostumeType.TOP, (int)ConstantTable.Instance[ConstantsType.DefaultTop]);
        yield return (CostumeType.BOTTOMS, (int)ConstantTable.Instance[ConstantsType.DefaultBottom]);
        yield return (CostumeType.SHOES, (int)ConstantTable.Instance[ConstantsType.DefaultShoes]);

        if (CharacterTable.Instance.GetBodyData(characterId) is not { } body)
            yield break;

        yield return (CostumeType.HAIR, body.DefaultHairID);
        yield return (CostumeType.MUSTACHE, body.DefaultMustacheID);
        yield return (CostumeType.ACC, body.DefaultAccID);
        yield return (CostumeType.MAKEUP, body.DefaultMakeUp);
    }
}
