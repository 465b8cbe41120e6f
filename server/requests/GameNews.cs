namespace Server;

/// <summary>What players were lucky with of late. It is forgotten when the server ends.</summary>
public sealed class GameNews
{
    const int MostTold = 30;

    /// <summary>When nobody has told anything for so long, somebody of the gym does.</summary>
    static readonly TimeSpan Silence = TimeSpan.FromMinutes(15);

    readonly Lines<GameMessage> messages = new();

    /// <summary>Tells everybody of gear that is rare enough.</summary>
    public void Tell(Account account, eSystemMessageType type, int boxId, IEnumerable<GameItemReward> rewards, DateTime now)
    {
        foreach (var gear in rewards.Where(reward => SystemMessageTable.Instance.CheckSystemMsg(type, GameItemTable.Instance.GetGear(reward.ID))))
            Add(account.AsPerson(), type, boxId, gear.ID, now);
    }

    public GameMessagePackage Latest(People people, DateTime now)
    {
        if (messages.Latest(now, 1) is not [var last] || now - last.sendDate > Silence)
        {
            var type = eSystemMessageType.TIMEBOX_GET_ITEM;
            var luck = GearItemTable.Items.Values.Where(gear => SystemMessageTable.Instance.CheckSystemMsg(type, gear)).ToList();
            if (luck.Count > 0)
                Add(people.Some(1)[0], type, Chance.Pick(BoxTable.Items.Values.Where(box => box.OpenTime > 0).ToList())?.BoxID ?? 0, Chance.Pick(luck).itemID, now);
        }
        return new() { MessageKey = "Luck", MessageList = messages.Latest(now, MostTold) };
    }

    void Add(Person who, eSystemMessageType type, int boxId, int gearId, DateTime now) =>
        messages.Add(new() { MemberIdx = who.Number, Name = who.Name, Type = type, Value = boxId, sendDate = now, GearItem = new() { id = gearId } }, now);
}
