using Game.App.Startup;
using Game.Features.Bosses;
using Game.Features.Bosses.Screens;
using Game.Features.Boxers.Costumes;
using Game.Features.Clans.Page;
using Game.Features.Gear.Manage;
using Game.Features.Gear.Pieces;
using Game.Features.Gear.Work;
using Game.Features.Matches.Rival;
using Game.Features.Training.Coach;

namespace Game.Tests.UI;

public sealed partial class ChoiceTests
{
    const int Piece = 21;

    /// <summary>He has a price in gold and another in diamonds, which is also asked when gold is missing. The last coin is enough.</summary>
    [TestCase("hire", 700, 0, ZRServiceAddress.url_requestEmployCoach)]
    [TestCase("hire", 699, 0, null)]
    [TestCase("hire action", 699, 9, ZRServiceAddress.url_requestEmployCoachByStar)]
    [TestCase("hire action", 699, 8, null)]
    [TestCase("hireCash", 0, 9, ZRServiceAddress.url_requestEmployCoachByStar)]
    [TestCase("hireCash", 0, 8, null)]
    public void ACoachComesForWhatStandsOnTheButton(string buttons, int gold, int diamonds, string? asked)
    {
        ConstantTable.Items[(ConstantsType)270] = 0.02;
        CoachTable.Instance.Fill(new()
        {
            coaches = [new() { Coach_ID = 5, isVisible = true, EmployGold = 700, EmployCash = 9 }], trainableStats = [new() { Coach_ID = 5, Stats_ID = StatType.POWER_JAB }],
        });
        StringTable.AddTable(LangId.en_US)["Common_Number"] = "{0}";
        AccountDataManager.instance.ResetData(JsonData.Parse($$"""{ "GOLD": {{gold}}, "CASH": {{diamonds}} }"""));
        _screens.panels.Show("CoachPanel");
        var panel = (UICoachPanel)_screens.panels.current!;
        Assert.That((panel._hire.Price!.VALUE, panel._hireCash.Price!.VALUE), Is.EqualTo((700, 9)));

        foreach (var button in buttons.Split(' '))
        {
            _screens.Click(button);
            _screens.Settle();
        }
        Answer();

        Assert.That(_server.calls.LastOrDefault(call => call.Path.Contains("EmployCoach", StringComparison.OrdinalIgnoreCase))?.Path, Is.EqualTo(asked).IgnoreCase);
    }

    /// <summary>Grades 1 to 3 leave 1, 10 and 100 coins for each piece. A number is a piece that is pressed in the list.</summary>
    [TestCase("Rarity1", "11 12", 2)]
    [TestCase("Rarity3 Rarity1", "31 11 12", 102)]
    [TestCase("Rarity1 Rarity2 Rarity1", "21", 10)]
    [TestCase("12 21 Rarity1", "21 11 12", 12)]
    [TestCase("Rarity1 12 Rarity2", "11 21", 11)]
    public void WholeGradesAreTakenApart(string pressed, string gone, int coins)
    {
        (ConstantTable.Items[ConstantsType.NormalGearCareCheckGrade], ConstantTable.Items[ConstantsType.GearDefaultMaxLV], ConstantTable.Items[ConstantsType.GearUpgradeAddMaxLV]) = (7, 10, 5);
        GearOptionTable.Instance.Fill(new() { items = [new() { OptionGroupID = 1, ID = 1, GroupType = GearOptionGroupType.SUB, IsMaxRarity = true, valueLevels = "1,2" }] });
        GearOptionChangeTable.Instance.Fill(new()
        {
            items = [.. new[] { 1, 10, 100 }.Select((worth, at) => new GearOptionChange { OptionChangeID = at + 1, Gear_Grade = at + 1, Dismantle_OCoin = worth })],
        });
        List<GearItem> gears = [.. new[] { 11, 12, 21, 31 }.Select(id => new GearItem { sn = id, id = id, level = 1 })];
        foreach (var gear in gears)
        {
            GearItemTable.Items[gear.id] = new() { itemID = gear.id, gearItemType = GearItemType.GLOVE, rarity = gear.id / 10 };
            gear.SetOptionId(0, GearOption.MakeOptionId(1, 1));
        }
        GameItemTable.Instance.Build(new());
        QuorinsInventory.Instance.Init(new() { { QuorinsInventory.GEAR_LIST, gears } });
        var panel = (UIGearSellPanel)_screens.panels.LoadPanel("GearSellPanel")!;
        panel.HandleContext(new() { { UIGearSellPanel.IS_SELL, false } });
        _screens.panels.Show(panel);

        foreach (var one in pressed.Split(' '))
        {
            if (long.TryParse(one, out var piece))
                panel.sceneObject.AllBelow<UIGearListItem>().Single(row => row.currentGearItem?.sn == piece).OnItemClick();
            else
                _screens.Click(one);
        }
        _screens.Step(1, frames: 2);
        Assert.That(panel.scoringDecompositionPrice.valueCurrent, Is.EqualTo(coins));
        _screens.Click("btnDismantle");
        _screens.Settle();
        _screens.Click("yes");
        Answer();

        Assert.That(Sent(ZRServiceAddress.url_requestDismantleGear)["GEAR_SN_LIST"]!.ToJson(), Is.EqualTo($"[{gone.Replace(' ', ',')}]"));
    }

