using static Rules.Guides.eDefeatHelp;

namespace Game.Features.Guides.Defeats;

/// <summary>After lost matches: what the player has at hand that makes him stronger, with the first defeat and then after each few in a row.</summary>
public sealed class OvercomingDefeatManager : MonoSingleton<OvercomingDefeatManager>
{
    /// <summary>The place of the second card at the last offer.</summary>
    const string LastSecond = "OvecomingDefeatGuideSecondGuideId";

    /// <summary>What is there to be done. The number is the least that it takes.</summary>
    static readonly Dictionary<eDefeatHelp, Func<int, bool>> _conditions = new()
    {
        [StarRoadRewardReady] = _ => StarPointRoadManager.instance.GetRewardConditionList().Any(),
        [GloveSlotEmpty] = _ => CoreTaskIndicatorManager.Holds(CoreTaskIndicatorSetListData.eConditionType.GloveSlotEmpty),
        [ProtectSlotEmpty] = _ => CoreTaskIndicatorManager.Holds(CoreTaskIndicatorSetListData.eConditionType.ProtectSlotEmpty),
        [SkillSlotEmpty] = _ => ContentsUnlock.IsUnlock("Skill") && Boxer is { } boxer
            && boxer.OwnedSkillDict.Values.Any(skill => skill.data is { Skill_Type: SkillType.ACTIVE or SkillType.STANCE } && !boxer.IsEquippedSkill(skill.Skill_ID)
                && boxer.FindSkillSlotToEquip(skill) is { EquippedSkillId: SkillSlotItem.Empty }),
        [SkillPointsLeft] = _ => Boxer?.GetSkillPoint() >= Math.Max(1, ConstantTable.Instance[ConstantsType.LevelRewardSkillPoint]),
        [SkillpointTrainingPossible] = _ => CoreTaskIndicatorManager.Holds(CoreTaskIndicatorSetListData.eConditionType.SkillTrainingPossible),
        [GympointTrainingPossible] = least => ContentsUnlock.IsUnlock("HealthClub") && AccountDataManager.WealthData?.GymPoint >= least,
        [SponsorSlotEmpty] = _ => CoreTaskIndicatorManager.Holds(CoreTaskIndicatorSetListData.eConditionType.SponsorSlotEmpty),
        [CostumeCollectionUpPossible] = _ => ContentsUnlock.IsUnlock("CostumeCollection") && CostumeCollectionManager.instance.costumeCollectionListInfos
            .Exists(info => CostumeCollectionTable.Instance.CollectionListData.GetValueOrDefault(info.LIST_ID) is { } list && CostumeCollectionManager.CanLevelUp(list, info)),
        [ClanDailyBoxOpen] = _ => ClanManager.instance.clanRewardInfo is { HasDailyReward: true },
        [ClanDonationBoxOpen] = _ => ClanManager.instance.clanRewardInfo is { HasDonationReward: true },
        [ClanJoinNow] = _ => ContentsUnlock.IsUnlock("Clan") && AccountDataManager.UserData is { ClanIDX: 0 },
        [TargetGloveLevelUpGuide] = _ => CanGrow(GearItemType.GLOVE),
        [TargetProtectLevelUpGuide] = _ => CanGrow(GearItemType.ARMOR),
        [PotentialOpenPossible] = _ => GameSceneManager.IsOpen(nameof(GameSceneType.GearPotentialPowerMain))
            && GearPotentialPowerGroupTable.Items.Values.Any(GearPotentialPowerManager.instance.CheckOpeningPotentialOptionPossible),
    };

    static readonly Dictionary<eDefeatHelp, GameSceneType> _places = new()
    {
        [StarRoadRewardReady] = GameSceneType.StarPointRoad,
        [SkillSlotEmpty] = GameSceneType.SkillEnterMode, [SkillPointsLeft] = GameSceneType.SkillEnterMode, [SkillpointTrainingPossible] = GameSceneType.SkillCoachMode,
        [GympointTrainingPossible] = GameSceneType.HealthClubMode, [CostumeCollectionUpPossible] = GameSceneType.CostumeCollectionMode,
        [ClanDailyBoxOpen] = GameSceneType.ClanGrowthMode, [ClanDonationBoxOpen] = GameSceneType.ClanGrowthMode, [ClanJoinNow] = GameSceneType.ClanCreateMode,
        [PotentialOpenPossible] = GameSceneType.GearPotentialPowerMain,
    };

