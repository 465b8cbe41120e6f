using static Rules.Guides.ConditionDataInfo.eConditionType;

namespace Game.Features.Missions.Targets;

/// <summary>Something that is true of a player, or not.</summary>
public sealed class PublicTargetConditionData(ConditionDataInfo row)
{
    /// <summary>Conditions that ask for others may come round in a circle; that never holds.</summary>
    bool _isAsked;

    List<int> ConditionTypeValueList => row.ConditionTypeValueList;

    public bool CheckCondition()
    {
        if (_isAsked)
            return false;

        _isAsked = true;
        try
        {
            return Holds();
        }
        finally
        {
            _isAsked = false;
        }
    }

    bool Holds() => row.ConditionType switch
    {
        StarpointRange => DivisionLeagueManager.instance.curRanking?.MyData is { } mine && IsInRange(mine.SCORE),
        PlayerLevelRange => AccountDataManager.UserData is { } player && IsInRange(player.Level),
        AND_TargetTutorialEnd => ConditionTypeValueList.TrueForAll(OutGameTutorialManager.instance.IsOutGameCompleteTutorial),
        AND_TargetAchvCompleted => ConditionTypeValueList.TrueForAll(AchievementManager.instance.IsFinished),
        AND_ConditionID => ConditionTypeValueList.TrueForAll(PublicTargetManager.Instance.CheckCondition),
        ConditionDataInfo.eConditionType.ComebackUser => PublicTargetManager.Instance.CheckPublicTargetInfo(ePublicTargetInfoType.ComBackUser),
        DecisionMenuUsed => UIPopupManager.instance.CurPopup is UIDecisionMakingPopup popup && ConditionTypeValueList.Exists(popup.IsClickedMenuID),
        AlarmSequenceAchvMatch => AchievementManager.instance.GetAlarmWorking() is { } next && ConditionTypeValueList.Contains(next.id),
        _ => false,
    };

    bool IsInRange(long value) => ConditionTypeValueList is [var least, var most, ..] && value >= least && value <= most;
}
