using static Rules.Guides.GuideProcessGroupData;

namespace Game.Features.Guides.Processes;

/// <summary>
/// Leads some players by the hand: stories one after another, and at their end the way to where they should go. Each guide belongs to a group of
/// players, and begins when the server takes somebody into it. Greets whoever comes back after a long time.
/// </summary>
public sealed class GuideProcessManager : NormalSingleton<GuideProcessManager>
{
    List<GuideProcessViewModel> viewModelList = [];
    bool isGuideProcessDataReceived;

    static PublicTargetInfoNode? Return => PublicTargetManager.Instance.GetPublicTargetInfo(ePublicTargetInfoType.ComBackUser);

    public void Init(Intent it)
    {
        viewModelList = [.. GuideProcessTable.Items.Values.Select(row => new GuideProcessViewModel(row))];
        isGuideProcessDataReceived = false;
        OutGameEventBusManager.Instance.AddEventSubscribe<eOutGameEvent.UpdatePublicTarget>(OnUpdatePublicTarget);
        OutGameEventBusManager.Instance.AddEventSubscribe<eOutGameEvent.ChangeScene>(OnChangeScene);
    }

    public bool CheckShowComebackUserWelcomeRewardPopup() => Return is { Show_reward_popup: false } info && info.IsActivated();

    public void ShowComebackUserWelcomeRewardPopup()
    {
        if (Return is not { } info)
            return;

        info.Show_reward_popup = true;
        UIComebackUserWelcomeRewardPopup.Show();
    }

    /// <summary>Plays what the table has for a group of players, if it is time for it.</summary>
    public void ShowGuideProcess(PublicTargetInfoNode? info)
    {
        if (info == null || viewModelList.Find(guide => guide.CheckActivate(info)) is not { } next)
            return;

        PlayGuideProcess(next.Set_ProcessGroupID);
        GuideProcessService.RequestPublicTargetGuideProcessdDataUpdate([next.GuideProcessID], Take);
    }

    /// <summary>A way ends it.</summary>
    public void PlayGuideProcess(int processGroupID, int sequence = 0)
    {
        if (GuideProcessTable.Instance.GetSteps(processGroupID).ElementAtOrDefault(sequence) is not { } step)
            return;

        if (step.Set_PublicTargetID != -1 && !PublicTargetManager.Instance.IsTargeted(step.Set_PublicTargetID))
            PlayGuideProcess(processGroupID, sequence + 1);
        else if (step.ProcessType == eProcessType.Storytelling)
            UIStorytelling.Play(step.ProcessValue, () => PlayGuideProcess(processGroupID, sequence + 1));
        else
            DestinationTractionDataManager.instance.DoGuide(step.ProcessValue);
    }

    /// <summary>The server has taken the player into a group. Whoever came back is greeted first.</summary>
    void OnUpdatePublicTarget(eOutGameEvent.UpdatePublicTarget e)
    {
        if (e.IsSuccess)
            ShowGuideProcess(PublicTargetManager.Instance.InfoNodes.Find(info => info.Target_type == ePublicTargetInfoType.None));
    }

    /// <summary>In the lobby it learns once how the player was led before.</summary>
    void OnChangeScene(eOutGameEvent.ChangeScene e)
    {
        if (e.Scene != GameSceneType.Menu || isGuideProcessDataReceived)
            return;

        isGuideProcessDataReceived = true;
        GuideProcessService.RequestPublicTargetGuideProcessdData(Take);
    }

    void Take(List<PublicTargetGuideProcessData>? starts)
    {
        foreach (var start in starts ?? [])
            viewModelList.ForEach(guide => guide.Update(start));
    }
}