    /// <summary>The colour that it was made in costs nothing, and the one that it has is no change.</summary>
    [TestCase(2, "500")]
    [TestCase(1, null)]
    [TestCase(0, null)]
    public void DyeCostsWhatIsAskedForIt(int color, string? price)
    {
        var shorts = CostumeItemTable.Items[Piece] = new() { itemID = Piece, costumeType = CostumeType.BOTTOMS };
        GameItemTable.Instance.Build(new());
        QuorinsInventory.Instance.Init(new() { { QuorinsInventory.USER_INVENTORY, [new() { sn = 5, id = Piece, ItemValue = 1, ColorIdx = 1 }] } });
        var detail = _screens.panels.LoadPanel("CostumeShopPanel")!.sceneObject.AllBelow<UIPurchaseCostume>(hiddenToo: true).Single();
        detail.Init(1001, null!, shorts);

        detail._colors.OnChangeColor(shorts, color);
        Answer();

        Assert.That(_screens.popups.CurPopup?.intentData.Get(UICommonCostPopup.COST_VALUE), Is.EqualTo(price));
        Assert.That(_server.calls.Any(call => call.Path.Equals(ZRServiceAddress.url_requestItemColorUpdate, StringComparison.OrdinalIgnoreCase)), Is.EqualTo(color == 0));
    }

