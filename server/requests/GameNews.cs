namespace Server;

/// <summary>What players were lucky with of late. It is forgotten when the server ends.</summary>
public sealed class GameNews
{
    const int MostTold = 30;

    /// <summary>When nobody has told anything for so long, somebody of the gym does.</summary>
    static readonly TimeSpan Silence = TimeSpan.FromMinutes(15);

    static readonly eSystemMessageType[] _luckOfTheGym =
        [eSystemMessageType.TIMEBOX_GET_ITEM, eSystemMessageType.VICTORYPACKAGE_GET_ITEM, eSystemMessageType.ROTATIONSHOP_GET_ITEM, eSystemMessageType.GRADEUP_GET_ITEM];

    readonly Lines<GameMessage> messages = new();

    /// <summary>Tells everybody of gear that is rare enough.</summary>
    /// <param name="source">The box or the offer that it came out of.</param>
    public void Tell(Account account, eSystemMessageType type, int source, IEnumerable<RewardItem> rewards, DateTime now)
    {
        foreach (var gear in rewards.Where(reward => SystemMessageTable.Instance.CheckSystemMsg(type, GameItemTable.Instance.GetGear(reward.ID))))
            Add(account.AsPerson(), type, source, new() { id = gear.ID }, now);
    }

    /// <summary>Tells everybody of gear whose options have become rare enough. Whoever goes on drawing, for better values say, has told of them.</summary>
    public void TellOfOptions(Account account, GearItem gear, DateTime now)
    {
        var (type, luck) = (gear.isMegapunchGear ? eSystemMessageType.GEAROPTION_CHANGE_MEGAPUNCH : eSystemMessageType.GEAROPTION_CHANGE, SystemMessageTable.Instance);
        if (luck.CheckSystemMsg(type, gear) && !messages.Latest(now, MostTold).Exists(told => told.MemberIdx == account.MemberIdx && told.Type == type
            && told.GearItem is { } before && before.sn == gear.sn && Luck(before) == Luck(gear)))
            Add(account.AsPerson(), type, 0, gear.Clone(), now);

        (int Count, int Lowest) Luck(GearItem one) => (luck.GetOptionCount(type, one), luck.GetLowRarity(type, one));
    }

    public GameMessagePackage Latest(People people, DateTime now)
    {
        if (messages.Latest(now, 1) is not [var last] || now - last.sendDate > Silence)
        {
            var type = Chance.Pick(_luckOfTheGym);
            var luck = GearItemTable.Items.Values.Where(gear => SystemMessageTable.Instance.CheckSystemMsg(type, gear)).ToList();
            if (luck.Count > 0)
                Add(people.Some(1)[0], type, Chance.Pick(BoxTable.Items.Values.Where(box => box.OpenTime > 0).ToList())?.BoxID ?? 0, new() { id = Chance.Pick(luck).itemID }, now);
        }
        return new() { MessageKey = "Luck", MessageList = messages.Latest(now, MostTold) };
    }

    void Add(Person who, eSystemMessageType type, int source, GearItem gear, DateTime now) =>
        messages.Add(new() { MemberIdx = who.Number, Name = who.Name, Type = type, Value = source, sendDate = now, GearItem = gear }, now);
}
