namespace Server.Tests;

/// <summary>A sponsor with two levels, two gifts after them, and gear of two grades.</summary>
public sealed class SponsorTests : ServerTests
{
    const int Sponsor = 50001;

    PlayerVip Vip => _server.Account.Get<PlayerVip>();

    [OneTimeSetUp]
    public void FillTable() => VipTable.Instance.Fill(new()
    {
        VipDatas = [new() { VIPID = Sponsor, GearBrand = GearBrandType.JabBrand, SetCaseID = 1 }],
        VipLevelDatas = [new() { VIPID = Sponsor, VipLv = 1, RequiredEXP = 10, VipRewardPackageID = TestTables.Fixed }, new() { VIPID = Sponsor, VipLv = 2, RequiredEXP = 20 }],
        VipMaxLevelDatas = [new() { VIPID = Sponsor, RotationPhase = 1, RequiredEXP = 30 }, new() { VIPID = Sponsor, RotationPhase = 2, RequiredEXP = 40, MaxRewardPackageID = TestTables.Large }],
        VipExpCaseDatas = [new() { CaseID = 11, CaseType = eCaseType.DISPOSAL_SELL, ExpValue = 5 }, new() { CaseID = 12, CaseType = eCaseType.DISPOSAL_SELL, ExpValue = 9 },
            new() { CaseType = eCaseType.ACQUISITION_GEAR_FIRST, ExpValue = 7 }, new() { CaseType = eCaseType.ACQUISITION_GEAR, ExpValue = 1 }],
    });

    [OneTimeTearDown]
    public void EmptyTable() => VipTable.Instance.Release();

    [Test]
    public void LevelsCostExperienceAndGiftsGoRound()
    {
        List<(int, int, int)> steps = [];
        _server.Account.Change<PlayerVip>().Set(Sponsor, 0, 10 + 20 + 30 + 40 + 29, 0);
        while (Ask())
            steps.Add((Vip.GetLevel(Sponsor), Vip.GetExp(Sponsor), Vip.GetRotationPhase(Sponsor)));

        Assert.That(steps, Is.EqualTo(new[] { (1, 119, 0), (2, 99, 0), (2, 69, 2), (2, 29, 1) }));
        Assert.That(_server.GiftsOf(Sponsors.Letter), Is.EqualTo(new[] { TestTables.GoalGold, 300 }));

        bool Ask() => (int)_server.Send("Vip/RequestVipLevelUp", ("VIP_ID", Sponsor))["RESULT"] == 0;
    }

    [Test]
    public void OthersHearOfRareGearFromASponsor()
    {
        SystemMessageTable.Instance.Fill(new() { items = [new() { Type = eSystemMessageType.SPONSORUPGRADE_GET_ITEM, _Values = "6", _Values2 = "1", _Values3 = "1" }] });
        _server.Account.Post(Sponsors.Letter, new(RewardTypes.REWARD_ITEM, TestTables.RareGear, 1));

        Assert.That((int)_server.Send("Mail/ReadMail", ("MAIL_IDX", _server.Account.Get<LetterBox>().Letters[^1].MailIdx))["RESULT"], Is.Zero);
        var news = _server.Send("SystemMessage/RequestSystemMessageList").ToObject<GameMessagePackage>("GAME_MSG_LIST")!.MessageList;
        Assert.That(news.ConvertAll(message => (message.Type, message.Value, message.GearItem!.id)), Is.EqualTo(new[] { (eSystemMessageType.SPONSORUPGRADE_GET_ITEM, Sponsor, TestTables.RareGear) }));
    }

    [TestCase(GearBrandType.JabBrand, 11, 5)]
    [TestCase(GearBrandType.JabBrand, 12, 9)]
    [TestCase(GearBrandType.HookBrand, 12, 0)]     // nobody sponsors it
    public void BetterGearImpressesMore(GearBrandType brand, int cases, int exp)
    {
        _server.Account.ImpressSponsor(new GearItemData { brandtype = brand, SetVipCaseID = cases }, eCaseType.DISPOSAL_SELL);

        Assert.That(Vip.GetExp(Sponsor), Is.EqualTo(exp));
    }

    [Test]
    public void TheFirstPieceOfItsKindImpressesMost()
    {
        var seen = Enumerable.Range(0, 3).Select(_ =>
        {
            _server.Change(account => account.Give(new RewardItem(RewardTypes.REWARD_ITEM, TestTables.RareGear, 1), account.Now));
            return Vip.GetExp(Sponsor);
        });
        Assert.That(seen, Is.EqualTo(new[] { 7, 8, 9 }));
    }

    /// <summary>A client could name gear of any brand in its result.</summary>
    [Test]
    public void OnlyGearThatTheBoxerWearsIsAdvertised()
    {
        var worn = GloveRental.WornBy(_server.Account, _server.Account.Fighter()!.Character_id, null).Select(gear => gear.id).ToList();
        _ = _server.Deeds;

        MatchDeeds.Tell(_server.Account, new() { PlayerAnalytics = new() { equippedGlove = new() { id = TestTables.RareGear } } }, MatchType.CHALLENGER);

        Assert.That(_server.Deeds.Where(done => done.Deed == Deed.PlayWith).Select(done => done.Detail), Is.EqualTo(worn).And.Not.Empty);
    }
}
