using static Rules.Guides.CoreTaskIndicatorSetListData.eConditionType;
using eType = Rules.Guides.DefeatOvercomeGuideTriggerData.eType;

namespace Game.Features.Guides;

/// <summary>Knows what is most worth doing next, and has the one way marked that leads there.</summary>
public sealed class CoreTaskIndicatorManager : MonoSingleton<CoreTaskIndicatorManager>
{
    /// <summary>Gym points with which it pays to go.</summary>
    const int NOW_GYM_POINT = 30;

    static readonly Dictionary<CoreTaskIndicatorSetListData.eConditionType, Func<bool>> Conditions = new()
    {
        [GloveSlotEmpty] = () => Holds(eType.GloveSlotEmpty),
        [ProtectSlotEmpty] = () => Holds(eType.ProtectSlotEmpty),
        [SkillTrainingPossible] = () =>
            ContentsUnlock.IsUnlock("Skill") && NotificationManager.Training.IsExist() && TrainingManager.instance.GetTrainingItem() is { } lesson
                && AccountDataManager.WealthData?.money >= lesson.UseGold,
        [VictoryPointDrive] = () => TimeBoxService.timeBoxData is not { winningbox_point: >= UIWinningReward.REWARD_POINT_MAX } && HasEnergy
            && AccountDataManager.ConfigData?.CurrentStamina >= ArcadeProgressManager.nextCost,
        [VictoryPackageDrive] = () => TimeBoxService.timeBoxData is { winningbox_point: >= UIWinningReward.REWARD_POINT_MAX } && HasEnergy,
        [GymTrainingDrive] = () => Holds(eType.GympointTrainingPossible, NOW_GYM_POINT),
        [StarpointRoadMapDrive] = () => ContentsUnlock.IsUnlock("League") && (StarPointRoadManager.instance.CheckRemainedReward() || NotificationManager.StarPointRoad.IsRoadOpen()),
        [BioGearUnlock] = () => HasChips && BioGearManager.instance.CheckHaveUnLockBioGear() > 0,
        [BioGearSlotEmpty] = () => HasChips && Boxer is { EquippedBioInfoList.Count: 0, ID: var boxer } && BioGearManager.instance.CheckCanEquipBioGear(boxer),
        [SponsorSlotEmpty] = () => Holds(eType.SponsorSlotEmpty),
    };

    /// <summary>In their order: the first that is worth doing is marked.</summary>
    List<CoreTaskIndicatorItem> _items = [];

    /// <summary>What the gear screen shows: the way there needs no mark any more.</summary>
    eMenuMode _menuMode;

    /// <summary>The sponsor whom the player looks at would take him. His screen says so before it asks what comes next.</summary>
    [Runtime] public bool IsEquippable { get; set; }

    static BaseCharacterData? Boxer => AccountDataManager.UserData?.MainCharacterData;

    static bool HasEnergy => AccountDataManager.ConfigData?.CurrentStamina >= 1;

    static bool HasChips => AccountDataManager.UserData?.Level >= BioGearManager.BIOGEAR_SLOT_OPEN_LEVEL;

    /// <summary>What the coach advises after a defeat is worth doing before one.</summary>
    static bool Holds(eType trigger, params List<int> parameters) => OvercomingDefeatGuideTrigger.GetTriggerData(trigger, parameters).Check();

    public override void Init(Intent it) => _items = TutorialTable.Instance.coreTaskiIndicatorSetListData.ConvertAll(row => new CoreTaskIndicatorItem(row));

    public static bool IsWorthDoing(CoreTaskIndicatorItem task) => IsInRange(task) && Conditions[task.ConditionType]();

    /// <summary>Looks again what comes next. Whatever changes it calls this, or the lobby does when the player comes.</summary>
    public void CheckCoreTaskCondition()
    {
        foreach (var item in _items)
            item.isActivate = IsWorthDoing(item);
        OutGameTutorialManager.instance.PlayIndicator();
    }

    /// <summary>Marks the way to what was worth doing at the last look.</summary>
    public void RefreshIndicator()
    {
        OutGameTutorialManager.instance.AllDisableIndicator();
        foreach (var id in _items.Find(item => item.isActivate)?.IndicatorItem ?? [])
            OutGameTutorialManager.instance.SetCoreTaskIndicatorObject(id, true);
    }

    public void SetGearManagementMenu(eMenuMode menuMode)
    {
        _menuMode = menuMode;
        OutGameTutorialManager.instance.PlayIndicator();
    }

    public eMenuMode GetMenuMode() => _menuMode;

    /// <summary>The player is led to this now.</summary>
    public bool IsIndicated(CoreTaskIndicatorSetListData.eConditionType type) => _items.Find(item => item.isActivate)?.ConditionType == type;

    /// <summary>Without a place in the league everybody is in range.</summary>
    static bool IsInRange(CoreTaskIndicatorItem item) =>
        DivisionLeagueManager.instance.curRanking?.MyData is not { } mine || mine.SCORE >= item.MinStarPointRange && mine.SCORE <= item.MaxStarPointRange;
}
