namespace Server;

/// <summary>What players were lucky with of late. It is forgotten when the server ends.</summary>
public sealed class GameNews
{
    const int MostKept = 30;

    /// <summary>When nobody has told anything for so long, a regular of the gym does.</summary>
    static readonly TimeSpan Silence = TimeSpan.FromMinutes(15);

    readonly List<GameMessage> messages = [];

    /// <summary>Tells everybody of gear that is rare enough.</summary>
    public void Tell(Account account, eSystemMessageType type, int boxId, IEnumerable<GameItemReward> rewards, DateTime now)
    {
        foreach (var gear in rewards.Where(reward => SystemMessageTable.Instance.CheckSystemMsg(type, GameItemTable.Instance.GetGear(reward.ID))))
            Add(account, type, boxId, gear.ID, now);
    }

    public GameMessagePackage Latest(AccountStore accounts, DateTime now)
    {
        if ((messages.Count == 0 || now - messages[^1].sendDate > Silence) && ComputerPlayers.Find(accounts, Random.Shared.Next(1, ComputerPlayers.Count + 1)) is { } regular)
        {
            var type = eSystemMessageType.TIMEBOX_GET_ITEM;
            var luck = GearItemTable.Items.Values.Where(gear => SystemMessageTable.Instance.CheckSystemMsg(type, gear)).ToList();
            if (luck.Count > 0)
                Add(regular, type, 0, luck[Random.Shared.Next(luck.Count)].itemID, now);
        }
        return new() { MessageKey = "Luck", MessageList = messages };
    }

    void Add(Account account, eSystemMessageType type, int boxId, int gearId, DateTime now)
    {
        messages.Add(new()
        {
            MemberIdx = account.MemberIdx, Name = account.Get<ProfileData>().UserName, Type = type, Value = boxId, sendDate = now, GearItem = new() { id = gearId },
        });
        messages.RemoveRange(0, Math.Max(0, messages.Count - MostKept));
    }
}
