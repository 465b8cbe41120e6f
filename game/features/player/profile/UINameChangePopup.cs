namespace Game.Features.Player.Profile;

/// <summary>Sells the player a new name. Who changes it after the check has to check again.</summary>
public sealed class UINameChangePopup : UIPopupActivity
{
    public static readonly IntentKey<Action> CALLBACK = new();

    string _changeName = "";
    Action? _callBack;

    public UILabel _desc = null!, _desc_size = null!;
    public UIPriceItem _price = null!;
    public UICustomButton _submitBtn = null!;
    public UIInput _input = null!;

    /// <summary>What the shop calls a new name.</summary>
    public int _nameChangeProductID;

    ShopData? product => ShopTable.Instance.Get(_nameChangeProductID);

    public override void OnCreate(Intent it)
    {
        _callBack = it.Get(CALLBACK);
        if (product is { } row)
            _price.SetPrice(row);
        _desc.SetTextWithId("Popup_NameChange_Des_Defulat");
        _desc_size.SetTextWithId("Popup_NameChange_Des_NickNameSize");
        _input.value = AccountDataManager.UserData?.Name ?? "";
        _submitBtn.isEnabled = false;
    }

    public void OnCheckName()
    {
        _changeName = _input.value;
        if (_changeName.Length == 0)
        {
            AskAgain("Popup_NameChange_Des_NameLess");
            return;
        }

        CharacterService.RequestCheckDuplicatedName(_changeName, result =>
        {
            if (isGone || _input.value != _changeName)
                return;
            if (!result.isSuccess)
            {
                TellRefusal(result);
                return;
            }

            _desc.SetTextWithId("Scene_CharacterCreate_CharacterNickName_Notice_available");
            _submitBtn.isEnabled = true;
        });
    }

    /// <summary>What was said of the last name is not true of this one.</summary>
    public void OnInputChange() => AskAgain("Popup_NameChange_Des_Defulat");

    public void OnSubmitName()
    {
        if (product is not { } row)
            return;

        ResourceShortage.CheckHardCurrency(row.priceAmount, () => CharacterService.RequestChangeUserProfile(row.productID, "CHANGE_NAME", _changeName, result =>
        {
            if (!result.isSuccess)
            {
                if (!isGone)
                    TellRefusal(result);
                return;
            }

            UIPopupManager.instance.ClosePopup(this);
            GameService.InvalidateLastLoginUserName();
            _callBack?.Invoke();
        }));
    }

    /// <summary>A new name costs something, so not every refusal speaks of the name.</summary>
    void TellRefusal(QuorinsResult result)
    {
        if (CharacterService.FaultOfName(result) is { } fault)
            AskAgain(fault);
        else
            UIPopupShortcut.CreateServerRequestFailed(result);
    }

    void AskAgain(string reason)
    {
        _submitBtn.isEnabled = false;
        _desc.SetTextWithId(reason);
    }
}
