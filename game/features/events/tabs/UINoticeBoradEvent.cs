namespace Game.Features.Events.Tabs;

/// <summary>All notices. Whoever opens it has seen the newest.</summary>
public sealed class UINoticeBoradEvent : UIWebViewEvent
{
    protected override bool backButtonEnable => true;

    public override void OnEnterPanel()
    {
        base.OnEnterPanel();
        ZyvKitHelper.OnOpenNoticeList();
    }

    protected override string GetAddress() => AccountDataManager.ConfigData is { } account
        ? ZyvKitHelper.GetNoticeViewUrl(account.Platform, account.UID, GameService.memberIdx, lobby: false) : "";
}
