namespace Server.Tests;

public sealed class NewsTests
{
    [Test]
    public void EverybodyHearsOfRareGearOnly()
    {
        var (news, now) = (new GameNews(), new DateTime(2026, 6, 1));
        using var accounts = new AccountStore(":memory:");
        var lucky = accounts.Create();

        news.Tell(lucky, eSystemMessageType.TIMEBOX_GET_ITEM, 1, [new(RewardTypes.REWARD_ITEM, TestTables.PlainGear, 1), new(RewardTypes.REWARD_ITEM, TestTables.RareGear, 1)], now);

        Assert.That(news.Latest(accounts.People, now).MessageList.Select(message => message.GearItem!.id), Is.EqualTo(new[] { TestTables.RareGear }));
    }
}
