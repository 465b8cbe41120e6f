using static Rules.Guides.GuideProcessGroupData;

namespace Game.Features.Guides;

/// <summary>Leads players by the hand: stories one after another, and at their end the way to where they should go. Greets whoever comes back after a long time.</summary>
public sealed class GuideProcessManager : NormalSingleton<GuideProcessManager>
{
    static PublicTargetInfoNode? Return => PublicTargetManager.Instance.GetPublicTargetInfo(ePublicTargetInfoType.ComBackUser);

    public bool CheckShowComebackUserWelcomeRewardPopup() => Return is { Show_reward_popup: false } info && info.IsActivated();

    public void ShowComebackUserWelcomeRewardPopup()
    {
        if (Return is not { } info)
            return;

        info.Show_reward_popup = true;
        UIComebackUserWelcomeRewardPopup.Show();
    }

    /// <summary>Plays what the table has for a target.</summary>
    public void ShowGuideProcess(int publicTargetID)
    {
        if (GuideProcessTable.Items.Values.FirstOrDefault(row => row.Set_PublicTargetID == publicTargetID) is { } guide)
            PlayGuideProcess(guide.Set_ProcessGroupID);
    }

    /// <summary>A way ends it.</summary>
    public void PlayGuideProcess(int processGroupID, int sequence = 0)
    {
        if (GuideProcessTable.Instance.GetSteps(processGroupID).ElementAtOrDefault(sequence) is not { } step)
            return;

        if (step.ProcessType == eProcessType.Storytelling)
            UIStorytelling.Play(step.ProcessValue, () => PlayGuideProcess(processGroupID, sequence + 1));
        else
            DestinationTractionDataManager.instance.DoGuide(step.ProcessValue);
    }
}
