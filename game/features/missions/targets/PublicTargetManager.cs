using static Rules.Guides.ConditionDataInfo.eConditionType;

namespace Game.Features.Missions.Targets;

/// <summary>Kinds of targets that more than their missions ask for.</summary>
public enum ePublicTargetInfoType { None = -1, ComBackUser = 1 }

/// <summary>
/// Groups of players whom the game leads, such as newcomers. At certain moments the first target is looked for to which the player belongs; the
/// server then gives it to him.
/// </summary>
public sealed class PublicTargetManager : NormalSingleton<PublicTargetManager>
{
    public static readonly IntentKey<List<PublicTargetInfo>> PUBLIC_TARGET_INFO_LIST = new();

    /// <summary>Targets to which the player belonged at the last look.</summary>
    readonly HashSet<int> _targeted = [];

    List<PublicTargetInfo> _infos = [];

    /// <summary>The server has given the player some that still run.</summary>
    public bool HasTargets => _infos.Exists(IsActivated);

    public void Init(Intent it)
    {
        _targeted.Clear();
        _infos = it.Get(PUBLIC_TARGET_INFO_LIST) ?? [];
        OutGameEventBusManager.Instance.AddEventSubscribe(eOutGameEvent.ChangeScene, OnChangeScene);
        OutGameEventBusManager.Instance.AddEventSubscribe(eOutGameEvent.Click_Button, OnClickButton);
    }

    public bool CheckCondition(int conditionID) => Holds(conditionID, []);

    public bool IsTargeted(int publicTargetID) => _targeted.Contains(publicTargetID);

    public PublicTargetInfo? GetPublicTargetInfo(ePublicTargetInfoType type) => _infos.Find(info => info.target_type == (int)type);

    /// <summary>A target of that kind runs.</summary>
    public bool CheckPublicTargetInfo(ePublicTargetInfoType type) => GetPublicTargetInfo(type) is { } info && IsActivated(info);

    public void SendPublicTargetInfoUpdate(int publicTargetID) => PublicTargetService.RequestPublicTargetInfoUpdate(publicTargetID, (isSuccess, given, missions) =>
    {
        if (!isSuccess)
        {
            TellNobodyFits();
            return;
        }

        _infos = given is { Count: > 0 } ? given : _infos;
        TargetMissionManager.Instance.UpdateMissionState(missions);
        OutGameEventBusManager.Instance.FireEvent(eOutGameEvent.UpdatePublicTarget, true, _infos);
        AlarmSequenceManager.instance.RefreshUI(false);
    });

    static bool IsActivated(PublicTargetInfo info) => CommonUtil.IsInTime(info.submit_datetime, info.expired_datetime);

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
            AND_TargetTutorialEnd => values.TrueForAll(OutGameTutorialManager.instance.IsOutGameCompleteTutorial),
            AND_TargetAchvCompleted => values.TrueForAll(AchievementManager.instance.IsFinished),
            AND_ConditionID => values.TrueForAll(id => Holds(id, asked)),
            ConditionDataInfo.eConditionType.ComebackUser => CheckPublicTargetInfo(ePublicTargetInfoType.ComBackUser),
            DecisionMenuUsed => UIPopupManager.instance.CurPopup is UIDecisionMakingPopup popup && values.Exists(popup.IsClickedMenuID),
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
            if (_infos.Exists(known => known.target_id == target.PublicTargetID))
                continue;

            SendPublicTargetInfoUpdate(target.PublicTargetID);
            return;
        }
        TellNobodyFits();
    }

    /// <summary>Guides that wait for a target can go on.</summary>
    static void TellNobodyFits() => OutGameEventBusManager.Instance.FireEvent(eOutGameEvent.UpdatePublicTarget, false, null!);
}

/// <summary>Requests about targets.</summary>
public sealed class PublicTargetService : ServiceBase
{
    /// <summary>Tells that the player belongs to a group. The server checks it and gives him the target with its missions.</summary>
    public static void RequestPublicTargetInfoUpdate(int publicTargetID, Action<bool, List<PublicTargetInfo>?, List<PublicTargetMissionData>?> onResult) =>
        Ask(ZRServiceAddress.PublicTarget.url_requestPublicTargetInfoUpdate, Body(("TARGET_ID", publicTargetID)), (result, answer) => onResult(
            result.isSuccess, answer.ToObject<List<PublicTargetInfo>>("PUBLIC_TARGET_INFO_LIST"), answer.ToObject<List<PublicTargetMissionData>>("PUBLIC_TARGET_MISSION_LIST")), quiet: true);
}
