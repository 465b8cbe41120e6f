namespace Server.Tests;

/// <summary>All that a player has, as a bill counts it.</summary>
static class Possessions
{
    public static readonly List<string> Currencies =
    [
        RewardTypes.REWARD_GOLD, RewardTypes.REWARD_CASH, RewardTypes.REWARD_AP, RewardTypes.REWARD_SCOIN, RewardTypes.REWARD_GYM_POINT,
        RewardTypes.REWARD_BOSS_BATTLE_TICKET, RewardTypes.REWARD_FRIEND_POINT, RewardTypes.REWARD_RANKER_MATCH_POINT,
    ];

    public static string Changes(Dictionary<string, long> before, Dictionary<string, long> after) => string.Join(", ", after.Keys.Union(before.Keys)
        .Select(thing => (thing, more: after.GetValueOrDefault(thing) - before.GetValueOrDefault(thing))).Where(change => change.more != 0)
        .OrderBy(change => change.more > 0).ThenBy(change => change.thing, StringComparer.Ordinal).Select(change => $"{change.thing}{change.more:+0;-0}"));

    public static Dictionary<string, long> Of(Account account, DateTime now)
    {
        var owned = new Dictionary<string, long>();
        var (bag, boxers) = (account.Get<Bag>(), account.Get<Boxers>());
        foreach (var type in Currencies)
            Add(type, account.Holds(type));
        bag.Items.ForEach(item => Add($"I{item.id}", item.ItemValue));
        bag.Gear.ForEach(gear => Add($"gear {gear.Rarity} ", 1));
        account.Get<BioGears>().Owned.ForEach(chip => Add($"D{chip.item_id}", chip.item_count));
        Add("chips ", account.Get<BioGears>().Level);
        account.Get<ChoiceTickets>().Owned.ForEach(ticket => Add($"ticket {ticket.ItemId} ", ticket.ItemValue));
        account.Get<LetterBox>().Letters.ForEach(letter => Add($"letter {letter.RewardItemType}{(letter.RewardItemID > 0 ? $"{letter.RewardItemID}" : "")}", letter.RewardItemValue));

        account.Get<CostumeSetLevels>().Sets.ForEach(set => Add("clothes ", 100 * set.Level + set.Exp));
        Add("S", boxers.Main?.skillpoint ?? 0);
        Add("skill place ", boxers.SkillSlots.Count);
        boxers.Skills.ForEach(skill => Add("level ", skill.AbilityLevel_1 + skill.AbilityLevel_2 + skill.AbilityLevel_3));
        account.Get<GymGoods>().Goods.ForEach(machine => Add($"machine {machine.goods_id} ", machine.goods_level));
        Add("place ", account.Get<GymGoods>().Slots.Count);
        account.Get<CoachList>().Coaches.ForEach(coach => Add($"coach {coach.Coach_ID} ", coach.CurrentLevel));
        account.Get<CoachList>().Coaches.ForEach(coach => Add("lesson ", (long)Math.Max(0, (coach.useEndTime - now).TotalMinutes)));
        account.Get<HiredStaff>().Staff.ForEach(member => Add("hours ", (long)Math.Max(0, (member.expired_datetime - now).TotalHours)));
        account.Get<SeasonPassRuns>().Runs.ForEach(run => Add("pass ", run.Level));
        Add("ticket ", account.Get<SeasonPassRuns>().Runs.Count(run => run.HasTicket) + account.Get<SeasonPassRuns>().SpareTickets + account.Get<StepClaims>().Bought.Count);
        Add("pass ticket ", account.Get<MissionPassRun>().Pass.purchase_type + account.Get<MissionPassRun>().NextTicket);
        AddDays("club ", account.Get<SubscriptionAutoInfo>().ExpiredDate);
        AddDays("shield ", account.Get<ProfileData>().SuperProtectTime);
        AddDays("safe ", account.Get<ProfileData>().GoldProtectTime);
        account.Get<BoughtAttendance>().All.ForEach(card => AddDays("card ", card.expired_date));
        return owned;

        void AddDays(string thing, DateTime end) => Add(thing, (long)Math.Ceiling(Math.Max(0, (end - now).TotalDays)));

        void Add(string thing, long count) => owned[thing] = owned.GetValueOrDefault(thing) + count;
    }
}
