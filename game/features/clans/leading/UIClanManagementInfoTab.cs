namespace Game.Features.Clans.Leading;

/// <summary>What others see of the clan, and what it asks of them. Each change goes to the server at once.</summary>
public sealed class UIClanManagementInfoTab : UITabActivity
{
    const int _maxInputValue = 99999;

    const string ClanClosuer_Title = "Popup_ClanClosuer_Title", ClanClosuer_Desc = "Popup_ClanClosuer_Desc", ClanClosuer_Button_ClanClosuer = "Popup_ClanClosuer_Button_ClanClosuer",
        ClosuerImpossible = "FeedbackToast_ClosuerImpossible";

    ClanInfo clanInfo = new();

    /// <summary>The screen itself sets the switches, one after the other.</summary>
    bool _isFilling;

    /// <summary>The notice as the screen filled it in. Whatever differs from it the player is still writing.</summary>
    string? _filledNotice;

    public UIResourceTexture _markTexture = null!;
    public UILabel _nameLabel = null!;
    public UILabelHelper _memberCountLabel = null!;
    public UIInput _inputNotice = null!;
    public StarPointInput _inputCondition = null!;

    /// <summary>Whoever asks is in at once; strangers find the clan among those proposed to them.</summary>
    public UIToggle _autoJoinToggle = null!, _showToggle = null!;
    public UIKorvaneLanguageChangePopup _languagePopup = null!;
    public UICustomButton _deleteClanBtn = null!, _btnObjAosApply = null!;

    static ClanManager Clans => ClanManager.instance;

    /// <summary>A notice that the player has begun to write; none when there is none. It waits for him while he looks elsewhere.</summary>
    [Runtime]
    public string? Draft
    {
        get => _filledNotice != null && _inputNotice.value != _filledNotice ? _inputNotice.value : null;
        set
        {
            if (value != null)
                (_filledNotice, _inputNotice.value) = (Clans.clanInfo?.Notice ?? "", value);
        }
    }

    public override void OnEnterPanel()
    {
        FilterExtension.Prepare();
        OnRefresh();
    }

    public override void OnClose() => _filledNotice = null;

    public override void OnRefresh()
    {
        clanInfo = Clans.clanInfo ?? clanInfo;
        _markTexture.textureAssetPath = ClanManager.ClanMarkPath + clanInfo.SymbolMarkId;
        _nameLabel.text = clanInfo.Name;
        _memberCountLabel.DoRefresh([clanInfo.MemberCount, clanInfo.Places]);
        RefreshNoticeText();
        RefreshConditionText();
        _isFilling = true;
        (_autoJoinToggle.value, _showToggle.value) = (clanInfo.AutoJoin, clanInfo.ShowClanRecommend);
        _isFilling = false;
        _languagePopup.Init(UIKorvaneLanguageChangePopup.Read(clanInfo.language));
        _deleteClanBtn.isEnabled = clanInfo.MemberCount == 1;
        _deleteClanBtn.SetDisableToastStringID(ClosuerImpossible);
    }

    public void OnChangeClanName() => UIPopupUtil.ShowPopup(UIClanNameChangePopup.NAME, new() { { UIPopupActivity.ON_OK, (OnClickAction)OnRefresh } });

    public void OnChangeMarkPopup() => UIClanMarkChangePopup.Show(clanInfo.SymbolMarkId, _ => OnSuccessChangeMark());

    public void OnChangeClanNotice() => _btnObjAosApply.isEnabled = _inputNotice.value != clanInfo.Notice;

    public void OnClick_ApplyClanDescription()
    {
        if (!ClanText.IsPlain(_inputNotice.value) || !ClanText.IsShort(_inputNotice.value))
            return;
        _btnObjAosApply.isEnabled = false;
        Clans.UpdateClanNotice(ClanText.Clean(_inputNotice.value), isDone =>
        {
            if (isDone)
                _filledNotice = null;
            WhileShown(OnRefresh);
        });
    }

    public void OnAutoJoinToggle()
    {
        if (!_isFilling)
            SendClanChangeOption();
    }

    /// <summary>A master who is alone closes his clan by leaving it.</summary>
    public void OnClanDelete() => UIPopupUtil.AskBeforeLossByStringID(ClanClosuer_Title, ClanClosuer_Desc, ClanClosuer_Button_ClanClosuer, static () => Clans.LeaveClanMember(static result =>
    {
        if (result.isSuccess)
            GameManager.Goto(GameSceneType.Menu);
    }));

    protected override void Created()
    {
        _languagePopup.action = OnChangeLanguage;
        _inputCondition.Changed += OnConditionSubmit;
    }

    void OnSuccessChangeMark() => WhileShown(OnRefresh);

    void OnChangeLanguage() => SendClanChangeOption();

    void OnConditionSubmit() => SendClanChangeOption();

    void RefreshNoticeText()
    {
        var isWriting = _filledNotice != null && _inputNotice.value != _filledNotice;
        if (!isWriting)
        {
            _inputNotice.value = clanInfo.Notice;
            _filledNotice = _inputNotice.value;
        }
        _btnObjAosApply.isEnabled = isWriting && _inputNotice.value != clanInfo.Notice;
    }

    void RefreshConditionText() => _inputCondition.Show(clanInfo.JoinCondition, _maxInputValue);

    /// <summary>Whatever the server says, the screen then shows what holds.</summary>
    void SendClanChangeOption() => Clans.ChangeClanOption(_autoJoinToggle.value, _showToggle.value, clanInfo.ShowClanSearch, _inputCondition.Value, $"{_languagePopup.SelectedLanguage}",
        (_, _) => WhileShown(OnRefresh));

    void WhileShown(Action action)
    {
        if (!isGone && sceneObject.isShown)
            action();
    }
}