    /// <summary>Gold or diamonds, coins, and the points that it earns: all grow with each option that is kept.</summary>
    [Test]
    public void OptionsThatAreKeptMakeADrawDearer()
    {
        SharedTables.Build();
        GearOptionChangeTable.Instance.ContainerInstance!.optionFixRate =
        [
            new() { Grade = 2, PixOption = 1, PriceRate = 2, OCoinRate = 3, ValuePriceRate = 11, ValueOCoinRateRate = 13 },
            new() { Grade = 2, PixOption = 2, PriceRate = 5, OCoinRate = 7, ValuePriceRate = 17, ValueOCoinRateRate = 19 },
        ];
        GearOptionChangeTable.Instance.Release();
        GearOptionTable.Instance.Release();
        GearOptionChangeTable.Instance.Fill(new()
        {
            items =
            [
                new() { Gear_Grade = 2, OptionChange_PriceAmount = 100, OptionChange_OCoinAmount = 10, OptionValueChange_PriceAmount = 30, OptionValueChange_OCoinAmount = 20 },
            ],
            optionSelect = [new() { Rarity = 2, OptionChange_GetPoint = 4, OptionValueChange_GetPoint = 6, _fix_PointRate = "2,3", _fix_ValueChangePointRate = "5,7" }],
        });
        GearOptionTable.Instance.Fill(new()
        {
            items = [.. Enumerable.Range(1, 4).Select(id => new GearOption
            {
                OptionGroupID = 1, ID = id, GroupType = id == 1 ? GearOptionGroupType.MAIN : GearOptionGroupType.SUB, valueLevels = "1,2",
            })],
        });
        GearItemTable.Items[Piece] = new() { itemID = Piece, gearItemType = GearItemType.GLOVE, rarity = 2 };
        GameItemTable.Instance.Build(new());
        var texts = StringTable.Instance.GetTable(LangId.en_US)!;
        (texts["Common_Number"], texts["Scene_Gear_PointsGain"]) = ("{0}", "{0}");
        var gloves = new GearItem { sn = Piece, id = Piece, level = 1 };
        for (var slot = 0; slot < 4; slot++)
            gloves.SetOptionId(slot, GearOption.MakeOptionId(1, slot + 1));
        QuorinsInventory.Instance.Init(new()
        {
            { QuorinsInventory.GEAR_LIST, [gloves] }, { QuorinsInventory.USER_INVENTORY, [new() { sn = 1, id = ConsumeItemTable.Instance.GetOCointItemID, ItemValue = 260 }] },
        });
        var panel = (UIGearOptionChangePanel)_screens.panels.LoadPanel("GearOptionChangePanel")!;
        panel.HandleContext(new() { { UIGearDetailView.TARGET_GEAR, gloves } });
        _screens.panels.Show(panel);

        Assert.That(Shown(panel.optionSlider), Is.EqualTo("100 10 4"));
        Keep(2);
        Assert.That(Shown(panel.optionSlider), Is.EqualTo("200 30 8"));
        Keep(4);
        Assert.That(Shown(panel.optionSlider), Is.EqualTo("500 70 12"));
        _screens.Click("ValueTab");
        Assert.That(Shown(panel.valueSlider), Is.EqualTo("510 380 42"));
        Keep(2);
        Assert.That(Shown(panel.valueSlider), Is.EqualTo("330 260 30"), "it is free again");

        ((UIGearOptionChangeValueTab2)Tab()).OnClickOptionValueChangeButton();
        Answer();
        Assert.That(Sent(ZRServiceAddress.url_requestChangeGearOption)["FIX_OPTION_SLOT"]!.ToJson(), Is.EqualTo("[4]"), "his coins are just enough");

        GearOptionTab Tab() => panel.sceneObject.AllBelow<GearOptionTab>().Single();
        void Keep(int option) => Tab().gearOptions.items.Single(line => line.option?.ID == option).OnClickOption();
        string Shown(UIGearOptionPointSlider slider) => $"{TextOf(Tab()._priceLabel.money)} {TextOf(Tab()._priceLabel.coins)} {TextOf(slider._addAmountLabel)}";
    }

    /// <summary>Another option takes 20 points or 2 tickets, a better grade 30 or 3. The piece has the one that is chosen, and not its best grade.</summary>
    [TestCase(false, 20, 1, true, false)]
    [TestCase(false, 19, 2, false, true)]
    [TestCase(true, 30, 2, true, false)]
    [TestCase(true, 29, 3, false, true)]
    public void AnOptionIsChosenForPointsOrForTickets(bool isGrade, int points, int tickets, bool byPoints, bool byTickets)
    {
        const int Own = 2, Best = 3, Other = 4, Ticket = 7;
        GearOptionChangeTable.Instance.Fill(new()
        {
            optionSelect = [new() { Rarity = 2, OptionSelect_PointAmount = 20, OptionSelect_TicketAmount = 2, OptionGradeSelect_PointAmount = 30, OptionGradeSelect_TicketAmount = 3 }],
        });
        GearOptionTable.Instance.Fill(new()
        {
            items = [.. new[] { Own, Best, Other }.Select(id => new GearOption
            {
                OptionGroupID = 1, ID = id, GroupType = GearOptionGroupType.SUB, valueLevels = "1,2", Param = id == Other ? "2" : "1", IsMaxRarity = id == Best,
            })],
        });
        GearItemTable.Items[Piece] = new() { itemID = Piece, gearItemType = GearItemType.GLOVE, rarity = 2 };
        ConsumeItemTable.Instance.Fill(new() { items = [new() { itemID = Ticket, consumeType = isGrade ? ConsumeType.ADD_OPTIONGRADESELECT_TICKET : ConsumeType.ADD_OPTIONSELECT_TICKET }] });
        GameItemTable.Instance.Build(new());
        QuorinsInventory.Instance.Init(new() { { QuorinsInventory.USER_INVENTORY, [new() { sn = 1, id = Ticket, ItemValue = tickets }] } });
        AccountDataManager.instance.ResetData(JsonData.Parse($$"""{ "WEALTH_DATA": { "{{(isGrade ? "optionValue_change_point" : "option_change_point")}}": {{points}} } }"""));
        var gloves = new GearItem { sn = Piece, id = Piece, level = 1 };
        gloves.SetOptionId(0, GearOption.MakeOptionId(1, Own));
        UIGearOptionChangeSelectPopup.Show(gloves, isGrade, _ => { });
        _screens.Settle();
        var popup = (UIGearOptionChangeSelectPopup)_screens.popups.CurPopup!;

        popup._gearOptions.items[0].OnClickOption();
        if (!isGrade)
            popup.sceneObject.AllBelow<UIGearOption>().Single(line => line.option?.ID == Other).OnClickOption();

        Assert.That((popup._changePointButton.isEnabled, popup._changeTicketButton.isEnabled), Is.EqualTo((byPoints, byTickets)));
    }

