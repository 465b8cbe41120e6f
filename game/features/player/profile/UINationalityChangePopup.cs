namespace Game.Features.Player.Profile;

/// <summary>Sells the player another country on the profile.</summary>
public sealed class UINationalityChangePopup : UIPopupActivity
{
    public static readonly IntentKey<Action> CALLBACK = new();

    Action? _callBack;

    public UILabel _price = null!;
    public UISprite _priceIcon = null!;
    public UICustomButton _changeBtn = null!;
    public UICountrySelect _countries = null!;

    /// <summary>What the shop calls another country.</summary>
    public int _countryChangeProductID;

    ShopData? product => ShopTable.Instance.Get(_countryChangeProductID);

    public override void OnCreate(Intent it)
    {
        _callBack = it.Get(CALLBACK);
        if (product is { } row)
        {
            _price.text = $"{row.priceAmount}";
            _priceIcon.SetSprite(TessalyExtension.GetPriceIconName(row.priceType));
        }
        _changeBtn.isEnabled = false;
        _countries.SetCountry(AccountDataManager.UserData?.Country ?? "");
        _countries.SetSelectDelegate(code => _changeBtn.isEnabled = code != AccountDataManager.UserData?.Country);
        _countries.Show();
    }

    public override void OnClose()
    {
    }

    public void OnChangeNationality()
    {
        if (product is not { } row)
            return;

        ResourceShortage.CheckHardCurrency(row.priceAmount, () =>
            CharacterService.RequestChangeUserProfile(row.productID, "CHANGE_COUNTRY", _countries.selectedCountry, result =>
            {
                if (!result.isSuccess)
                {
                    UIPopupShortcut.CreateServerRequestFailed(result);
                    return;
                }

                UIPopupManager.instance.ClosePopup();
                _callBack?.Invoke();
            }));
    }
}
