namespace Game.Features.Lobby.Options;

/// <summary>The number of the player's account, and pages to read.</summary>
public sealed class UIKorvaneSupportTab : UITabActivity
{
    public UILabelHelper accountIdText = null!;
    public UILabel version = null!;

    static string loginUID => AccountDataManager.ConfigData?.UID is { Length: > 0 } uid ? uid : $"{GameService.memberIdx}";

    public override void OnEnterPanel()
    {
        accountIdText.DoRefresh([loginUID]);
        version.text = BuildVersion.GetVersionString();
    }

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

    public void OnCopy()
    {
        Device.clipboard = loginUID;
        Toast.Create(StringTable.Instance.GetItem("ToastPopup_CopyAccountID_Desc"), Toast.eBgColorType.Blue).Show();
    }

    public void OnCoupon() => UIPopupUtil.ShowPopup("CouponPopup");

    /// <summary>The first bout with its lessons once more.</summary>
    public void OnLesson()
    {
        UIPopupUtil.ClosePopupAll();
        DestinationTractionDataManager.instance.DoGuide((int)ConstantTable.Instance[ConstantsType.NoCharacterCreateTutorialIntroDestinationID]);
    }

    public void OnTerms() => ShowPage("OptionPopup_TermsURL");

    public void OnPrivatePolicy() => ShowPage("OptionPopup_PrivacyURL");

    static void ShowPage(string urlId) => UIPopupUtil.ShowWebviewPopup(Configuration.Instance.AddressOf(StringTable.Instance.GetItem(urlId)));
}
