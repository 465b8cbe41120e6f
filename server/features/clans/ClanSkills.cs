/*
 * Lets a clan learn skills, raise their abilities, open places for them and decide which skill
 * stands in which place. The handlers fetch the clan through ChangeClan, which refuses anybody
 * below vice master, then check the wish, take the price and only then change the clan. The price
 * is paid from the sender's own account, not by the clan. Teach stands apart: it is called without
 * a request, costs nothing and asks for no rank.
 */
namespace Server.Features.Clans;

/// <summary>Skills that a clan's boxers have in its battles. Whoever leads the clan chooses them, and pays.</summary>
public sealed class ClanSkills : IFeature
{
    /// <summary>A master whom nobody plays trains a skill no further. The rest is left to players who rise in the clan.</summary>
    const int TaughtLevel = 4;

    /// <summary>
    /// Prices in the order of opening: the first entry is for the second place, the next for the
    /// third. The first place has no price here.
    /// </summary>
    static readonly ConstantsType[] _places = [ConstantsType.ClanOpenSkillSlot2BySpritGold, ConstantsType.ClanOpenSkillSlot3BySpritGold];

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestPurchaseClanSkill, Learn);
        table.On(ZRServiceAddress.url_requestUpgradeClanSkill, Train);
        table.On(ZRServiceAddress.url_requestOpenClanSkillSlot, OpenPlace);
        table.On(ZRServiceAddress.url_requestUpdateClanSkillSlot, Choose);
    }

    /// <summary>What a master whom nobody plays does for his clan: he trains what it knows, and adds what it may learn next.</summary>
    public static void Teach(AccountStore accounts, Clan clan, DateTime when)
    {
        // One level for each call, and only the first ability. This runs before a new skill is
        // added, so that one waits until the next call to be trained.
        foreach (var skill in clan.Skills.Where(skill => skill.AbilityLevel_1 < TaughtLevel))
            skill.AbilityLevel_1++;
        // Takes the first skill open at the clan's level that it lacks. If there is none, the
        // training above still counts, but no comment is made.
        if (SkillTable.Instance.GetUnlockClanSkillList(accounts.Describe(clan).Level).Find(row => !clan.Skills.Exists(skill => skill.Skill_ID == row.Skill_ID)) is not { } next)
            return;

        clan.Skills.Add(new() { Skill_ID = next.Skill_ID });
        // Only an empty first place is filled; a skill that already stands there is left alone.
        if (clan.SkillSlots.ClanSkillSlot_1 < 1)
            clan.SkillSlots.ClanSkillSlot_1 = next.Skill_ID;
        clan.Comment(ClanTopic.Taught, when);
    }

    /// <summary>
    /// The check comes before the payment, so nobody pays for a skill the clan already has or can't
    /// learn at its level.
    /// </summary>
    static void Learn(Request request)
    {
        var (clan, id) = (request.ChangeClan(eClanMemberPosition.ViceMaster), request.Int("CLAN_SKILL_ID"));
        var row = SkillTable.Instance.GetUnlockClanSkillList(request.Accounts.Describe(clan).Level).Find(row => row.Skill_ID == id);
        request.Require(row != null && !clan.Skills.Exists(skill => skill.Skill_ID == id), "The clan can't learn this skill");
        Pay(request, row!.PurchasePriceType, row.PurchasePriceValue);
        var skill = new ClanSkillItem { Skill_ID = id };
        clan.Skills.Add(skill);
        request.Tell("CLAN_SKILL_INFO", skill);
    }

    static void Train(Request request)
    {
        var (clan, ability) = (request.ChangeClan(eClanMemberPosition.ViceMaster), request.Int("CLAN_ABILITY_ID"));
        var skill = Known(request, clan, request.Int("CLAN_SKILL_ID"));
        var level = skill.GetAbilityLevel(ability);
        // The request names the level it wants. At level 2 it must say 3; the same request sent
        // again finds level 3 and is refused, so a repeated tap does not pay twice.
        request.Require(SkillTable.Instance.IsValidAbilityID(skill.Skill_ID, ability) && request.Int("CLAN_ABILITY_LEVEL") == level + 1 && level < SkillTable.Instance.GetAbilityMaxLevel(ability),
            "Abilities grow by one level");
        // The price is in the row of the level left behind: going from 2 to 3 costs what row 2
        // says. It must be read before the level rises.
        var price = SkillTable.Instance.GetSkillAbilityItemData(ability, level)!;
        Pay(request, price.UpgradePriceType, price.UpgradePriceValue);
        _ = SkillTable.Instance.GetAbilityIndex(skill.Skill_ID, ability) switch
        {
            1 => skill.AbilityLevel_1++,
            2 => skill.AbilityLevel_2++,
            _ => skill.AbilityLevel_3++,
        };
        request.Tell("CLAN_SKILL_INFO", skill);
    }

    static void OpenPlace(Request request)
    {
        var slots = request.ChangeClan(eClanMemberPosition.ViceMaster).SkillSlots;
        // With one place open only place 2 can be asked for, at the first price. With three open
        // the count exceeds the two prices, and the request is refused before the list is read.
        request.Require(slots.OpenSlotCount <= _places.Length && request.Int("CLAN_SKILL_SLOT_IDX") == slots.OpenSlotCount + 1, "The places open one after another");
        request.Account.Pay(RewardTypes.REWARD_SCOIN, (long)ConstantTable.Instance[_places[slots.OpenSlotCount - 1]]);
        slots.OpenSlotCount++;
        request.Tell("REMAIN_SPIRIT_GOLD", request.Account.Holds(RewardTypes.REWARD_SCOIN));
        request.Tell("CLAN_SKILL_SLOT_INFO", slots);
    }

    /// <summary>A skill that was in another place moves; 0 empties the place.</summary>
    static void Choose(Request request)
    {
        var clan = request.ChangeClan(eClanMemberPosition.ViceMaster);
        var (slots, place, id) = (clan.SkillSlots, request.Int("CLAN_SKILL_SLOT_IDX", 1, clan.SkillSlots.OpenSlotCount), request.Int("CLAN_SKILL_ID"));
        if (id != 0)
            Known(request, clan, id);
        // The new row is worked out whole before it is written back. With 5, 7, 0 in the places,
        // putting 5 into place 2 gives 0, 5, 0: the old place of 5 is emptied and 7 drops out. So
        // a skill does not stand in two places.
        int[] skills = [.. slots.All.Select((skill, other) => other + 1 == place ? id : skill == id ? 0 : skill)];
        (slots.ClanSkillSlot_1, slots.ClanSkillSlot_2, slots.ClanSkillSlot_3) = (skills[0], skills[1], skills[2]);
        request.Tell("CLAN_SKILL_SLOT_INFO", slots);
    }

    /// <summary>
    /// Refuses a skill the clan has not learned. Choose asks only when the id isn't 0, since 0
    /// means an empty place.
    /// </summary>
    static ClanSkillItem Known(Request request, Clan clan, int id)
    {
        var skill = clan.Skills.Find(skill => skill.Skill_ID == id);
        request.Require(skill != null, "The clan does not know this skill");
        return skill!;
    }

    /// <summary>
    /// What remains is read after paying, in the same currency as the price.
    /// </summary>
    static void Pay(Request request, string type, long price)
    {
        request.Account.Pay(type, price);
        request.Tell("REMAIN_MONEY_TYPE", type);
        request.Tell("REMAIN_MONEY_AMOUNT", request.Account.Holds(type));
    }
}
