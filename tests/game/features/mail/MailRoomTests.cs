using Game.Tests.Net;
using Engine.Tests;

namespace Game.Tests.Features;

public sealed class MailRoomTests
{
    const int Voucher = 7;

    [TestCase(3, true)]
    [TestCase(4, false)]
    public void OnlySoManyVouchersCanBeKept(int more, bool fits)
    {
        using var folder = new TestFolder();
        using var client = new TestClient(folder.path);
        ConstantTable.Items[ConstantsType.InventoryCatalogLimit] = 10;
        GearSelectTable.Items[Voucher] = new() { Inventory = true };
        QuorinsInventory.Instance.RefreshCatalog(new CatalogItemView { ItemId = Voucher, ItemValue = 7 }, isNew: false);

        Assert.That(MailService.IsValidateReceive(new() { RewardItemType = RewardTypes.REWARD_GEAR_SELECT, RewardItemID = Voucher, RewardItemValue = more }), Is.EqualTo(fits));
        XmlUtil.ReleaseTables();
    }
}
