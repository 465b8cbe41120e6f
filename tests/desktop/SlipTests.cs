using System.Collections;
using Engine;
using Game.App.Startup;
using Game.Data;
using Game.Features.Missions;
using Game.Features.Shop;
using Game.Features.Story;
using Rules.Tables;

namespace Desktop.Tests;

/// <summary>Whoever changes tables by hand slips now and then. One wrong cell is enough for the check of all content to tell him.</summary>
public sealed class SlipTests
{
    GameLoop _loop = null!;

    [OneTimeSetUp]
    public void Open()
    {
        Game.GameAssembly.Load();
        _loop = new(new() { contentFolder = ContentBuild.Run(Play.FindCheckout()!).Folder });
        new TableCheck().Prepare();
    }

    [OneTimeTearDown]
    public void Close() => _loop.Dispose();

    [TestCase("LevelTable.LevelExp", 50, "level", "61", "after level 50 comes 61")]
    [TestCase("VipTable.VipLevelData", 5, "RequiredEXP", "1", "RequiredEXP rises, but")]
    [TestCase("DivisionLeagueTable.DivisionLeagueReward", 0, "RewardPackageID", "30999", "there is no PackageID 30999 in RewardTable")]
    [TestCase("RewardTable.Reward", 0, "RewardType", "?", "there is no '?'")]
    [TestCase("GachaTable.GachaPool", 0, "ProbWeight", "340", "not 100")]
    [TestCase("GoldProductTable.GoldProduct", 1, "ItemCount", "550", "each costs")]
    [TestCase("ClanRewardTable.SeasonCycleReward", 3, "PackageID", "21301", "is worth")]
    [TestCase("TagMatchTable.MatchData", 0, "MinScore", "180000", "lies beyond MaxScore")]
    [TestCase("BoxProductTable.BoxProduct", 0, "Icon", "box_irn", "nothing is called 'box_irn'")]
    [TestCase("InAppPurchaseTable.InAppPurchase", 0, "PriceAmount_USD", "9.9", "costs 9.9")]
    [TestCase("StarpointRoadTable.StarpointSpotData", 9, "LeagueInfoID", "11", "lacks the LeagueInfoID 11")]
    [TestCase("RotationProductTable.RotationProduct", 12, "Value", "10", "of the same grade")]
    [TestCase("ClanLeagueTable.ClanLeagueReward", 0, "RewardRange", "2", "lacks the RewardRange 1")]
    [TestCase("StaffProductTable.StaffProduct", 0, "ProductID", "7011", "after ProductID 7011")]
    [TestCase("GymTable.TrainingStatData", 0, "MaxHealth", "500", "there is no Level 500")]
    [TestCase("GearSelectTable.GearSelectList", 45, "ItemID", "61063", "lacks the ItemID 61064")]
    [TestCase("PublicCharacterTable.PublicCharacterData", 0, "Name", "", "has no Name")]
    [TestCase("NpcMissionTable.NpcMission", 11, "Mission_Type", "UppercutHit", "where the Mission_String_Desc is")]
    [TestCase("SubStoryModeTable.StageMissionData", 75, "MissionType", "WinningHPRate", "where the MissionText is")]
    [TestCase("ContentsUnlockTable.ContentsUnlock", 5, "AchvId", "10099", "says 'Opens at level")]
    [TestCase("VipTable.VipLevelData", 4, "VipLv", "4", "stands there 2 times")]
    [TestCase("RewardTable.Reward", 1, "RewardType", "G", "needs no number")]
    [TestCase("ShopTable.Shop", 14, "ShopType", "Cash", "CashProductTable lacks it")]
    [TestCase("SuperComboSkillTable.SuperComboSkillData", 3, "SuperComboSkillCooldown", "15,14,113,12", "goes up and down")]
    [TestCase("CRMConditionTable.CRMCondition", 14, "MaxValue", "5", "nobody gets it for 3")]
    [TestCase("AchievementTable.Achievements", 300, "Value", "0", "Value rises, but")]
    [TestCase("TargetMissionTable.MissionListData", 0, "MissionTypeValue", "0", "TargetMissionTable 101: its target can't be reached")]
    [TestCase("TargetMissionTable.MissionListData", 1, "Set_DestinationTractionID", "9999", "there is no way 9999")]
    [TestCase("TargetMissionTable.MissionListData", 2, "Set_PackageID_Benefit", "9999", "there is no package 9999")]
    [TestCase("MissionPassTable.MissionListData", 0, "MissionDescString", "Jabs", "there is no text 'Jabs'")]
    [TestCase("SeasonPassTable.SeasonPassData", 0, "PaidRewardPackageID", "9999", "SeasonPassTable 1, level 1: there is no package 9999")]
    [TestCase("StepSeasonPassTable.StepSeasonPassData", 0, "RequiredPoint", "0", "StepSeasonPassTable 51, level 1: its target can't be reached")]
    [TestCase("AlarmSequenceTable.AlarmSequenceStatusData", 0, "Type", "Trophies", "no feature is called 'Trophies'")]
    [TestCase("AlarmSequenceTable.AlarmSequenceStatusData", 1, "IconName", "Staff", "there is no text 'Staff'")]
    [TestCase("AlarmSequenceTable.AlarmSequenceStatusData", 0, "Set_DestinationTractionID", "9999", "AlarmSequenceTable 1: there is no way 9999")]
    [TestCase("ContentsUnlockTable.ContentsUnlock", 5, "StringID", "Somewhere", "there is no text 'Somewhere'")]
    [TestCase("AchievementTable.Achievements", 173, "Value", "9999", "asks for 9999, and 100 is the most that anybody can reach")]
    [TestCase("AchievementTable.Achievements", 395, "Value", "9999", "asks for 9999, and 5 is the most that anybody can reach")]
    [TestCase("AchievementTable.Achievements", 402, "Value", "9999", "asks for 9999, and 32 is the most that anybody can reach")]
    [TestCase("AchievementTable.Achievements", 462, "Value", "9999", "asks for 9999, and 4 is the most that anybody can reach")]
    [TestCase("ArcadeNpcTable.ArcadeNpcData", 0, "Gloves_MainPreset_ID", "9999", "wears the preset 9999")]
    public void ASlipIsTold(string rows, int place, string column, string slip, string fault)
    {
        var (table, list) = (rows.Split('.')[0], rows.Split('.')[1]);
        var container = XmlUtil.GetContainer(XmlUtil.GetTableClasses(UsingFlags.All).Single(type => type.Name == table.Replace("Table", "Container", StringComparison.Ordinal)))!;
        var row = ((IList)TableShape.Of(container.GetType()).Columns.Single(one => one.Name == list).Get(container)!)[place]!;
        var cell = TableShape.Of(row.GetType()).Columns.Single(one => one.Name == column);
        var right = cell.Get(row);
        try
        {
            cell.Set(row, CellText.Read(slip, cell.Type));

            var laws = typeof(LawCheck).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(LawCheck))).Select(type => (IContentCheck)Activator.CreateInstance(type)!);
            Assert.That(laws.Concat([new StoreCheck(), new GoalCheck(), new OpponentGearCheck()]).SelectMany(check => check.Faults()), Has.Some.Contains(fault));
        }
        finally
        {
            cell.Set(row, right);
        }
    }
}
