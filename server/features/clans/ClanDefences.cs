namespace Server.Features.Clans;

/// <summary>With which gloves and skills a player defends his place in duels, whatever he wears meanwhile.</summary>
public sealed class ClanDefences : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_getDefenceInfo, request => Tell(request, request.OwnClan()));
        table.On(ZRServiceAddress.url_updateDefenceGloveInfo, request => Change(request, (own, wanted) =>
        {
            var gloves = wanted.Gloves.Where(serial => serial > 0).Select(request.Gear).ToList();
            request.Require(gloves.TrueForAll(glove => glove.GearItemData?.gearItemType == GearItemType.GLOVE)
                && gloves.DistinctBy(glove => glove.GearItemData?.mainOptionType).Count() == gloves.Count, "Two gloves are for the same punch");
            own.Gloves = wanted.Gloves;
        }));
        table.On(ZRServiceAddress.url_updateDefenceSkillInfo, request => Change(request, (own, wanted) =>
        {
            var skills = wanted.Skills.Where(skill => skill > 0).ToList();
            request.Require(skills.Distinct().Count() == skills.Count && skills.TrueForAll(id => request.Account.Get<Server.Boxers>().Skills.Exists(skill => skill.Skill_ID == id)),
                "A skill is not learnt, or chosen twice");
            var (clan, taught) = (request.OwnClan(), wanted.ClanSkills.Where(skill => skill > 0).ToList());
            request.Require(taught.Distinct().Count() == taught.Count && taught.TrueForAll(id => clan.Skills.Exists(skill => skill.Skill_ID == id))
                && wanted.ClanSkills.Skip(Math.Max(1, (int)clan.SkillSlots.OpenSlotCount)).All(skill => skill < 1), "The clan does not know a skill, has no place for it, or it is chosen twice");
            (own.Skills, own.ClanSkills) = (wanted.Skills, wanted.ClanSkills);
        }));
    }

    /// <summary>
    /// Tells a player with what he defends. Each change sends all of it back, so what he has no more, or what this clan does not teach, is taken out here.
    /// </summary>
    public static void Tell(Request request, Clan clan)
    {
        var (gear, defence) = (request.Account.Get<Bag>().Gear, request.Account.Get<ClanFighter>().Defence);
        var gloves = defence.Gloves.Select(serial => gear.Exists(glove => glove.sn == serial) ? serial : 0).ToArray();
        var places = Math.Max(1, (int)clan.SkillSlots.OpenSlotCount);
        var taught = defence.ClanSkills.Select((id, place) => place < places && clan.Skills.Exists(skill => skill.Skill_ID == id) ? id : 0).ToArray();
        if (!gloves.SequenceEqual(defence.Gloves) || !taught.SequenceEqual(defence.ClanSkills))
        {
            defence = request.Account.Change<ClanFighter>().Defence;
            (defence.Gloves, defence.ClanSkills) = (gloves, taught);
        }
        request.Tell("DEFENCE_INFO", defence);
    }

    /// <summary>Somebody as he defends. What he has no more, he does without: then he wears what he wears.</summary>
    public static MatchUserProfile ProfileOf(Account account)
    {
        var (profile, defence) = (account.ToOpponent(), account.Get<ClanFighter>().Defence);
        var chosen = defence.Gloves.Select(serial => account.Get<Bag>().Gear.Find(gear => gear.sn == serial)).OfType<GearItem>().ToList();
        if (chosen.Count > 0)
            Wear(profile, chosen, defence);
        var skills = defence.Skills.Where(id => profile.Skills?.Exists(skill => skill.Skill_ID == id) == true).ToList();
        if (skills.Count > 0 && profile.SkillSlots is { } slots)
            profile.SkillSlots = [.. slots.Take(skills.Count).Select((slot, place) => new SkillSlotItem { Character_id = slot.Character_id, SlotIdx = slot.SlotIdx, EquippedSkillId = skills[place] })];
        if (profile.ClanSkillSlot is { } places && defence.ClanSkills is var taught && taught.Any(id => profile.ClanSkillList?.Exists(skill => skill.Skill_ID == id) == true))
            profile.ClanSkillSlot = new() { ClanSkillSlot_1 = taught[0], ClanSkillSlot_2 = taught[1], ClanSkillSlot_3 = taught[2], OpenSlotCount = places.OpenSlotCount };
        return profile;
    }

    /// <summary>He has as many places for gloves as anybody. What he wears stays where one is left, his main gloves first.</summary>
    static void Wear(MatchUserProfile profile, List<GearItem> chosen, ClanWarDefenceInfo defence)
    {
        var (worn, main) = (profile.GearItems ?? [], profile.GearSlot?.GloveSn);
        var others = worn.Where(gear => gear.GearType == GearItemType.GLOVE && !chosen.Exists(glove => GearPlaces.AreRivals(glove.GearItemData, gear.GearItemData)))
            .OrderByDescending(gear => gear.sn == main).Take(defence.Gloves.Length - chosen.Count);
        profile.GearItems = [.. worn.Where(gear => gear.GearType != GearItemType.GLOVE), .. chosen, .. others];

        // Where nobody says which pair is the main one, the first is.
        if (chosen[0].sn == defence.GloveSn1)
            profile.GearSlot = null;
    }

    /// <summary>Not while others may attack him: all of them meet the same boxer.</summary>
    static void Change(Request request, Action<ClanWarDefenceInfo, ClanWarDefenceInfo> change)
    {
        request.Require(!ClanDuels.IsAttacked(request), "The duel has begun", ExceptionCodes.CLAN_MATCH_FAIL);
        var own = request.Account.Change<ClanFighter>().Defence;
        change(own, request.Get<ClanWarDefenceInfo>("DEFENCE_INFO"));
        request.Tell("DEFENCE_INFO", own);
    }
}
