using Game.App.Startup;
using Game.Features.Boxers.Costumes;
using Game.Features.Clans;
using Game.Features.Clans.Growth;
using Game.Features.Gear.Pieces;
using Game.Features.Gear.Work;
using Game.Features.Matches.Master;
using Game.Features.Missions.Trophies;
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
        SharedTables.Build();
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

    /// <summary>The record counts a right vote with its prize. One whose prize still waits counts already; a consolation doesn't.</summary>
    [Test]
    public void VotesOfTheMasterLeagueAreCountedWithThePrizesThatWait()
    {
        var texts = StringTable.AddTable(LangId.en_US);
        (texts["Popup_MasterVotes_Right"], texts["Popup_MasterVotes_Percent"]) = ("{0} of {1}", "{0}%");
        PlayLogManager.instance.RefreshPlayLog(new[]
        {
            (PlayLogType.MASTER_SEASON_PRELIMINARY_VOTE_WINNING_COUNT, 3), (PlayLogType.MASTER_SEASON_PRELIMINARY_VOTE_TOTAL_COUNT, 10),
            (PlayLogType.MASTER_SEASON_FINAL_VOTE_WINNING_COUNT, 1), (PlayLogType.MASTER_SEASON_FINAL_VOTE_TOTAL_COUNT, 8),
        }.Select(one => new PlayLog { Type = one.Item1, Value = one.Item2 }));
        _server.onRequest = (_, _) => """
            {
                "RESULT": 0,
                "MASTERLEAGUE_PREDICTION_INFO":
                [
                    { "NUMBER": 4, "PRE_PREDICTION_MEMBER_IDX": 11, "PRE_ABLE_REWARD": true, "FINAL_PREDICTION_MEMBER_IDX": 12, "FINAL_ABLE_REWARD": true },
                    { "NUMBER": 5, "PRE_PREDICTION_MEMBER_IDX": 11, "PRE_ABLE_REWARD": true, "FINAL_PREDICTION_MEMBER_IDX": 13 }
                ],
                "MASTERLEAGUE_PREDICTION_RESULT":
                [
                    { "NUMBER": 4, "PRE_WINNER_MEMBER_IDX": 11, "FINAL_WINNER_MEMBER_IDX": 13 }, { "NUMBER": 5, "PRE_WINNER_MEMBER_IDX": 12, "FINAL_WINNER_MEMBER_IDX": 13 }
                ]
            }
            """;
        UIPopupUtil.ShowPopup(UIMasterPredictionPopup.NAME, new());
        Answer();
        var record = (UIMasterPredictionPopup)_screens.popups.CurPopup!;

        Assert.That((TextOf(record._myPredictionCountLabel), TextOf(record._myPredictionSuccessRateLabel)), Is.EqualTo(("4 of 10", "40%")));
        Assert.That((TextOf(record._myFinalPredictionCountLabel), TextOf(record._myFinalMatchPredictionSuccessRateLabel)), Is.EqualTo(("1 of 8", "12%")));
    }

    /// <summary>Each piece brings 7 with the sponsor who made it, and 5 with the clan itself. Levels end at 40 and 100, where the ladder ends, too.</summary>
    [TestCase(25, 1, "25/40 +7", "1 1")]
    [TestCase(26, 2, "26/40 +14", "1 2")]
    [TestCase(33, 1, "33/40 +7", "1 2")]
    [TestCase(95, 1, "55/60 +5", "2 3")]
    public void AGiftSaysWhatItBringsWithEachSponsor(int had, int pieces, string gain, string levels)
    {
        ClanLevelTable.Instance.Fill(new()
        {
            clan_max_level_data = [.. ClanGrowth.Sponsors.Select(sponsor => new ClanMaxLevel { ClanSponsor = (int)sponsor, MaxLevel_RequireExp = 100 })],
            clan_level_data = [.. ClanGrowth.Sponsors.SelectMany(sponsor => new[] { 40, 100, 100 }
                .Select((end, at) => new ClanLevel { clan_sponsor = (int)sponsor, level = at + 1, require_point = end }))],
        });
        foreach (var id in new[] { 11, 12 })
            GearItemTable.Items[id] = new()
            {
                itemID = id, gearItemType = GearItemType.GLOVE, rarity = 1, HappyPointValue = 1, DonationBrandType = (int)ClanSponsorType.StingBee, clan_exp_valuie = 5, clan_sponsor_value = 7,
            };
        GameItemTable.Instance.Build(new());
        (ConstantTable.Items[ConstantsType.GearDefaultMaxLV], ConstantTable.Items[ConstantsType.GearUpgradeAddMaxLV]) = (10, 5);
        QuorinsInventory.Instance.Init(new() { { QuorinsInventory.GEAR_LIST, [new() { sn = 11, id = 11, level = 1 }, new() { sn = 12, id = 12, level = 1 }] } });
        StringTable.AddTable(LangId.en_US)["Scene_ClanDonation_EXPReward_Obtainable"] = "{0}/{1} +{2}";
        AccountDataManager.UserData!.ClanIDX = 7;
        _server.onRequest = (_, _) => $$"""{"RESULT":0,"CLAN_INFO":{"ClanIdx":7},"CLAN_MEMBER_LIST":[],"CLAN_SPONSOR_INFO":{"QVRA_EXP":10,"STING_BEE_EXP":{{had}} } }""";
        ClanManager.instance.GetMyClanInfo(7, null, isJustCheck: false);
        Answer();
        _screens.panels.Show("ClanDonationPanel");
        var panel = (UIClanDonationPanel)_screens.panels.current!;

        foreach (var tile in panel.sceneObject.AllBelow<UIGearListItem>().Take(pieces))
            tile.OnItemClick();

        var (clan, maker) = (panel.clanSponsorDonationLevelInfo.rows[0], panel.clanSponsorDonationLevelInfo.rows[1]);
        Assert.That((TextOf(clan.sponsorExpLabel), TextOf(maker.sponsorExpLabel)), Is.EqualTo(($"10/40 +{5 * pieces}", gain)));
        Assert.That($"{maker.currentSponsorLevel.text} {maker.nextSponsorLevel.text}", Is.EqualTo(levels));
    }

    [TestCase(4, "5 pieces, 1 to go", false)]
    [TestCase(5, "5 pieces, 0 to go", true)]
    public void TheCollectionSaysHowMuchIsMissingForItsNextGift(int owned, string next, bool canTake)
    {
        CostumeCollectionTable.Instance.Fill(new()
        {
            levels = [.. new[] { 2, 5, 9 }.Select((count, at) => new CollectionCostumeCntLvData { CollectionCostumeCntLv = at + 1, RequiredCnt = count })],
            orders = [.. Enumerable.Range(1, 5).Select(kind => new CpRewardInfoOrderData { RewardInfoStr = $"{kind}" })],
        });
        StringTable.AddTable(LangId.en_US)["Scene_CostumeCollection_CollectionCostumeRwdGuideTitle"] = "{0} pieces, {1} to go";
        _server.onRequest = (_, _) => $$"""{"RESULT":0,"COSTUME_COLLECTION_CNT":{{owned}},"COSTUME_LIST":[],"COSTUME_COLLECT_INFO":{"COLLECTION_LEVEL":1},"COSTUME_COLLECTION_LIST_INFO":[]}""";
        CostumeCollectionManager.instance.Init(new() { { CostumeCollectionManager.costumeCollectionOnKey, true } });
        _screens.panels.Show("CostumeCollectionPanel");
        Answer();

        var panel = (UICostumeCollectionEnterPanel)_screens.panels.current!;
        Assert.That((panel._next.text, panel._receive.isEnabled), Is.EqualTo((next, canTake)));
    }

    /// <summary>Of four goals one was taken, and one is reached just now. The nearest of the others stands next.</summary>
    [Test]
    public void ATrophyGivesWhatIsReachedAndShowsWhatIsNext()
    {
        const int Trophy = 2;
        AchievementTable.Instance.Fill(new()
        {
            TrophyList = [new() { Tab = Trophy }],
            items = [.. new[] { 5, 100, 10, 20 }.Select(wins => new AchievementData
            {
                AchievementID = wins, AchievementType = AchievementType.CHALLENGER_WINNING_TOTAL, AchievementValue = $"{wins}", SuccessType = AchievementSuccessType.MANUAL, UnlockID = -1,
                missionType = MissionType.ContinuousMission, Tab = Trophy,
            })],
        });
        PlayLogManager.instance.RefreshPlayLog([new() { Type = PlayLogType.ChallengerMatchWinCount, Value = 10 }]);
        AchievementManager.instance.Init(new() { { AchievementManager.ACHIEVEMENTS, [new() { AchievementID = 5, isRewarded = true }] } });
        Answer();
        UIPopupUtil.ShowPopup(UITrophyCasePopup.POPUP_NAME, new() { { UITrophyCasePopup.TROPHY_DATA, AchievementTable.Instance.GetTrophyData(Trophy)! } });
        _screens.Settle();

        Assert.That(_screens.popups.CurPopup!.sceneObject.AllBelow<UITrophyCaseAchvListItem>().Select(row => MathF.Round(row._slider.value, 1)), Is.EqualTo(new[] { 1, 0.5f, 0.1f, 1 }));
        _screens.Click("btnReceiveAll");
        Answer();

        var asked = _server.calls.Where(call => call.Path.Contains("RequestAchievementComplete", StringComparison.OrdinalIgnoreCase));
        Assert.That(asked.Select(call => (int)call.Body["ACHIEVEMENT_ID"]), Is.EqualTo(new[] { 10 }));
    }

    /// <summary>His own, what the opponent lost, and his share of a servant's bet.</summary>
    [Test]
    public void AllGoldOfAMatchIsCountedTogether()
    {
        ConstantTable.Items[ConstantsType.RoundCount] = 3;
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
