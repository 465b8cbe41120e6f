using static Rules.Wire.ZRServiceAddress;

namespace Game.Features.Missions;

/// <summary>
/// Looks at all goals that the player can have moved, each once: after a match, and after each request with which he does something.
/// A feature needs no call: a line below says what its request is.
/// </summary>
public static class Deeds
{
    /// <summary>What a match can be, besides played.</summary>
    static readonly Deed[] matchDeeds = [.. Enum.GetValues<Deed>().TakeWhile(deed => deed < Deed.OpenBox)];

    /// <summary>What the player has done once the server has said yes.</summary>
    static readonly Dictionary<string, Deed[]> deedsOfRequests = new()
    {
        [url_requestTimeBoxOpen] = [Deed.OpenBox, Deed.OpenBoxOfGroup, Deed.GetGear],
        [url_requestUpdateGearSlot] = [Deed.EquipGear],
        [url_requestGearLevelup] = [Deed.LevelUpGlove, Deed.LevelUpArmor, Deed.TopGlove, Deed.UseGearMaterial],
        [url_requestGearGradeUp] = [Deed.GradeUpGlove, Deed.GradeUpArmor, Deed.UseGearMaterial],
        [url_requestGearCombine] = [Deed.CombineGear, Deed.GetGear],
        [url_requestChangeGearOption] = [Deed.ChangeGearOption],
        [url_requestGearSell] = [Deed.SellGear],
        [url_requestDismantleGear] = [Deed.DismantleGear],
        [url_requestGearPotentialSeasonMissionReward] = [Deed.DoPotentialMission],
        [Bio.url_requestBioUpgrade] = [Deed.LevelUpBio, Deed.UseBioMaterial],

        [url_requestPurchaseShopProduct] = [Deed.BuyProduct, Deed.GetGear, Deed.SpendCoins],
        [url_requestPurchaseGameShopProduct] = [Deed.UseItem],
        [url_requestConsumeGameitem] = [Deed.UseItem],
        [ZRServiceAddress.Shop.url_requestRefreshRotationShopProductList] = [Deed.RefreshShelf],

        [url_requestWorkDone] = [Deed.TrainSkill],
        [url_requestWorkImmediateDone] = [Deed.TrainSkill],
        [url_requestPurchaseSkill] = [Deed.BuySkill],
        [url_requestUpdateSkillAbility] = [Deed.BuySkill],
        [url_requestEquipSkill] = [Deed.EquipSkill],
        [url_requestResetSkill] = [Deed.ResetSkills],
        [gym.url_requestTraining] = [Deed.TrainInGym],
        [gym.url_requestIntensiveTraining] = [Deed.TrainInGym],
        [Staff.url_requestRequestStaffPurchase] = [Deed.HireStaff, Deed.EarnCommission],
        [Staff.url_requestRequestAllStaffPurchase] = [Deed.HireStaff, Deed.EarnCommission],
        [Staff.url_requestRequestStaffAD] = [Deed.HireStaff],
        [url_requestVipLevelUp] = [Deed.LevelUpSponsor],
        [url_requestMasteryEquip] = [Deed.EquipMastery],
        [url_requestCostumeCollectionListLvUp] = [Deed.LevelUpCostumeList],
        [url_requestRequestButSuperRichItem] = [Deed.BuyRichItem],
        [url_requestSuperRichMissionReward] = [Deed.ClaimRegularMission],

        [ZRServiceAddress.Social.url_requestSendPoint] = [Deed.SendGift],
        [url_requestSendClanChat] = [Deed.ChatInClan],
        [url_donateItem] = [Deed.DonateToClan],
        [url_requestSelectMainCharacter] = [Deed.ChangeBoxer],
        [url_requestSelectDefenseCharacter] = [Deed.ChangeBoxer],
        [url_requestUpdateProfileUrl] = [Deed.ChangePicture],
        [url_requestChangeUserIntroduction] = [Deed.ChangeQuote],
    };

    /// <summary>The server has done what a request asked for, and its answer is applied. One that names a film was paid with it.</summary>
    public static void Answered(string path, JsonData? sent)
    {
        var deeds = deedsOfRequests.GetValueOrDefault(path) ?? [];
        if (sent.ToObject<int>("AD_ID") > 0)
            deeds = [.. deeds, Deed.WatchFilm];
        if (deeds.Length == 0)
            return;

        Look(deeds, Details.All);
        if (deeds.Contains(Deed.TrainInGym))
            CharacterMasteryMissionManager.instance.RefreshTrainingData();
    }

    /// <summary>A match has ended, and its result is applied.</summary>
    public static void MatchDone(MatchType type)
    {
        AchievementManager.OnArcadeAutoReceiveClear();
        Look(matchDeeds, type);
        if (type is MatchType.CHALLENGER or MatchType.RIVAL_LEAGUE)
            CharacterMasteryMissionManager.instance.RefreshPlayLogData();
    }

    static void Look(Deed[] deeds, Details details)
    {
        AchievementManager.Look(deeds.SelectMany(Goals.AchievementsOf).Select(AchievementManager.GetUpdateType)
            .Append(AchievementManager.eUpdateType.Always).Append(AchievementManager.eUpdateType.Alarm));
        if (GameManager.curSceneName == $"{GameType.Menu}")
            CoreTaskIndicatorManager.instance.CheckCoreTaskCondition();
        if (SuperrichMissionManager.available)
            SuperrichMissionManager.instance.MissionChecker.CheckMission(deeds.SelectMany(deed => Goals.RegularOf(deed, details)));
    }
}
