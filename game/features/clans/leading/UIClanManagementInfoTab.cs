namespace Game.Features.Clans.Leading;

/// <summary>What others see of the clan, and what it asks of them. Each change goes to the server at once.</summary>
public sealed class UIClanManagementInfoTab : UITabActivity
{
    const int HighestCondition = 99999;

    ClanInfo clanInfo = new();

    public UIResourceTexture _markTexture = null!;
    public UILabel _nameLabel = null!;
    public UILabelHelper _memberCountLabel = null!;
    public UIInput _inputNotice = null!;
    public StarPointInput _inputCondition = null!;
    public UIToggle _autoJoinToggle = null!;
    public UIKorvaneLanguageChangePopup _languagePopup = null!;
    public UICustomButton _deleteClanBtn = null!, _btnObjAosApply = null!;

    static ClanManager Clans => ClanManager.instance;

    public override void OnEnterPanel() => OnRefresh();

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

    public override void OnRefresh()
    {
        clanInfo = Clans.clanInfo ?? clanInfo;
        _markTexture.textureAssetPath = ClanManager.ClanMarkPath + clanInfo.SymbolMarkId;
        _nameLabel.text = clanInfo.Name;
        _memberCountLabel.DoRefresh([clanInfo.MemberCount, clanInfo.Places]);
        _inputNotice.value = clanInfo.Notice;
        _btnObjAosApply.isEnabled = false;
        _inputCondition.Show(clanInfo.JoinCondition, HighestCondition);
        _autoJoinToggle.value = clanInfo.AutoJoin;
        _languagePopup.Init(UIKorvaneLanguageChangePopup.Read(clanInfo.language));
        _deleteClanBtn.isEnabled = clanInfo.MemberCount == 1;
        _deleteClanBtn.SetDisableToastStringID("FeedbackToast_ClosuerImpossible");
    }

    public void OnChangeClanName() => UIPopupUtil.ShowPopup(UIClanNameChangePopup.NAME, new() { { UIPopupActivity.ON_OK, (OnClickAction)OnRefresh } });

    public void OnChangeMarkPopup() => UIClanMarkChangePopup.Show(clanInfo.SymbolMarkId, _ => OnRefresh());

    public void OnChangeClanNotice() => _btnObjAosApply.isEnabled = _inputNotice.value != clanInfo.Notice;

    public void OnClick_ApplyClanDescription()
    {
        if (!ClanText.IsPlain(_inputNotice.value))
            return;
        var text = ClanText.Clean(_inputNotice.value);
        _btnObjAosApply.isEnabled = false;
        Clans.UpdateClanNotice(text, _ => WhileShown(OnRefresh));
    }

    /// <summary>Also runs when the screen itself sets the switch; then nothing has changed.</summary>
    public void OnAutoJoinToggle()
    {
        if (_autoJoinToggle.value != clanInfo.AutoJoin)
            SendClanChangeOption();
    }

    /// <summary>A master who is alone closes his clan by leaving it.</summary>
    public void OnClanDelete() => UIPopupUtil.ShowCommonPopupByStringID("Popup_ClanClosuer_Title", "Popup_ClanClosuer_Desc", eCommonPopupType.YES_NO, () => Clans.LeaveClanMember(result =>
    {
        if (result.isSuccess)
            GameManager.Goto(GameSceneType.Menu);
    }), textYesID: "Popup_ClanClosuer_Button_ClanClosuer", textNoID: "Common_Button_Cancel");

    protected override void Created()
    {
        _languagePopup.action = SendClanChangeOption;
        _inputCondition.Changed += SendClanChangeOption;
    }

    /// <summary>Whatever the server says, the screen then shows what holds.</summary>
    void SendClanChangeOption() => Clans.ChangeClanOption(_autoJoinToggle.value, _inputCondition.Value, $"{_languagePopup.SelectedLanguage}", () => WhileShown(OnRefresh));

    void WhileShown(Action action)
    {
        if (!isGone && sceneObject.isShown)
            action();
    }
}
