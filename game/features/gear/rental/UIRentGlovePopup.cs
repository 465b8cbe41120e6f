namespace Game.Features.Gear.Rental;

/// <summary>Which friend lends his gloves for the next match?</summary>
public sealed class UIRentGlovePopup : UIPopupActivity
{
    public const string NAME = "RentGlovePopup";

    /// <summary>Runs when the boxer wears them.</summary>
    public static readonly IntentKey<Action> BORROWED = new();

    List<RentalGloveData> _offers = [];
    RentalGloveData? _chosen;
    Action? _onBorrowed;

    public UIRecyclingScrollView scrollView = null!;
    public UICustomButton borrow = null!;

    /// <summary>In place of the list.</summary>
    public UILabel nobody = null!;

    public override void OnCreate(Intent it)
    {
        _onBorrowed = it.Get(BORROWED);
        LookWhoLends();
    }

    void LookWhoLends()
    {
        nobody.text = "";
        borrow.isEnabled = false;
        GloveRentalService.RequestRentableGloveList((offers, next) =>
        {
            if (isGone)
                return;

            var wait = next - Constants.UTCNow;
            _offers = wait > TimeSpan.Zero ? [] : offers;
            if (wait > TimeSpan.Zero)
                nobody.SetTextWithId("Popup_RentGlove_Wait", wait.InTwoUnits());
            else if (offers.Count == 0)
                nobody.SetTextWithId("Popup_RentGlove_Nobody");
            scrollView.Initialization(_offers.Count, (item, index) => item.GetComponent<UIRentableGearItem>()?.SetInfo(this, _offers[index]));
        });
    }

    public override void OnClose() => UIGearTooltip.Hide();

    /// <summary>A row was touched.</summary>
    public void OnToggleActive(UIRentableGearItem row)
    {
        _chosen = row.cachedRentalGloveData;
        borrow.isEnabled = true;
        scrollView.RefreshAll();
    }

    public void OnGlovePress(UIRentableGearItem row)
    {
        if (row.cachedRentalGloveData?.Glove is { } glove)
            UIGearTooltip.Show(row.transform.position, glove, AccountDataManager.UserData?.MainCharacterData?.ID ?? 0);
    }

    public static void OnGloveRelease() => UIGearTooltip.Hide();

    public bool IsChosen(RentalGloveData data) => _chosen == data;

    public void OnClickBorrow()
    {
        if (_chosen is { } offer)
            GloveRentalService.RequestGloveRental(offer.memberIdx, isBorrowed =>
            {
                // Another friend was quicker, say.
                if (!isBorrowed)
                {
                    LookWhoLends();
                    return;
                }
                OnCancel();
                "FeedbackToast_GloveRental".ShowToast(offer.userName);
                _onBorrowed?.Invoke();
            });
    }
}

/// <summary>A friend and the gloves that he would lend.</summary>
public sealed class UIRentableGearItem : SceneComponent
{
    UIRentGlovePopup? targetPanel;

    public UIProfileIcon socialTexture = null!;
    public UILabel nameLabel = null!, gloveLabel = null!;
    public UISprite gloveTexture = null!, gloveRaritySprite = null!;
    public SceneObject background = null!;

    [Runtime] public RentalGloveData? cachedRentalGloveData { get; private set; }

    public void SetInfo(UIRentGlovePopup panel, RentalGloveData data)
    {
        (targetPanel, cachedRentalGloveData) = (panel, data);
        if (sceneObject.Get<UICommonToolTipHelper>() is { } more)
            (more.onOpen, more.onClose) = (OnGlovePress, OnGloveRelease);
        if (QuorinsFriend.Find(data.memberIdx) is { } friend)
            socialTexture.Set(friend.ProfileImageUrl, data.memberIdx);
        nameLabel.SetTextWithId("Popup_RentGlove_UserNickName", data.userName);
        if (panel.IsChosen(data))
            ChangeBackgroundSprite();
        else
            RestoreBackgroundSprite();

        if (GearItemTable.Instance.Get(data.itemId) is not { } gear)
            return;
        gloveLabel.SetTextWithId("Popup_RentGlove_GlovesName", StringTable.Instance.Format("Label_DisplayLevel", data.itemLevel), StringTable.Instance.GetItem(gear.nameID));
        gloveRaritySprite.SetSprite($"grade{gear.rarity}");
        gloveTexture.SetSprite(gear.iconName);
    }

    public void OnClick() => targetPanel?.OnToggleActive(this);

    public void OnGlovePress() => targetPanel?.OnGlovePress(this);

    public void OnGloveRelease() => UIRentGlovePopup.OnGloveRelease();

    /// <summary>This one it shall be.</summary>
    public void ChangeBackgroundSprite() => background.active = true;

    public void RestoreBackgroundSprite() => background.active = false;
}
