using Game.Tests.Net;

namespace Game.Tests.Features.Gear;

/// <summary>What all chips of the player bring together.</summary>
public sealed class ChipBoardTests : ClientTests
{
    /// <summary>Steps of the board at 2, 5 and 9 levels: what he has looked at is no news, what comes later is.</summary>
    [Test]
    public void EachStepIsNewsOnce()
    {
        var board = BioGearCollectionManager.instance;
        BioGearCollectionTable.Instance.Fill(new() { bioChipBoardItems = [.. new[] { 2, 5, 9 }.Select(level => new BioChipBoardData { ChipBoardLevel = level })] });
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", MemberIdx = 1 } } });
        foreach (var (level, news) in new[] { (1, ""), (6, "2 5"), (8, ""), (9, "9") })
        {
            BioGearManager.instance.Init(new() { { BioGearManager.BIO_INFO_LIST, [new() { item_id = 1, item_level = level - 1 }, new() { item_id = 2, item_level = 1 }] } });
            Assert.That((string.Join(' ', board.NewActiveAbilList.Keys), NotificationUtils.ExistSavedData(BioGearCollectionManager.COLLECTION_NEW)),
                Is.EqualTo((news, news.Length > 0)), $"level {level}");
            board.AcknowledgeAbilities();
            Assert.That(board.HasNewAbility, Is.False);
        }
    }
}
