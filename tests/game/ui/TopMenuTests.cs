namespace Game.Tests.UI;

/// <summary>The menu that folds out of the bar at the top.</summary>
public sealed class TopMenuTests
{
    /// <summary>Whoever pays sees it at once, as he does what he wins; and only that shines.</summary>
    [Test]
    public void TheBarCountsUpAndDown()
    {
        using var screens = new TestScreens();
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna" } } });
        var gold = UIAssetItem.Create(AssetType.Money, screens.root, "prefabs/ui/uiitems/AssetItem")!;
        var (read, onTheWay, shines) = (new List<string>(), new List<bool>(), new List<bool>());
        foreach (var amount in new[] { 1000, 2500, 300, 300, 0 })
        {
            AccountDataManager.instance.ResetData(JsonData.Parse($$"""{ "GOLD": {{amount}} }"""));
            gold.Refresh(AssetType.Money);
            screens.Step(0.1f, 2);
            onTheWay.Add(gold.AmountText != $"{amount:N0}");
            shines.Add(gold.assetIcon!.transform.Any(shine => shine.sceneObject.active));
            screens.Step(0.1f, 40);
            read.Add(gold.AmountText);
        }
        Assert.That(read, Is.EqualTo(new[] { "1,000", "2,500", "300", "300", "0" }));
        Assert.That(onTheWay, Is.EqualTo(new[] { false, true, true, false, true }));
        Assert.That(shines, Is.EqualTo(new[] { false, true, false, false, false }));
    }

    /// <summary>It always stands beside the most that he can have.</summary>
    [Test]
    public void EnergyDoesNotRun()
    {
        using var screens = new TestScreens();
        var drinks = UIAssetItem.Create(AssetType.EnergyDrink, screens.root, "prefabs/ui/uiitems/AssetItem")!;
        foreach (var energy in new[] { 9, 4 })
        {
            AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", Stamina = energy } } });
            drinks.Refresh(AssetType.EnergyDrink);
            screens.Step(0.1f, 2);
            Assert.That(drinks.AmountText, Is.EqualTo($"{energy}/{AccountDataManager.ConfigData!.MaxChargeStamina}"));
        }
    }

    /// <summary>Hours that are left of each shield: the better one is told, with its own time.</summary>
    [TestCase(0, 0, "None", "")]
    [TestCase(2, 0, "Gold", "2")]
    [TestCase(0, 5, "Super", "5")]
    [TestCase(2, 5, "Super", "5")]
    [TestCase(5, 2, "Super", "2")]
    public void ItTellsWhatProtectsThePlayer(int gold, int all, string title, string time)
    {
        using var screens = new TestScreens();
        var texts = StringTable.AddTable(LangId.en_US);
        (texts["PermanentMenu_Shield_None"], texts["PermanentMenu_GoldShield_Used"], texts["PermanentMenu_SuperShield_Used"]) = ("None", "Gold", "Super");
        texts["Common_TimeExpressWay_Hour"] = "{0}";
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", GoldProtectTime = In(gold), SuperProtectTime = In(all) } } });
        var menu = UITopMenu.Create(screens.root, "prefabs/ui/common/topmenu")!.commonMenu;

        menu.OpenCommoneMenu(open: true, animate: false);
        Assert.That((menu.protectTitle.text, Time()), Is.EqualTo((title, time)));

        // It ends while he looks.
        AccountDataManager.ConfigData!.OnBreakGoldProtect();
        screens.Step(0.5f, 4);
        Assert.That((menu.protectTitle.text, Time()), Is.EqualTo(title == "Gold" ? ("None", "") : (title, time)));

        string? Time() => menu.protectTime.sceneObject.Get<UILabel>()!.text;

        static DateTime In(int hours) => hours == 0 ? default : CommonUtil.UTCNow.AddHours(hours).AddSeconds(30);
    }

    /// <summary>Behind a window the bar can't be read. What he has of its price stands above it, whatever it is paid with, and goes with it.</summary>
    [Test]
    public void WhoeverIsAskedToPayReadsWhatHeHas()
    {
        using var screens = new TestScreens();
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna" } } });
        AccountDataManager.instance.ResetData(JsonData.Parse("""{ "GOLD": 1234, "CASH": 56 }"""));
        UIManager.instance.InitForGame();
        UIManager.instance.topMenu!.SetStyle("None");
        var overlay = SceneObject.FindFirst<UIAssetOverlay>()!;
        Assert.That(Read(), Is.Empty);

        Ask("CommonNewCostPopup", "G");
        Assert.That(Read(), Is.EqualTo(new[] { "1,234" }));
        Ask("CommonCostPopup", "C");
        Assert.That(Read(), Is.EqualTo(new[] { "56" }));
        Assert.That(overlay.panel.depth, Is.GreaterThan(UIPopupManager.instance.CurPopupDepth));
        UIPopupManager.instance.ClosePopup();
        Assert.That(Read(), Is.EqualTo(new[] { "1,234" }));
        UIPopupUtil.ShowCommonPopup("A word", "Only to read.");
        Assert.That(Read(), Is.Empty);

        string[] Read()
        {
            screens.Step(0.1f, 3);
            return [.. overlay.sceneObject.AllBelow<UIPriceItem>().Select(amount => amount.labelAmount!.Text ?? "")];
        }

        static void Ask(string window, string money) => UIPopupUtil.ShowPopup(window, new() { { UICommonCostPopup.COST_TYPE, money }, { UICommonCostPopup.COST_VALUE, "500" } });
    }
}
