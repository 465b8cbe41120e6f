namespace Game.Features.Guides;

/// <summary>Leads players who come back after a long time.</summary>
public sealed class GuideProcessManager : NormalSingleton<GuideProcessManager>
{
    public bool CheckShowComebackUserWelcomeRewardPopup() => false;

    public void ShowComebackUserWelcomeRewardPopup() => UIPopupUtil.ShowPopup("ComebackUserWelcomeRewardPopup");

    public void Init(Intent it)
    {
    }
}