    [TestCase(3, true)]
    [TestCase(2, false)]
    public void TicketsLeadToTheBossWhenThereAreEnough(int tickets, bool begins)
    {
        ConstantTable.Items[ConstantsType.BossBattleEnterRequiredTicketCount] = 3;
        AccountDataManager.UserData!.InitPresetCharacterInfoList([new() { Character_id = 1, Main = true }, new() { Character_id = 2 }, new() { Character_id = 3 }]);
        AccountDataManager.WealthData!.InitPlayerWealthBossBattleTicket(new() { boss_battle_ticket = tickets });
        var bosses = BossBattleManager.instance;
        for (var place = 0; place < 3; place++)
            bosses.SetEntryUserCharacter(place, place + 1);
        bosses.SetPracticeMode(true);

        new SceneObject("Boss", _screens.root) { active = false }.Add<UIBossBattleCharacterSelectPanel>().OnClickOneMoreButton();

        Assert.That(bosses.IsPracticeMode, Is.EqualTo(!begins));
    }

    [TestCase(2, true)]
    [TestCase(1, false)]
    public void TicketsBringNewRivalsWhenThereAreEnough(int tickets, bool begins)
    {
        const int Ticket = 7;
        (ConstantTable.Items[ConstantsType.RivalGameModeOneCycleResetTicketItemID], ConstantTable.Items[ConstantsType.RivalGameModeOneCycleResetTicketCostValue]) = (Ticket, 2);
        ConsumeItemTable.Items[Ticket] = new() { itemID = Ticket };
        GameItemTable.Instance.Build(new());
        QuorinsInventory.Instance.Init(new() { { QuorinsInventory.USER_INVENTORY, [new() { sn = 1, id = Ticket, ItemValue = tickets }] } });
        UIRivalGameOneCycleResetGuidePopup.Show(() => { });
        _screens.Settle();

        _screens.Click("_priceItem");
        Answer();

        Assert.That(_server.calls.Any(call => call.Path.Contains("Retry", StringComparison.OrdinalIgnoreCase)), Is.EqualTo(begins));
    }

    /// <summary>It takes people with 100 star points, and has room for ten.</summary>
    [TestCase(100, 9, true)]
    [TestCase(99, 9, false)]
    [TestCase(100, 10, false)]
    public void WhoeverIsGoodEnoughGetsTheLastPlaceInAClan(int points, short members, bool asks)
    {
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", Score = points } } });
        UIClanInfoPopup.Show(new() { ClanIdx = 7, JoinCondition = 100, MemberCount = members, Max_Member_Count = 10, AutoJoin = true }, []);
        _screens.Settle();

        ((UIClanInfoPopup)_screens.popups.CurPopup!).OnJoin();
        Answer();

        Assert.That(_server.calls.Any(call => call.Path.Equals(ZRServiceAddress.url_joinClanMember, StringComparison.OrdinalIgnoreCase)), Is.EqualTo(asks));
    }

    static string? TextOf(UILabelHelper label) => label.sceneObject.Get<UILabel>()!.text;
}
