using Engine.Tests;

namespace Game.Tests.Model;

public sealed class AccountTests
{
    const int Anna = 1001;
    const int Ben = 1002;
    const long Glove = 5;

    TestLoop _loop = null!;

    static AccountDataManager Account => AccountDataManager.instance;

    [SetUp]
    public void Login()
    {
        XmlUtil.ReleaseTables();
        GearItemTable.Items[1] = new() { itemID = 1 };
        GameItemTable.Instance.Build(new());
        _loop = new TestLoop();
        var it = new Intent();
        it.Add(AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", Gold = 100, Cash = 1 });
        it.Add(AccountPlayerDataBuilder.PRESET_CHARACTER_INFO,
            new List<PresetChacterInfo> { new() { Character_id = Anna, def = true }, new() { Character_id = Ben, Main = true } });
        it.Add(QuorinsInventory.GEAR_LIST, new List<GearItem> { new() { sn = Glove, id = 1 } });
        it.Add(AccountPlayerDataBuilder.EQUIPPED_GEAR_SLOT,
            new List<GearSlotItem> { new() { Character_id = Ben, SlotIdx = (byte)GearSlotType.GLOVE_SLOT1, GloveSn = Glove } });
        QuorinsInventory.Instance.Init(it);
        Account.Init(it);
    }

    [TearDown]
    public void Stop()
    {
        _loop.Dispose();
        XmlUtil.ReleaseTables();
    }

    [TestCase("""{"USER_DATA":{"Gold":400},"GOLD":500}""", 500)]           // the total beside a profile wins
    [TestCase("""{"USER_DATA":{"Gold":400}}""", 400)]
    [TestCase("""{"MemberIdx":7,"Gold":300}""", 300)]                       // a bare profile
    [TestCase("""{"USER_DATA":{"GOLD":200}}""", 200)]                       // an answer within the answer
    [TestCase("""{"NEWS":1}""", 100)]
    public void AnAnswerBringsTheGoldThatItNames(string answer, long gold)
    {
        Account.ResetData(JsonData.Parse(answer));

        Assert.That(AccountDataManager.WealthData!.money, Is.EqualTo(gold));
    }

    [Test]
    public void WhatWasBoughtUpYesterdayCanBeBoughtAgain()
    {
        var wealth = AccountDataManager.WealthData!;
        LimitedProduct[] bought = [new() { ProductID = 1, BuyCount = 3, ExpireDate = CommonUtil.UTCNow.AddHours(-1) }, new() { ProductID = 2, BuyCount = 3, ExpireDate = DateTime.MaxValue }];
        foreach (var answer in new[] { $$"""{ "OTHER_SHOP_INFO": {{JsonMapper.ToJson(bought)}} }""", """{ "NEWS": 1 }""" })
            AccountDataManager.ReadAnswer(JsonData.Parse(answer)!);

        Assert.That((wealth.GetLimitedProductInfo(1)?.BuyCount, wealth.GetLimitedProductInfo(2)?.BuyCount), Is.EqualTo(((int?)null, (int?)3)));
    }

    [Test]
    public void TheListOfBoxersIsComplete()
    {
        var player = AccountDataManager.UserData!;
        var ben = player.GetCharacterData(Ben);
        Assert.That((player.MainCharacterID, player.DefenseCharacterID), Is.EqualTo((Ben, Anna)));

        player.InitPresetCharacterInfoList(null);
        Assert.That(player.CharacterIDList, Is.EqualTo(new[] { Anna, Ben }));

        player.InitPresetCharacterInfoList([new() { Character_id = 1003 }, new() { Character_id = Ben, Main = true }]);
        Assert.That(player.CharacterIDList, Is.EqualTo(new[] { 1003, Ben }));
        Assert.That(player.GetCharacterData(Ben), Is.SameAs(ben), "who stays keeps what they wear");
    }

    /// <summary>The player compares what lies in his bag with what he has on.</summary>
    [Test]
    public void ASponsorLiftsAlsoWhatNobodyWears()
    {
        const int Sponsor = 50001, Branded = 2, Old = 6, New = 7;
        GearItemTable.Items[Branded] = new() { itemID = Branded, brandtype = GearBrandType.JabBrand };
        GameItemTable.Instance.Build(new());
        VipTable.Instance.Fill(new()
        {
            VipDatas = [new() { VIPID = Sponsor, GearBrand = GearBrandType.JabBrand }],
            VipLevelDatas = [new() { VIPID = Sponsor, VipLv = 1, SetBenefitID = [1] }],
            VipBenefitDatas = [new() { BenefitID = 1, BenefitType = eBenefitType.GearLvUP, BenefitValue = 3 }],
        });
        var (player, standing) = (AccountDataManager.UserData!, new PlayerVip { StingBeeLevel = 1 });
        QuorinsInventory.Instance.Add(new GearItem { sn = Old, id = Branded });

        player.GetPresetCharacterInfo(Ben)!.equip_vipid = Sponsor;
        player.InitAllVipInfo(standing);
        QuorinsInventory.Instance.Add(new GearItem { sn = New, id = Branded });
        Assert.That((Lifted(Old), Lifted(New), Lifted(Glove)), Is.EqualTo((3, 3, 0)));
        foreach (var (sponsor, levels) in new[] { (0, 0), (Sponsor, 3) })
        {
            player.GetPresetCharacterInfo(Ben)!.equip_vipid = sponsor;
            QuorinsInventory.Instance.RefreshEquipBrandItems();
            Assert.That((Lifted(Old), Lifted(New)), Is.EqualTo((levels, levels)), "with the next piece that he puts on");
        }

        player.GetPresetCharacterInfo(Ben)!.equip_vipid = 0;
        player.InitAllVipInfo(standing);
        Assert.That((Lifted(Old), Lifted(New)), Is.EqualTo((0, 0)));

        int Lifted(long sn) => player.FindGear(sn)!.GetBrandLevel(Ben);
    }

    [Test]
    public void AnAnswerBringsHisStarPoints()
    {
        Account.ResetData(JsonData.Parse("""{ "STAR_POINT_CURRENT": 1234 }"""));
        Assert.That(AccountDataManager.UserData!.LeaderScore, Is.EqualTo(1234));
        Account.ResetData(JsonData.Parse("""{ "GOLD": 7 }"""));
        Assert.That(AccountDataManager.UserData.LeaderScore, Is.EqualTo(1234));
    }

    /// <summary>What he does after a victory, and between the rounds.</summary>
    [Test]
    public void EachBoxerKeepsHisOwnMoves()
    {
        MotionSlotItem[] moves = [new() { Character_id = Anna, motiontype = 1, itemId = 71 }, new() { Character_id = Ben, motiontype = 1, itemId = 72 },
            new() { Character_id = Ben, motiontype = 2, itemId = 73 }];
        var told = AccountPlayerDataBuilder.ConvertMotionSlotListToDict([.. moves]);
        Assert.That(told.SelectMany(boxer => boxer.Value.Select(move => (boxer.Key, (int)move.Key, move.Value.itemId))),
            Is.EquivalentTo(moves.Select(move => (move.Character_id, (int)move.motiontype, move.itemId))));
    }

    [Test]
    public void OnlyOwnedGearIsPutOn()
    {
        var ben = AccountDataManager.UserData!.GetCharacterData(Ben)!;
        ben.SetGear(new() { SlotIdx = (byte)GearSlotType.GLOVE_SLOT1, GloveSn = 99 });
        Assert.That(ben.MainGlove?.sn, Is.EqualTo(Glove));

        ben.SetGear(new() { SlotIdx = (byte)GearSlotType.GLOVE_SLOT1, GloveSn = GearSlotItem.Empty });
        Assert.That((ben.MainGlove, ben.GetEquippedGearSlotList()), Is.EqualTo(((GearItem?)null, new List<GearSlotItem>())));
    }

    [Test]
    public void WhoeverLeadsWearsBorrowedGloves()
    {
        var player = AccountDataManager.UserData!;
        var (anna, ben) = (player.GetCharacterData(Anna)!, player.GetCharacterData(Ben)!);
        anna.SetGear(new() { Character_id = Anna, SlotIdx = (byte)GearSlotType.GLOVE_SLOT1, GloveSn = Glove });
        GearItem lent = new() { sn = 70, id = 1 };

        player.Borrow(lent);
        Assert.That((anna.MainGlove == lent, ben.MainGlove == lent), Is.EqualTo((false, true)));

        player.InitPresetCharacterInfoList([new() { Character_id = Anna, Main = true }, new() { Character_id = Ben }]);
        Assert.That((anna.MainGlove == lent, ben.MainGlove == lent), Is.EqualTo((true, false)));

        player.GiveBack();
        Assert.That((anna.MainGlove == lent, anna.MainGlove?.sn), Is.EqualTo((false, Glove)));
    }

    [Test]
    public void ScreensKeepTheirPlayerOverASecondAnswer()
    {
        var player = AccountDataManager.UserData;
        var changes = 0;
        Account.AssetChanged += () => changes++;

        Account.Init(new Intent());

        Assert.That(AccountDataManager.UserData, Is.SameAs(player));
        Assert.That(changes, Is.Positive);
        Assert.That(player!.CharacterIDList, Has.Count.EqualTo(1), "without a boxer of their own, players fight with a stranger");
    }
}
