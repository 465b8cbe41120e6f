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
            (own.GloveSn1, own.GloveSn2, own.GloveSn3) = (wanted.GloveSn1, wanted.GloveSn2, wanted.GloveSn3);
        }));
        table.On(ZRServiceAddress.url_updateDefenceSkillInfo, request => Change(request, (own, wanted) =>
        {
            var skills = wanted.Skills.Where(skill => skill > 0).ToList();
            request.Require(skills.Distinct().Count() == skills.Count && skills.TrueForAll(id => request.Account.Get<Server.Boxers>().Skills.Exists(skill => skill.Skill_ID == id)),
                "A skill is not learnt, or chosen twice");
            var (clan, taught) = (request.OwnClan(), wanted.ClanSkills.Where(skill => skill > 0).ToList());
            request.Require(taught.Distinct().Count() == taught.Count && taught.TrueForAll(id => clan.Skills.Exists(skill => skill.Skill_ID == id))
                && wanted.ClanSkills.Skip(Math.Max(1, (int)clan.SkillSlots.OpenSlotCount)).All(skill => skill < 1), "The clan does not know a skill, has no place for it, or it is chosen twice");
            own.SkillId1 = wanted.SkillId1;
            own.SkillId2 = wanted.SkillId2;
            own.SkillId3 = wanted.SkillId3;
            own.SkillId4 = wanted.SkillId4;
            (own.DefenseClanSkillSlot_1, own.DefenseClanSkillSlot_2, own.DefenseClanSkillSlot_3) = (wanted.DefenseClanSkillSlot_1, wanted.DefenseClanSkillSlot_2, wanted.DefenseClanSkillSlot_3);
        }));
    }

    /// <summary>
    /// Tells a player with what he defends. Each change sends all of it back, so what he has no more, or what this clan does not teach, is taken out here.
    /// </summary>
    public static void Tell(Request request, Clan clan)
    {
        var (gear, defence) = (request.Account.Get<Bag>().Gear, request.Account.Get<ClanFighter>().Defence);
        var gloves = defence.Gloves.Select(serial => gear.Exists(glove => glove.sn == serial) ? serial : 0).ToList();
        var places = Math.Max(1, (int)clan.SkillSlots.OpenSlotCount);
        var taught = defence.ClanSkills.Select((id, place) => place < places && clan.Skills.Exists(skill => skill.Skill_ID == id) ? id : 0).ToList();
        if (!gloves.SequenceEqual(defence.Gloves) || !taught.SequenceEqual(defence.ClanSkills))
        {
            defence = request.Account.Change<ClanFighter>().Defence;
            (defence.GloveSn1, defence.GloveSn2, defence.GloveSn3) = (gloves[0], gloves[1], gloves[2]);
            (defence.DefenseClanSkillSlot_1, defence.DefenseClanSkillSlot_2, defence.DefenseClanSkillSlot_3) = (taught[0], taught[1], taught[2]);
        }
        request.Tell("DEFENCE_INFO", defence);
    }

    /// <summary>Somebody as he defends. What he has no more, he does without: then he wears what he wears.</summary>
    public static MatchUserProfile ProfileOf(Account account)
    {
        var (profile, defence) = (account.ToOpponent(), account.Get<ClanFighter>().Defence);
        if (account.Get<Bag>().Gear.FindAll(gear => defence.Gloves.Contains(gear.sn)) is { Count: > 0 } chosen)
            Wear(profile, [.. chosen.OrderBy(glove => Array.IndexOf(defence.Gloves, glove.sn))], defence);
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
