namespace Server;

/// <summary>A friend of the gym who was given something thinks of the player on the next day.</summary>
public sealed class FriendGifts : IHappens
{
    /// <summary>Hours of the day at which letters come.</summary>
    const int Morning = 8, Evening = 20;

    /// <param name="text">The key of what stands in the letter.</param>
    public static void Expect(Account account, long friend, string text, RewardItem gift)
    {
        if (People.IsOne(friend))
            account.Change<ComingGifts>().All.Add(new()
            {
                From = friend, Text = text, Type = gift.TYPE, Id = gift.ID, Amount = gift.VALUE, Date = account.Now.Date.AddDays(1).AddHours(Chance.Next(Morning, Evening)),
            });
    }

    public DateTime Next(Account account) => account.Get<ComingGifts>().All is { Count: > 0 } coming ? coming.Min(gift => gift.Date) : DateTime.MaxValue;

    /// <summary>Who is no friend any more sends nothing.</summary>
    public void Happen(Account account, DateTime due)
    {
        var coming = account.Change<ComingGifts>().All;
        var gift = coming.MinBy(gift => gift.Date)!;
        coming.Remove(gift);
        if (account.Get<FriendBook>().With(gift.From) == null || account.People.Find(gift.From) is not { } friend)
            return;
        account.Post(gift.Text, new(gift.Type, gift.Id, gift.Amount), friend);
        PushMessages.Note(account, gift.Text == Presents.Letter ? NotificationGroupItemType.ReceivedFriendGiftProduct : NotificationGroupItemType.FriendScoin);
    }
}

public sealed class ComingGifts
{
    [JsonAttrib] public List<ComingGift> All { get; set; } = [];
}

public sealed class ComingGift
{
    [JsonAttrib] public long From { get; set; }
    [JsonAttrib] public DateTime Date { get; set; }
    [JsonAttrib] public string Text { get; set; } = "";
    [JsonAttrib] public string Type { get; set; } = "";
    [JsonAttrib] public int Id { get; set; }
    [JsonAttrib] public int Amount { get; set; }
}
