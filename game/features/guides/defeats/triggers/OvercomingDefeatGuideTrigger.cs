using eType = Rules.Guides.DefeatOvercomeGuideTriggerData.eType;

namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>One condition of what the coach advises: something that the player has, or could do now. Each type has a class of its own.</summary>
public abstract class OvercomingDefeatGuideTrigger
{
    static readonly Dictionary<eType, Func<OvercomingDefeatGuideTrigger>> _classes = new()
    {
        [eType.StarpointRange] = () => new OvercomingDefeatGuideTrigger_StarpointRange(),
        [eType.PlayerLevelRange] = () => new OvercomingDefeatGuideTrigger_PlayerLevelRange(),
        [eType.TargetTutorialEnd] = () => new OvercomingDefeatGuideTrigger_TargetTutorialEnd(),
        [eType.TargetAchvCompleted] = () => new OvercomingDefeatGuideTrigger_TargetAchvCompleted(),
        [eType.StarRoadRewardReady] = () => new OvercomingDefeatGuideTrigger_StarRoadRewardReady(),
        [eType.GloveSlotEmpty] = () => new OvercomingDefeatGuideTrigger_GloveSlotEmpty(),
        [eType.ProtectSlotEmpty] = () => new OvercomingDefeatGuideTrigger_ProtectSlotEmpty(),
        [eType.SponsorSlotEmpty] = () => new OvercomingDefeatGuideTrigger_SponsorSlotEmpty(),
        [eType.SponsorUpPossible] = () => new OvercomingDefeatGuideTrigger_SponsorUpPossible(),
        [eType.OmegaSlotEmpty] = () => new OvercomingDefeatGuideTrigger_OmegaSlotEmpty(),
        [eType.PotentialOpenPossible] = () => new OvercomingDefeatGuideTrigger_PotentialOpenPossible(),
        [eType.PotentialUpPossible] = () => new OvercomingDefeatGuideTrigger_PotentialUpPossible(),
        [eType.ClanJoinNow] = () => new OvercomingDefeatGuideTrigger_ClanJoinNow(),
        [eType.ClanDailyBoxOpen] = () => new OvercomingDefeatGuideTrigger_ClanDailyBoxOpen(),
        [eType.ClanDonationBoxOpen] = () => new OvercomingDefeatGuideTrigger_ClanDonationBoxOpen(),
        [eType.GympointTrainingPossible] = () => new OvercomingDefeatGuideTrigger_GympointTrainingPossible(),
        [eType.GymGoodsSale] = () => new OvercomingDefeatGuideTrigger_GymGoodsSale(),
        [eType.SkillpointTrainingPossible] = () => new OvercomingDefeatGuideTrigger_SkillpointTrainingPossible(),
        [eType.GymCoachLevelUpPossible] = () => new OvercomingDefeatGuideTrigger_GymCoachLevelUpPossible(),
        [eType.SkillSlotEmpty] = () => new OvercomingDefeatGuideTrigger_SkillSlotEmpty(),
        [eType.CostumeCollectionUpPossible] = () => new OvercomingDefeatGuideTrigger_CostumeCollectionUpPossible(),
        [eType.TargetGloveLevelUpGuide] = () => new OvercomingDefeatGuideTrigger_TargetGloveLevelUpGuide(),
        [eType.TargetProtectLevelUpGuide] = () => new OvercomingDefeatGuideTrigger_TargetProtectLevelUpGuide(),
        [eType.TargetGloveRemodelingGuide] = () => new OvercomingDefeatGuideTrigger_TargetGloveRemodelingGuide(),
        [eType.TargetGearPotentialGuide] = () => new OvercomingDefeatGuideTrigger_TargetGearPotentialGuide(),
        [eType.GymScheduleSlotOpenGuide] = () => new OvercomingDefeatGuideTrigger_GymScheduleSlotOpenGuide(),
        [eType.SkillSlotOpenGuide] = () => new OvercomingDefeatGuideTrigger_SkillSlotOpenGuide(),
        [eType.SpecialCostumeGuide] = () => new OvercomingDefeatGuideTrigger_SpecialCostumeGuide(),
        [eType.SkillPointsLeft] = () => new OvercomingDefeatGuideTrigger_SkillPointsLeft(),
        [eType.SkillSlotForGold] = () => new OvercomingDefeatGuideTrigger_SkillSlotForGold(),
        [eType.GymGoodsForGold] = () => new OvercomingDefeatGuideTrigger_GymGoodsForGold(),
        [eType.StatLessonForGold] = () => new OvercomingDefeatGuideTrigger_StatLessonForGold(),
    };

    /// <summary>Numbers of the table.</summary>
    public List<int> Parameters { get; private set; } = [];

    protected int Parameter => Parameters.FirstOrDefault();

    protected static AccountCharacterData? Boxer => AccountDataManager.UserData?.MainCharacterData as AccountCharacterData;

    public static OvercomingDefeatGuideTrigger GetTriggerData(eType type, List<int> parameters)
    {
        var trigger = _classes[type]();
        trigger.Parameters = parameters;
        return trigger;
    }

    /// <summary>Whether it holds at this moment.</summary>
    public abstract bool Check();

    /// <summary>From the first number to the second.</summary>
    protected bool IsInRange(long value) => Parameters is [var least, var most, ..] && value >= least && value <= most;
}
