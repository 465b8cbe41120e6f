namespace Server;

/// <summary>Hands out what is won, bought or sent.</summary>
public static class Rewards
{
    /// <summary>Texts of letters: with gear for which the bag had no room, and with a box.</summary>
    internal const string NoRoom = "Mail_NoRoom", Box = "Mail_Box";

    /// <summary>
    /// Gives a reward and says what the player got: each piece of gear by itself, of a box what was in it. Currencies do not add
    /// themselves up at the client: an answer that gives some also tells the account.
    /// </summary>
    public static List<GameItemReward> Give(this Account account, RewardItem reward, DateTime now)
    {
        if (reward.TYPE == RewardTypes.REWARD_ITEM && GameItemTable.Instance.GetGear(reward.ID) != null)
            return [.. Enumerable.Range(0, Math.Max(1, reward.VALUE)).Select(_ => ToReward(account.AddGear(reward), now))];

        if (reward.TYPE == RewardTypes.REWARD_BOX)
            return [.. Unpack(account, reward).SelectMany(content => account.Give(content, now))];

        if (reward.TYPE == RewardTypes.REWARD_ITEM && ExchangeRewardTable.Instance.GetExchangeReward(reward.ID) is { } instead && account.Get<Bag>().Count(reward.ID) > 0)
        {
            var others = account.Give(new RewardItem(instead.ExchangeRewardType, instead.ExchangeRewardID, instead.ExchangeRewardValue), now);
            others.ForEach(other => (other.OriginalItemId, other.OriginalItemValue) = (reward.ID, other.VALUE));
            return others;
        }

        var given = new GameItemReward(reward.TYPE, reward.ID, reward.VALUE) { PurchaseTime = now };
        switch (reward.TYPE)
        {
            case RewardTypes.REWARD_NONE:
                break;

            case RewardTypes.REWARD_ITEM or RewardTypes.REWARD_PROFILE or RewardTypes.REWARD_PROFILE_FRAME:
                // A face comes with the boxer who wears it.
                if (CostumeItemTable.Instance.Get(reward.ID)?.costumeType == CostumeType.FACE)
                    account.AddBoxer(reward.ID, now);
                else
                    account.Change<Bag>().Add(reward.ID, reward.VALUE, now);
                if (account.Get<Bag>().Find(reward.ID) is { } item)
                    (given.InventorySN, given.ExpireTime) = (item.sn, item.ExpireDateTime);
                break;

            case RewardTypes.REWARD_BIO:
                var surplus = account.Change<BioGears>().Add(reward.ID, reward.VALUE, Chips.IsPlaceOpen(account) ? account.Get<Boxers>().Main?.Character_id ?? 0 : 0);
                if (surplus > 0)
                    account.Change<Bag>().Add(ConsumeItemTable.Instance.GetBioGearMileage, surplus * BioGearTable.Instance.GetBioGear(reward.ID)!.BioGearMileageValue, now);
                given.VALUE = Math.Max(0, reward.VALUE - surplus);
                given.InventorySN = given.VALUE + surplus;
                break;

            case RewardTypes.REWARD_SUPERRICH when account.Get<Riches>().Has(reward.ID):
                // Whoever bought it before gets his coins back.
                return account.Give(new RewardItem(RewardTypes.REWARD_SCOIN, 0, SuperRichTable.Instance.GetSuperRichData(reward.ID)!.PriceValue), now);

            case RewardTypes.REWARD_SUPERRICH:
                account.Change<Riches>().Add(reward.ID, now);
                break;

            case RewardTypes.REWARD_COACH:
                if (!account.Get<CoachList>().Coaches.Exists(coach => coach.Coach_ID == reward.ID))
                    account.Change<CoachList>().Coaches.Add(new() { Coach_ID = reward.ID });
                break;

            case RewardTypes.REWARD_GEAR_SELECT:
                account.Change<ChoiceTickets>().Add(reward.ID, reward.VALUE);
                break;

            default:
                account.Give(reward.TYPE, reward.VALUE);
                break;
        }

        return [given];
    }

