using Game.App.Startup;
using Game.Features.Clans;
using Game.Features.Clans.Growth;
using Game.Features.Gear.Work;
using Game.Features.Training.Skills;
using Game.Match.Result;

namespace Game.Tests.UI;

public sealed partial class ChoiceTests
{
    [TestCase(1, "20")]
    [TestCase(2, "1,300")]
    public void ClothesCostWhatTheirNextLevelCosts(byte level, string price)
    {
        CostumeSetTable.Instance.Fill(new()
        {
            CostumeSetLevelExpDataList =
            [
                .. new[] { 10, 20, 1300, 4000 }.Select((cost, at) => new CostumeSetLevelExpData { CostumeSetRairity = 2, CostumeSetLevel = (byte)at, CashLevelUpPrice = cost }),
            ],
        });
        UIPopupShortcut.ShowBuyCostumeSet(new() { CostumeSetID = 1, CostumeSetRairity = 2 }, level, () => { });
        Assert.That(_screens.popups.CurPopup!.intentData.Get(UICommonCostPopup.COST_VALUE), Is.EqualTo(price));
    }

    /// <summary>Two results come equally often, until one of them is chosen.</summary>
    [Test]
    public void TheChanceIsThatOfTheResultThatIsChosenNow()
    {
        const int First = 21, Second = 22;
        foreach (var id in new[] { First, Second })
            GearItemTable.Items[id] = new() { itemID = id, gearItemType = GearItemType.GLOVE, rarity = 1 };
        GameItemTable.Instance.Build(new());
        GearRandomOverPowerTable.Instance.Fill(new()
        {
            groups = [new() { GroupID = 1, ResultGearID = First, Rate = 50, ProbRate = 100 }, new() { GroupID = 1, ResultGearID = Second, Rate = 50, ProbRate = 25 }],
        });
        (ConstantTable.Items[ConstantsType.GearDefaultMaxLV], ConstantTable.Items[ConstantsType.GearUpgradeAddMaxLV]) = (10, 5);
        StringTable.AddTable(LangId.en_US)["Popup_RateUp_Chance"] = "{0}%";
        UIPopupUtil.ShowPopup(UIOverPowerPercentageUpSelectPopup.PERCENTAGE_UP_GEAR_SELECT_POPUP, new());
        _screens.Settle();
        var popup = (UIOverPowerPercentageUpSelectPopup)_screens.popups.CurPopup!;

        Assert.That(new[] { "None", $"Gear{First}", $"Gear{Second}", "None" }.Select(Choose), Is.EqualTo(new[] { "50%", "75%", "60%", "50%" }));

        string? Choose(string result)
        {
            popup.sceneObject.AllBelow<UIOverPowerPercentageUpGearListItem>().Single(item => item.sceneObject.name == result).OnClickListItem();
            return popup._chance.sceneObject.Get<UILabel>()!.text;
        }
    }

    /// <summary>Whoever plans three levels at once pays what they cost one after another.</summary>
    [Test]
    public void PlannedLevelsCostWhatTheyCostOneByOne()
    {
        const int Boxer = 1001;
        ContainerLoader.ReadAll();
        var skill = SkillTable.Items.Values.First(row => row.GetAbilityData(1) is { Count: > 3 } levels && levels.Take(3).Select(level => level.UpgradePriceValue).Distinct().Count() == 3).Skill_ID;
        AccountDataManager.UserData!.InitPresetCharacterInfoList([new() { Character_id = Boxer, Main = true }]);
        var ability = _screens.panels.LoadPanel("SkillEnterPanel")!.sceneObject.AllBelow<UISkillAbilityItem>(hiddenToo: true)[0];

        Assert.That(PriceOf(0, 3), Is.EqualTo(PriceOf(0, 1) + PriceOf(1, 1) + PriceOf(2, 1)));

        int PriceOf(int level, int planned)
        {
            AccountDataManager.UserData!.GetCharacterData(Boxer)!.AddOwnedSkill(new() { Skill_ID = skill, AbilityLevel_1 = level });
            ability.Initialization(Boxer, skill, 1, null!, planned, canPlan: true);
            return ability.GetTotalSkillPointPrice();
        }
    }

    [Test]
    public void TheGarageCountsWhatTheClanHas()
    {
        ClanVehicleTable.Instance.Fill(new()
        {
            SponsorVehicleSelects = [new() { index = 0, sponsor_type = ClanSponsorType.ALL }],
            ClanVehicles = [.. Enumerable.Range(1, 5).Select(id => new ClanVehicle { ID = id, achvValue = 1 })],
        });
        StringTable.AddTable(LangId.en_US)["Scene_ClanVehicle_Count"] = "{0} of {1}";
        ClanManager.instance.RetainedClanVehicleList.AddRange(ClanVehicleTable.Items.Values.Take(2));
        _screens.panels.Show("ClanVehiclePanel");
        var garage = (UIClanVehiclePanel)_screens.panels.current!;

        Assert.That(garage._totalVehicleCount.sceneObject.Get<UILabel>()!.text, Is.EqualTo("2 of 5"));
        ClanManager.instance.RetainedClanVehicleList.Clear();
    }

    /// <summary>His own, what the opponent lost, and his share of a servant's bet.</summary>
    [Test]
    public void AllGoldOfAMatchIsCountedTogether()
    {
        _server.onRequest = (_, _) => """{"RESULT":0,"MATCH_RESULT":{"ACQUIRE_GOLD":1000.0,"ADDITIONAL_ACQUIRE_GOLD":200.0},"LOOTED_GOLDS":30,"MISSION_LOOTED_GOLDS":4}""";
        GameManager.searchedPlayerData = new BasePlayerDataBuilder(new MatchUserProfile { MemberIdx = 12, Character_preset_data = new() { Character_id = 1001, Main = true } }).Build();
        MatchResult? worth = null;
        MatchService.GameResult(0, (_, match, _) => worth = match);
        Answer();

        var result = (UIMatchResult)_screens.panels.LoadPanel("DetailRecordGameResultPanel")!;
        result.HandleContext(new() { { UIMatchResult.SetMatchResultData, worth! } });
        _screens.panels.Show(result);
        _screens.Step(frames: 300);

        Assert.That(result.pGold_Label.valueCurrent, Is.EqualTo(1234));
        GameManager.ResetOpponentData();
    }
}
