namespace Game.Features.Player.Profile;

/// <summary>Sells the player another country on the profile. The countries unfold below the chosen one.</summary>
public sealed class UINationalityChangePopup : UIPopupActivity
{
    public static readonly IntentKey<Action> CALLBACK = new();

    Action? _callBack;

    public UILabel _desc = null!;
    public UIPriceItem _price = null!;
    public UICustomButton _changeBtn = null!;

    /// <summary>The chosen country.</summary>
    public CountryListItem _selectedNation = null!;

    public UICountrySelect _flagListObjects = null!;

    /// <summary>Folds the list when the player presses beside it.</summary>
    public SceneObject _boxCollider = null!;

    /// <summary>What the shop calls another country.</summary>
    public int _countryChangeProductID;

    ShopData? product => ShopTable.Instance.Get(_countryChangeProductID);

    static string OwnCountry => AccountDataManager.UserData?.Country ?? "";

    bool isShowCountyList
    {
        get => _flagListObjects.sceneObject.active;
        set
        {
            _boxCollider.active = value;
            if (value)
                _flagListObjects.Show();
            else
                _flagListObjects.Hide();
        }
    }

    public override void OnCreate(Intent it)
    {
        _callBack = it.Get(CALLBACK);
        if (product is { } row)
            _price.SetPrice(row);
        _desc.SetTextWithId("Popup_CountryChange_Desc");
        _selectedNation.SetClick(_ => OnSelectedCountryButton());
        _flagListObjects.SetSelectDelegate(OnSelectCountry);
        OnSelectCountry(OwnCountry);
    }

    public void OnSelectedCountryButton() => isShowCountyList = !isShowCountyList;

    public void DisableFlagList() => isShowCountyList = false;

    public override void OnCancel()
    {
        if (isShowCountyList)
            DisableFlagList();
        else
            base.OnCancel();
    }

    public void OnChangeNationality()
    {
        if (product is not { } row)
            return;

        ResourceShortage.CheckHardCurrency(row.priceAmount, () =>
            CharacterService.RequestChangeUserProfile(row.productID, "CHANGE_COUNTRY", _flagListObjects.selectedCountry, result =>
            {
                if (!result.isSuccess)
                {
                    UIPopupShortcut.CreateServerRequestFailed(result);
                    return;
                }

                UIPopupManager.instance.ClosePopup(this);
                _callBack?.Invoke();
            }));
    }

    void OnSelectCountry(string code)
    {
        _flagListObjects.SetCountry(code);
        _selectedNation.Set(code);
        _changeBtn.isEnabled = code != OwnCountry;
        DisableFlagList();
    }
}