    /// <summary>Gives what was won or paid for. A match can't be fought again, nor money taken back, so gear for which there is no room comes by letter.</summary>
    public static List<GameItemReward> Award(this Account account, RewardItem reward)
    {
        var given = new List<GameItemReward>();
        foreach (var thing in reward.TYPE == RewardTypes.REWARD_BOX ? Unpack(account, reward) : [reward])
            if (thing.TYPE != RewardTypes.REWARD_ITEM || GameItemTable.Instance.GetGear(thing.ID) == null || RoomForGear(account) >= Math.Max(1, thing.VALUE))
                given.AddRange(account.Give(thing, account.Now));
            else
                account.Post(NoRoom, thing);
        return given;
    }

    /// <summary>The same where the player sees the prize, and not what was in it: a box comes by letter, so that he opens it himself.</summary>
    public static List<GameItemReward> AwardClosed(this Account account, RewardItem prize)
    {
        if (prize.TYPE != RewardTypes.REWARD_BOX)
            return account.Award(prize);

        account.Post(Box, prize);
        return [];
    }

    static List<RewardItem> Unpack(Account account, RewardItem box) => [.. Enumerable.Range(0, Math.Max(1, box.VALUE)).SelectMany(_ => Boxes.Draw(account, box.ID))];

    /// <summary>Adds a new piece of gear, or refuses the request when no place is left for it.</summary>
    static GearItem AddGear(this Account account, RewardItem reward)
    {
        var bag = account.Change<Bag>();
        if (RoomForGear(account) < 1)
            throw new Refusal(ExceptionCodes.MATCH_GLOVE_INVEN_MAX, "The player has no room for more gear");

        var isFirst = !bag.EverOwned.Contains(reward.ID);
        var gear = bag.Add(NewGear.Make(reward.ID));
        SetOptions(gear, reward);
        account.Did(Deed.GetGear, detail: (int)(gear.GearItemData?.mainOptionType ?? MainOptionType.ANY));
        account.ImpressSponsor(gear.GearItemData, isFirst ? eCaseType.ACQUISITION_GEAR_FIRST : eCaseType.ACQUISITION_GEAR);
        return gear;
    }

    static int RoomForGear(Account account) => account.Get<ProfileData>().InventoryMaxCount - account.Get<Bag>().Gear.Count;

    /// <summary>A prize may have options that no other piece has. The rest of them is left to luck.</summary>
    static void SetOptions(GearItem gear, RewardItem prize)
    {
        (long Id, byte Level)[] options =
        [
            (prize.MainOption_ID, 0), (prize.Option1_ID, prize.Option1_LvIdx), (prize.Option2_ID, prize.Option2_LvIdx),
            (prize.Option3_ID, prize.Option3_LvIdx), (prize.Option4_ID, prize.Option4_LvIdx), (prize.Option5_ID, prize.Option5_LvIdx),
        ];
        foreach (var (slot, option) in options.Index().Where(option => option.Item.Id > 0))
        {
            gear.SetOptionId(slot, option.Id);
            gear.SetOptionLevel(slot, option.Level);
        }
    }

    static GameItemReward ToReward(GearItem gear, DateTime now) => new(RewardTypes.REWARD_ITEM, gear.id, 1)
    {
        InventorySN = gear.sn, PurchaseTime = now, MainOption_ID = gear.MainOption_ID,
        Option1_ID = gear.Option1_ID, Option2_ID = gear.Option2_ID, Option3_ID = gear.Option3_ID, Option4_ID = gear.Option4_ID,
        Option5_ID = gear.Option5_ID,
        Option1_LvIdx = gear.Option1_LvIdx, Option2_LvIdx = gear.Option2_LvIdx, Option3_LvIdx = gear.Option3_LvIdx,
        Option4_LvIdx = gear.Option4_LvIdx, Option5_LvIdx = gear.Option5_LvIdx,
    };
}
