namespace Game.Features.Guides.Processes;

/// <summary>Greets whoever was away for long.</summary>
public sealed class UIComebackUserWelcomeRewardPopup : UIPopupActivity
{
    public const string PREFAB_NAME = "ComebackUserWelcomeRewardPopup";

    /// <summary>Its text has a place for the player's name.</summary>
    public UILabelHelper desc = null!;

    public static void Show()
    {
        if (!UIPopupManager.instance.GetInstancePopupNames().Contains(PREFAB_NAME))
            UIPopupUtil.ShowPopup(PREFAB_NAME);
    }

    public override void OnCreate(Intent it) => desc.DoRefresh([AccountDataManager.UserData?.Name ?? ""]);

    /// <summary>The coach takes over.</summary>
    public override void OnClose()
    {
        if (PublicTargetManager.Instance.GetPublicTargetInfo(ePublicTargetInfoType.ComBackUser) is { } info)
            GuideProcessManager.Instance.ShowGuideProcess([info]);
    }
}
