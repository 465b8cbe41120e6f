namespace Game.Features.Social;

/// <summary>Asks before somebody is reported as a cheater, and tells how many reports are left. Its opener sends the report.</summary>
public sealed class UICrackUserReportPopup : UIPopupActivity
{
    public UILabel title = null!, message = null!;

    /// <summary>Its text has a place for the number.</summary>
    public UILabelHelper? reportCount;

    public override void OnCreate(Intent it)
    {
        title.text = it.Get(TITLE);
        message.text = it.Get(CONTENTS);
        reportCount?.DoRefresh([AccountDataManager.ConfigData?.CrackerReportCount ?? 0]);
        SetOnOK(it);
        SetOnCancel(it);
    }
}
