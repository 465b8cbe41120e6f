using static Rules.Guides.ConditionDataInfo.eConditionType;

namespace Game.Features.Missions.Targets;

/// <summary>
/// Groups of players whom the game leads, such as newcomers. At certain moments the first target is looked for to which the player belongs; the
/// server then gives it to him.
/// </summary>
public sealed class PublicTargetManager : NormalSingleton<PublicTargetManager>
{
    public static readonly IntentKey<List<PublicTargetInfo>> PUBLIC_TARGET_INFO_LIST = new();

    /// <summary>The kind of target for players who come back.</summary>
    const int ComBackUser = 1;

    /// <summary>Targets to which the player belonged at the last look.</summary>
    readonly HashSet<int> _targeted = [];

    public List<PublicTargetInfo> targets { get; private set; } = [];

    public bool IsTargeted(int publicTargetID) => _targeted.Contains(publicTargetID);

    public void Init(Intent it)
    {
        _targeted.Clear();
        targets = it.Get(PUBLIC_TARGET_INFO_LIST) ?? [];
        OutGameEventBusManager.Instance.AddEventSubscribe(eOutGameEvent.ChangeScene, OnChangeScene);
        OutGameEventBusManager.Instance.AddEventSubscribe(eOutGameEvent.Click_Button, OnClickButton);
    }

    public bool CheckCondition(int conditionID) => Holds(conditionID, []);

    /// <param name="asked">Conditions that ask for others may come round in a circle; that never holds.</param>
    bool Holds(int conditionID, HashSet<int> asked)
    {
        if (PublicTargetTable.Instance.ConditionData.GetValueOrDefault(conditionID) is not { } row || !asked.Add(conditionID))
            return false;

        var values = row.ConditionTypeValueList;
        return row.ConditionType switch
        {
            StarpointRange => DivisionLeagueManager.instance.curRanking?.MyData is { } mine && IsBetween(mine.SCORE, values),
            PlayerLevelRange => AccountDataManager.UserData is { } player && IsBetween(player.Level, values),
            AND_TargetAchvCompleted => values.TrueForAll(AchievementManager.instance.IsFinished),
            AND_ConditionID => values.TrueForAll(id => Holds(id, asked)),
            ConditionDataInfo.eConditionType.ComebackUser => targets.Exists(target => target.target_type == ComBackUser && CommonUtil.IsInTime(target.submit_datetime, target.expired_datetime)),
            AlarmSequenceAchvMatch => AchievementManager.instance.GetAlarmWorking() is { } next && values.Contains(next.id),
            _ => false,
        };
    }

    static bool IsBetween(long value, List<int> range) => range.Count >= 2 && value >= range[0] && value <= range[1];

    void OnChangeScene(object[] prms) =>
        Look(CheckTimingDataInfo.eCheckTimingType.ENTER_MODE, timing => timing.CheckTimingTypeParamText.Length == 0 || timing.CheckTimingTypeParamText == $"{prms[0]}");

    void OnClickButton(object[] prms)
    {
        switch (prms[0])
        {
            case eOutGameEventButtonType.League:
                Look(CheckTimingDataInfo.eCheckTimingType.BUTTON_LEAGUE, _ => true);
                break;
            case eOutGameEventButtonType.Decision_Menu:
                Look(CheckTimingDataInfo.eCheckTimingType.BUTTON_DECISIONMENU, timing => timing.CheckTimingTypeParamValue == -1 || timing.CheckTimingTypeParamValue.Equals(prms[1]));
                break;
        }
    }

    /// <summary>Asks for the first target of this moment to which the player belongs. What he has once is not asked for again.</summary>
    void Look(CheckTimingDataInfo.eCheckTimingType moment, Predicate<CheckTimingDataInfo> fits)
    {
        foreach (var target in PublicTargetTable.Items.Values.Where(row => row.Set_OR_CheckTimingDataIDList.Select(PublicTargetTable.Instance.CheckTimingData.GetValueOrDefault)
            .Any(timing => timing?.CheckTimingType == moment && fits(timing))))
        {
            if (!target.Set_OR_ConditionIDList.Exists(CheckCondition))
            {
                _targeted.Remove(target.PublicTargetID);
                continue;
            }

            _targeted.Add(target.PublicTargetID);
            if (targets.Exists(known => known.target_id == target.PublicTargetID))
                continue;

            TargetMissionService.RequestPublicTargetInfoUpdate(target.PublicTargetID, (given, missions) =>
            {
                targets = given ?? targets;
                TargetMissionManager.instance.UpdateMissionState(missions);
                OutGameEventBusManager.Instance.FireEvent(eOutGameEvent.UpdatePublicTarget, true, targets);
            });
            return;
        }
    }
}
