namespace Server;

/// <summary>Boxers learn skills and train them with the points that their levels bring, and choose which ones they fight with.</summary>
public sealed class Skills : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestPurchaseSkill, Learn);
        table.On(ZRServiceAddress.url_requestUpdateSkillAbility, Train);
        table.On(ZRServiceAddress.url_requestStartUpgradeAbility, Begin);
        table.On(ZRServiceAddress.url_requestCancelUpgradeAbility, Stop);
        table.On(ZRServiceAddress.url_requestCompleteUpgradeAbility, request => Finish(request, isPaid: false));
        table.On(ZRServiceAddress.url_requestUpgradeImmediately, request => Finish(request, isPaid: true));
        table.On(ZRServiceAddress.url_requestEquipSkill, Choose);
        table.On(ZRServiceAddress.url_requestUnEquipSkill, PutAway);
        table.On(ZRServiceAddress.url_requestPurchaseSlot, OpenSlot);
        table.On(ZRServiceAddress.url_requestResetSkill, Forget);
    }

    static void Learn(Request request)
    {
        var (boxers, boxer) = BoxerOf(request);
        var id = request.Int("SKILL_ID");
        request.Require(SkillTable.Instance.Get(id) is { } found && SkillUtility.IsForPlayers(found) && (!found.equipRestricted || found.equipID == boxer.Character_id),
            "Nobody teaches this skill");
        var row = SkillTable.Instance.Get(id)!;
        var known = boxers.Skills.Where(skill => skill.Character_id == boxer.Character_id).ToDictionary(skill => skill.Skill_ID, BaseSkillItem (skill) => skill);
        request.Require(!known.ContainsKey(id), "The boxer knows this skill");
        request.Require(SkillUtility.IsUnlocked(row, request.Account.Get<ProfileData>().Level, known), "The skill is not open yet", ExceptionCodes.STILL_CLOSED);
        var skill = new SkillItem { Character_id = boxer.Character_id, Skill_ID = id };
        if (request.Get("IS_MAX_PURCHASE", false))
        {
            var best = row.Abilities.Select(SkillTable.Instance.GetAbilityMaxLevel).ToArray();
            (skill.AbilityLevel_1, skill.AbilityLevel_2, skill.AbilityLevel_3) = (best[0], best[1], best[2]);
        }

        var price = SkillUtility.PointsIn(skill);
        Spend(request, boxer, price);
        request.Account.Did(Deed.BuySkill, price);
        boxers.Skills.Add(skill);
        if (row.Skill_Type != SkillType.ACQUIRE
            && boxers.SkillSlots.Find(slot => slot.Character_id == boxer.Character_id && slot.EquippedSkillId == SkillSlotItem.Empty
            && IsFor(slot.SlotIdx, row)) is { } free)
        {
            free.EquippedSkillId = (short)id;
            request.Tell("SKILL_SLOT", free);
        }

        request.Tell("SKILL_DATA", skill);
        request.Tell("PRESET_CHARACTER_DATA", boxers.Presets);
    }

    static void Train(Request request)
    {
        var (boxers, boxer) = BoxerOf(request);
        var skill = SkillOf(request, boxers, boxer);
        var (more, steps) = Planned(request, skill);
        var price = steps.Sum(step => step.UpgradePriceValue);
        Spend(request, boxer, price);
        request.Account.Did(Deed.BuySkill, price);
        Raise(skill, more);
        Tell(request, boxers, skill);
    }

    /// <summary>The same levels for fewer points, but later. A boxer learns one skill at a time in this way.</summary>
    static void Begin(Request request)
    {
        var (boxers, boxer) = BoxerOf(request);
        var skill = SkillOf(request, boxers, boxer);
        request.Require(!boxers.Skills.Exists(other => other.Character_id == boxer.Character_id && other.IsLearning), "The boxer is learning already");
        var (more, steps) = Planned(request, skill);
        var price = steps.Sum(step => step.UpgradePriceValue);
        var saved = SkillUtility.SavedOf(price);
        request.Require(saved > 0, "Nothing would be saved");
        Spend(request, boxer, price - saved);
        (skill.Coming, skill.Saved) = ([.. more], skill.Saved + saved);
        skill.ComingAt = request.Now.AddSeconds(steps.Sum(step => CommonLogicFunc.CalcSkillUpgradeTime((short)skill.Skill_ID, step)));
        Tell(request, boxers, skill);
    }

    /// <summary>The points come back.</summary>
    static void Stop(Request request)
    {
        var (boxers, boxer) = BoxerOf(request);
        var skill = LearnedOf(request, boxers, boxer);
        request.Require(skill.ComingAt > request.Now, "The boxer knows it already");
        var price = SkillUtility.Steps(skill.data!, LevelsOf(skill), skill.Coming).Sum(step => step.UpgradePriceValue);
        var saved = SkillUtility.SavedOf(price);
        boxer.skillpoint += price - saved;
        (skill.Coming, skill.Saved) = ([], skill.Saved - saved);
        Tell(request, boxers, skill);
    }

    static void Finish(Request request, bool isPaid)
    {
        var (boxers, boxer) = BoxerOf(request);
        var skill = LearnedOf(request, boxers, boxer);
        request.Require(isPaid || skill.ComingAt <= request.Now, "The boxer is not done");
        if (isPaid)
            request.Account.Pay(RewardTypes.REWARD_CASH, CommonLogicFunc.GetSkillImmediatlyPrice((skill.ComingAt - request.Now).TotalSeconds));

        // Points count as spent only now: until he is done, they can come back.
        var price = SkillUtility.Steps(skill.data!, LevelsOf(skill), skill.Coming).Sum(step => step.UpgradePriceValue);
        request.Account.Did(Deed.BuySkill, price - SkillUtility.SavedOf(price));
        Raise(skill, skill.Coming);
        skill.Coming = [];
        Tell(request, boxers, skill);
    }

    /// <summary>A boxer does not have a skill twice.</summary>
    static void Choose(Request request)
    {
        var (boxers, boxer) = BoxerOf(request);
        var skill = SkillOf(request, boxers, boxer);
        var slot = SlotOf(request, boxers, boxer);
        request.Require(IsFor(slot.SlotIdx, skill.data!), "The skill does not go there");
        request.Require(!boxers.SkillSlots.Exists(other => other != slot && other.Character_id == boxer.Character_id && other.EquippedSkillId == skill.Skill_ID),
            "The boxer uses this skill already");
        slot.EquippedSkillId = (short)skill.Skill_ID;
        request.Account.Did(Deed.EquipSkill);
        request.Tell("SLOT_DATA", slot);
    }

    static void PutAway(Request request)
    {
        var (boxers, boxer) = BoxerOf(request);
        var slot = SlotOf(request, boxers, boxer);
        slot.EquippedSkillId = SkillSlotItem.Empty;
        request.Tell("SLOT_DATA", slot);
    }

    /// <summary>For all boxers of the player.</summary>
    static void OpenSlot(Request request)
    {
        var boxers = request.Account.Change<Boxers>();
        var row = SkillTable.Instance.Slots.Find(slot => slot.SlotIdx == request.Int("SLOT_IDX") && slot.IsShow);
        request.Require(row != null && !boxers.SkillSlots.Exists(slot => slot.SlotIdx == row.SlotIdx), "There is no such slot to open");
        request.Account.Pay(row!.PriceType, row.Price);
        foreach (var boxer in boxers.Presets)
            boxers.SkillSlots.Add(new() { Character_id = boxer.Character_id, SlotIdx = (byte)row.SlotIdx, EquippedSkillId = SkillSlotItem.Empty });
        request.Tell("SKILL_SLOTS", boxers.SkillSlots);
    }

    /// <summary>The boxer is as new, and has all points back.</summary>
    static void Forget(Request request)
    {
        var (boxers, boxer) = BoxerOf(request);
        var points = SkillUtility.PointsToForget(boxers.Skills.Where(skill => skill.Character_id == boxer.Character_id));
        request.Require(points > 0, "No point would come back");
        request.Account.Pay(RewardTypes.REWARD_CASH, (long)ConstantTable.Instance[ConstantsType.ResetSkillPoint_Cost]);
        boxer.skillpoint += points;
        boxers.Skills.RemoveAll(skill => skill.Character_id == boxer.Character_id);
        boxers.SkillSlots.FindAll(slot => slot.Character_id == boxer.Character_id).ForEach(slot => slot.EquippedSkillId = SkillSlotItem.Empty);
        foreach (var (place, skill) in SkillUtility.FirstSkills().ToList())
        {
            if (skill == null)
                continue;

            boxers.Skills.Add(new() { Character_id = boxer.Character_id, Skill_ID = skill.Skill_ID });
            boxers.SkillSlots.Find(slot => slot.Character_id == boxer.Character_id && slot.SlotIdx == place)?.EquippedSkillId = (short)skill.Skill_ID;
        }

        request.Account.Did(Deed.ResetSkills);
        request.Tell("SKILL_PURCHASED_DATA", boxers.Skills);
        request.Tell("SKILL_SLOT_DATA", boxers.SkillSlots);
        request.Tell("PRESET_CHARACTER_DATA", boxers.Presets);
    }

    static (Boxers boxers, PresetChacterInfo boxer) BoxerOf(Request request)
    {
        var boxers = request.Account.Change<Boxers>();
        var boxer = boxers.Find(request.Int("CHARACTER_ID"));
        request.Require(boxer != null, "The player has no such boxer");
        return (boxers, boxer!);
    }

    static SkillItem SkillOf(Request request, Boxers boxers, PresetChacterInfo boxer)
    {
        var id = request.Int("SKILL_ID");
        var skill = boxers.Skills.Find(skill => skill.Character_id == boxer.Character_id && skill.Skill_ID == id);
        request.Require(skill is { data: not null }, "The boxer has no such skill");
        return skill!;
    }

    static SkillItem LearnedOf(Request request, Boxers boxers, PresetChacterInfo boxer)
    {
        var skill = SkillOf(request, boxers, boxer);
        request.Require(skill.IsLearning, "The boxer does not learn this skill");
        return skill;
    }

    /// <summary>The levels that the player wants more, and what they take.</summary>
    static (int[] more, List<SkillAbilityItemData> steps) Planned(Request request, SkillItem skill)
    {
        request.Require(!skill.IsLearning, "The boxer is learning this skill");
        var (levels, row) = (LevelsOf(skill), skill.data!);
        int[] more = [.. levels.Select((_, i) => request.Int($"ABILITY_{i + 1}_INCREASE_VALUE", 0, byte.MaxValue))];
        for (var i = 0; i < more.Length; i++)
            request.Require(more[i] == 0 || levels[i] + more[i] <= SkillTable.Instance.GetAbilityMaxLevel(row.Abilities[i]), "The ability has no such level");
        return (more, [.. SkillUtility.Steps(row, levels, more)]);
    }

    static int[] LevelsOf(SkillItem skill) => [skill.AbilityLevel_1, skill.AbilityLevel_2, skill.AbilityLevel_3];

    static void Raise(SkillItem skill, IReadOnlyList<int> more) =>
        (skill.AbilityLevel_1, skill.AbilityLevel_2, skill.AbilityLevel_3) = (skill.AbilityLevel_1 + more[0], skill.AbilityLevel_2 + more[1], skill.AbilityLevel_3 + more[2]);

    static void Tell(Request request, Boxers boxers, SkillItem skill)
    {
        request.Tell("SKILL_DATA", skill);
        request.Tell("PRESET_CHARACTER_DATA", boxers.Presets);
    }

    static SkillSlotItem SlotOf(Request request, Boxers boxers, PresetChacterInfo boxer)
    {
        var place = request.Int("SLOT_IDX");
        var slot = boxers.SkillSlots.Find(slot => slot.Character_id == boxer.Character_id && slot.SlotIdx == place);
        request.Require(slot != null, "The boxer has no such slot");
        return slot!;
    }

    static bool IsFor(int slot, SkillItemData row) => slot == SkillTable.STANCE_SLOTIDX == (row.Skill_Type == SkillType.STANCE);

    static void Spend(Request request, PresetChacterInfo boxer, int points)
    {
        request.Require(boxer.skillpoint >= points, "The boxer has fewer skill points", ExceptionCodes.GAME_ITEM_CONSUME_NOT_ENOUGH_ITEM_COUNT);
        boxer.skillpoint -= points;
    }
}
