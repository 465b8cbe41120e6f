using Server;
using Server.Tests;

namespace Desktop.Tests;

/// <summary>Whatever takes something takes it, with the game's own tables: a thing for nothing looks right to whoever gets it.</summary>
public sealed class PriceTests
{
    const int Plenty = 1_000_000;

    Engine.GameLoop _loop = null!;
    Engine.Tests.TestFolder _folder = null!;
    Customer _customer = null!;

    static Account Account(Customer customer) => customer.Server.Accounts.Find(customer.Member)!;

    [OneTimeSetUp]
    public void Open()
    {
        Game.GameAssembly.Load();
        _loop = new(new() { contentFolder = ContentBuild.Run(Play.FindCheckout()!).Folder });
        ContainerLoader.ReadAll();
        _folder = new();
        _customer = new(new GameServer(new(_folder.path, Seed: 1)));
        _customer.Begin();
        Change(account =>
        {
            account.Give(RewardTypes.REWARD_GOLD, Plenty);
            account.Give(RewardTypes.REWARD_CASH, Plenty);
            account.Give(RewardTypes.REWARD_GYM_POINT, 500);
            account.Change<ProfileData>().Level = 40;
        });
    }

    [OneTimeTearDown]
    public void Close()
    {
        _customer.Server.Dispose();
        _folder.Dispose();
        _loop.Dispose();
    }

    [Test]
    public void HardTrainingTakesPointsOfTheGym()
    {
        Send("Gym/RequestGymInfo");
        var machine = Of(account => account.Get<GymGoods>().Goods.First(item => item.goods_level > 0).goods_id);
        var points = (int)ConstantTable.Instance.Get(ConstantsType.IntensiveTrainingVlaue) * GymTable.Instance.GetRequiredGymPointForTraining(1);

        Assert.That(Paid(account => account.Get<PlayerWealthGymPoint>().gym_point, "Gym/RequestIntensiveTraining", ("CHARACTER_ID", Boxer), ("GOODS_SLOT", new[] { machine }),
            ("GOODS_STAT", new[] { 0 }), ("TRAINING_CNT", 1)), Is.EqualTo(points));
    }

    [Test]
    public void DyedClothesCostGold()
    {
        var (serial, color) = Of(account => account.Get<Bag>().Items.Select(item => (item.sn, row: CostumeItemTable.Instance.Get(item.id), item.ColorIdx)).Where(item => item.row != null)
            .SelectMany(item => CharacterCustomizeTable.Instance.GetColors(item.row!.costumeType).Where(color => color.index > 0 && color.index != item.ColorIdx
                && CommonLogicFunc.GetDyePrice(item.row.costumeType, color.index) > 0).Select(color => (item.sn, color.index))).First());

        Assert.That(Paid(Gold, "GameItem/requestItemColorUpdate", ("ITEM_SN", serial), ("COLOR_IDX", color)), Is.EqualTo(500));
    }

    [Test]
    public void TheMillUsesMaterialsUp()
    {
        var recipe = GearMaterialTable.Instance.OmegaMaterialCraftList.First(row => row is { isCraftable: true, IsMaterialSwappable: false });
        var material = recipe.MaterialItemList[0];
        Change(account => recipe.MaterialItemList.ForEach(item => account.Give(new(RewardTypes.REWARD_ITEM, item.itemId, 3 * item.value), account.Now)));

        Assert.That(Paid(account => account.Get<Bag>().Count(material.itemId), "GameItem/RequestGearMaterialCraft", ("ITEM_ID", recipe.itemID), ("ITEM_COUNT", 2)), Is.EqualTo(2 * material.value));
    }

    [Test]
    public void AChipGrowsOutOfItsCopies()
    {
        var chip = BioGearTable.Items.Values.First(row => BioGearTable.Instance.GetBioUpgradeData(row.UpgradeKey, 2) != null);
        var step = BioGearTable.Instance.GetBioUpgradeData(chip.UpgradeKey, 2)!;
        Change(account =>
        {
            account.Change<BioGears>().Owned = [new() { item_id = chip.BioGearItemID, item_level = 1, item_count = step.RequiredBioGearAmount }];
            (step.GetMaterialItems() ?? []).ForEach(material => account.Give(material, account.Now));
        });

        Assert.That(Paid(account => account.Get<BioGears>().Owned[0].item_count, "Bio/RequestBioUpgrade", ("BIO_ID", chip.BioGearItemID)), Is.EqualTo(step.RequiredBioGearAmount));
    }

    [Test]
    public void APictureForDiamondsCostsThem()
    {
        var picture = ProfileItemTable.Items.Values.First(row => row is { IsVisible: true, GiveDefault: false, PriceValue: > 0, PurchaceType: RewardTypes.REWARD_CASH });

        Assert.That(Paid(Diamonds, "Shop/RequestPurchaseProfile", ("PROFILE_ID", picture.itemID)), Is.EqualTo(picture.PriceValue));
    }

    [Test]
    public void AllStaffTogetherSaveWhatTheButtonPromises()
    {
        var oneByOne = StaffProductTable.Items.Values.Where(row => row.StaffPurchaseType == StaffPurchaseCategory.Hire && RewardTypes.IsCash(row.priceType)).Sum(row => row.priceAmount);
        var saved = (int)ConstantTable.Instance[ConstantsType.AllStaff_HCHire_DiscountValue];

        Assert.That(Paid(Diamonds, "Staff/RequestAllStaffPurchase"), Is.EqualTo(oneByOne * (100 - saved) / 100));
    }

    static long Diamonds(Account account) => account.Get<ProfileData>().Cash + account.Get<ProfileData>().BonusCash;

    static long Gold(Account account) => account.Get<ProfileData>().Gold;

    int Boxer => Of(account => account.Get<Boxers>().Main!.Character_id);

    T Of<T>(Func<Account, T> look) => look(Account(_customer));

    void Change(Action<Account> change) => _customer.Server.Accounts.InTransaction(() =>
    {
        change(Account(_customer));
        return true;
    });

    void Send(string path, params (string, object)[] body)
    {
        var answer = _customer.Send(path, body);
        Assert.That((int)answer["RESULT"], Is.Zero, () => answer.ToJson());
    }

    /// <summary>How much less there is after a request.</summary>
    long Paid(Func<Account, long> count, string path, params (string, object)[] body)
    {
        var before = Of(count);
        Send(path, body);
        return before - Of(count);
    }

    sealed class Customer(GameServer server) : TestPlayer
    {
        public GameServer Server => server;

        protected override byte[] Post(string path, byte[] body) => server.Answer(path, body);
    }
}
