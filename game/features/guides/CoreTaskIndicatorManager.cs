using Settings = Game.Core.Options;
using static Rules.Guides.CoreTaskIndicatorSetListData.eConditionType;

namespace Game.Features.Guides;

/// <summary>Knows what is most worth doing next, and has the lobby mark the one way that leads there.</summary>
public sealed class CoreTaskIndicatorManager : MonoSingleton<CoreTaskIndicatorManager>
{
    /// <summary>Gym points with which it pays to go.</summary>
    const int NOW_GYM_POINT = 30;

    static readonly Dictionary<CoreTaskIndicatorSetListData.eConditionType, Func<bool>> Conditions = new()
    {
        [GloveSlotEmpty] = () => HasGearForEmpty(GearSlotType.GLOVE_SLOT1, GearSlotType.GLOVE_SLOT2, GearSlotType.GLOVE_SLOT3),
        [ProtectSlotEmpty] = () => HasGearForEmpty(GearSlotType.ARMOR_SLOT1, GearSlotType.ARMOR_SLOT2),
        [SkillTrainingPossible] = () =>
            ContentsUnlock.IsUnlock("Skill") && NotificationManager.Training.IsExist() && TrainingManager.instance.GetTrainingItem() is { } lesson
                && AccountDataManager.WealthData?.money >= lesson.UseGold,
        [VictoryPointDrive] = () => TimeBoxService.TimeBoxData is not { winningbox_point: >= UIWinningReward.REWARD_POINT_MAX } && HasEnergy,
        [VictoryPackageDrive] = () => TimeBoxService.TimeBoxData is { winningbox_point: >= UIWinningReward.REWARD_POINT_MAX },
        [GymTrainingDrive] = () => ContentsUnlock.IsUnlock("HealthClub") && AccountDataManager.WealthData is { GymPoint: >= NOW_GYM_POINT },
        [StarpointRoadMapDrive] = () => ContentsUnlock.IsUnlock("League") && StarPointRoadManager.instance.CheckRemainedReward(),
        [BioGearSlotEmpty] = () => Boxer is { } boxer && BioGearManager.CheckBioGearSlotOpen() && BioGearManager.instance.GetEquippedBioGearData(boxer.ID) == null
            && BioGearManager.instance.CheckCanEquipBioGear(boxer.ID),
        [SponsorSlotEmpty] = () => Boxer is { PresetData.equip_vipid: 0 } && AccountDataManager.UserData is { } player && VipTable.Items.Keys.Any(sponsor => player.PlayerVip.GetLevel(sponsor) > 0),
    };

    readonly Dictionary<int, UIIndicatorBtn> _marks = [];

    static BaseCharacterData? Boxer => AccountDataManager.UserData?.MainCharacterData;

    static bool HasEnergy => AccountDataManager.ConfigData?.CurrentStamina >= 1;

    public void AddIndicatorBtn(int key, UIIndicatorBtn btn) => _marks[key] = btn;

    /// <summary>Looks again what comes next. Whatever changes it calls this, or the lobby does when the player comes.</summary>
    public void CheckCoreTaskCondition()
    {
        var next = TutorialTable.Instance.CoreTasks.Find(task => IsInRange(task) && Conditions.GetValueOrDefault(task.ConditionType)?.Invoke() == true);
        foreach (var (key, mark) in _marks)
            if (!mark.isGone)
                mark.SetActive(next?.IndicatorItemList.Contains(key) == true);
    }

    public override void OnReset() => _marks.Clear();

    /// <summary>Without a place in the league everybody is in range.</summary>
    static bool IsInRange(CoreTaskIndicatorSetListData task) => DivisionLeagueManager.instance.curRanking?.MyData is not { } mine
        || mine.SCORE >= (task.StarpointRangeList.Count > 1 ? task.StarpointRangeList[0] : 0) && mine.SCORE <= task.StarpointRangeList.LastOrDefault(int.MaxValue);

    /// <summary>A place of the boxer is empty, and something for it lies in the bag.</summary>
    static bool HasGearForEmpty(params ReadOnlySpan<GearSlotType> places)
    {
        if (Boxer is not { } boxer)
            return false;

        var best = GearAdvice.Best(boxer);
        foreach (var place in places)
            if (best.ContainsKey(place) && boxer.GetEquippedGearItem(place) == null)
                return true;
        return false;
    }
}

/// <summary>The mark on a way: seen while it is the next step.</summary>
public sealed class UIIndicatorBtn : SceneComponent
{
    public int _indicatorIndex;
    public SceneObject _obj = null!;

    /// <summary>The player may have switched marks off.</summary>
    public void SetActive(bool active) => _obj.active = active && Settings.SystemIndicator;

    protected override void Created()
    {
        SetActive(false);
        CoreTaskIndicatorManager.instance.AddIndicatorBtn(_indicatorIndex, this);
    }
}
