namespace Game.UI.Badges;

/// <summary>Tells that an offer has unlocked clothes which the player has not seen yet.</summary>
public sealed class UINotificationIconConditionalCostume : SceneComponent
{
    List<CostumeItemData> _costumeDataList = [];

    /// <summary>Somebody has looked at such clothes.</summary>
    public static event Action? REFRESH;

    public SceneObject _notificationIcon = null!;

    /// <summary>The kind, where nobody sets it. All is any.</summary>
    public CostumeType _autoSettedCostumeType;

    public static void RefreshAll() => REFRESH?.Invoke();

    public void SetCostumeType(CostumeType type) => _costumeDataList =
    [
        .. GameItemTable.Instance.GetCostumeList().OfType<CostumeItemData>()
            .Where(row => (type == CostumeType.All || row.costumeType == type) && NotificationManager.Costume.IsShowConditionalCostumeItem(row)),
    ];

    public void Refresh() => _notificationIcon.active = _costumeDataList.Exists(NotificationManager.Costume.IsShowConditionalNotificationIcon);

    protected override void Enabled()
    {
        REFRESH += Refresh;
        SetCostumeType(_autoSettedCostumeType);
        Refresh();
    }

    protected override void Disabled() => REFRESH -= Refresh;
}