    /// <summary>Whoever comes from another match has a place there to go on.</summary>
    static readonly MatchType[] _matches = [MatchType.ARCADE, MatchType.SUB_STORY_MODE, MatchType.CHALLENGER, MatchType.REVENGE, MatchType.PROMOTER, MatchType.RANKER];

    int _defeatsInARow;

    static AccountCharacterData? Boxer => AccountDataManager.UserData?.MainCharacterData as AccountCharacterData;

    /// <summary>Each time that a match is over.</summary>
    public void SaveMatchHistory() => _defeatsInARow = GameManager.isPlayerWin ? 0 : _defeatsInARow + 1;

    public override void OnReset() => _defeatsInARow = 0;

    /// <summary>Shows what helps now.</summary>
    /// <param name="next">Where the player goes who wants none of it.</param>
    /// <returns>False: there is nothing to say.</returns>
    public bool Offer(Action next)
    {
        DefeatReason.Remember();
        if (_defeatsInARow == 0 || !_matches.Contains(GameManager.matchType)
            || (_defeatsInARow - 1) % Math.Max(1, (int)ConstantTable.Instance[ConstantsType.DefeatOvercomeGuideReoccurrenceCondition_LosingStreakCnt]) != 0)
            return false;

        var guides = GetGuides();
        if (guides.Count == 0)
            return false;

        UIPopupUtil.ShowPopup(UIOvercomingDefeatGuidePopup.NAME, new() { { UIOvercomingDefeatGuidePopup.Guides, guides }, { UIOvercomingDefeatGuidePopup.Next, next } });
        return true;
    }

    /// <summary>What helps now. The best stays first until it is done; the others take turns behind it.</summary>
    public static List<DefeatOvercomeGuideData> GetGuides()
    {
        List<DefeatOvercomeGuideData> guides = [.. DefeatOvercomeGuideTable.Instance.GuideDatas
            .Where(row => row.Triggers.TrueForAll(Holds)).OrderBy(row => row.Priority)];
        if (guides.Count < 2)
            return guides;

        var last = CommonUtil.GetInt(LastSecond);
        List<DefeatOvercomeGuideData> turns = [guides[0], .. guides.Skip(1).OrderBy(row => row.Priority <= last)];
        CommonUtil.SetInt(LastSecond, turns[1].Priority);
        return turns;
    }

    /// <summary>Tells the server what the player chose, and leads him there. Back from there is the lobby.</summary>
    public static void DoGuideAction(List<DefeatOvercomeGuideData> guides, DefeatOvercomeGuideData? chosen)
    {
        DefeatGuideService.Tell(new()
        {
            GuideBest = guides[0].DefeatOvercomeID, GuideSecond = guides.ElementAtOrDefault(1)?.DefeatOvercomeID ?? -1, GuideSelected = chosen?.DefeatOvercomeID ?? -1,
        });
        if (chosen == null)
            return;

        GameManager.QuitGame();
        GameManager.ForceBack(_places.GetValueOrDefault(chosen.Destination, GameSceneType.GearManagementMode));
        (GameManager.FindModeByType(GameType.GearManagementMode) as GearManagementMode)?.SetMenuMode(chosen.Destination switch
        {
            ProtectSlotEmpty or TargetProtectLevelUpGuide => eMenuMode.ARMOR_MODE,
            SponsorSlotEmpty => eMenuMode.VIP_MODE,
            _ => eMenuMode.GLOVE_MODE,
        });
    }

    static bool Holds(int trigger) => DefeatOvercomeGuideTable.Instance.GetTrigger(trigger) is var row && _conditions[row.TriggerType](row.Least);

    /// <summary>The boxer wears a piece that can grow, and there is gear that it could use up.</summary>
    static bool CanGrow(GearItemType type) => Boxer?.GetEquippedAllGearItemList().Exists(gear => gear.GearType == type && !gear.IsMaxLevel
        && gear.GearItemData?.IsDisableUpgrade(DisableUpgrade.DisableLevelup) == false && GearAdvice.HasGearToUse(gear)) == true;
}
