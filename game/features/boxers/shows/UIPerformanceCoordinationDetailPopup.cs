namespace Game.Features.Boxers.Shows;

/// <summary>A show item closely: the boxer shows it, and keeps it when the player says so.</summary>
public sealed class UIPerformanceCoordinationDetailPopup : SceneComponent
{
    UIPerformanceCoordinationListItem.ViewModel? _item;

    public SceneObject _root = null!, _equipObject = null!, _lockObject = null!;
    public UIPerformanceItem _performanceItem = null!;
    public UILabel _title = null!, _desc = null!;
    public UICustomButton _btn_equip = null!;
    public UILabel _caption = null!;

    public void Show(UIPerformanceCoordinationListItem.ViewModel item)
    {
        Hide();
        _item = item;
        if (GameManager.player.OrNull() is { } boxer)
            item.Preview(boxer);
        _root.active = true;
        Refresh();
    }

    public void Hide()
    {
        if (_item is { } shown && GameManager.player.OrNull() is { } boxer)
            shown.EndPreview(boxer);
        _item = null;
        _root.active = false;
    }

    public void Refresh()
    {
        if (_item is not { } item)
            return;

        _performanceItem.Set(item);
        _title.SetTextWithId(item.NameKey);
        _desc.text = item.Desc;
        (_equipObject.active, _lockObject.active) = (item.IsEquiped, !item.IsOwned);
        _btn_equip.isEnabled = item is { IsOwned: true, IsEquiped: false };
        _caption.SetTextWithId(_btn_equip.isEnabled ? "Popup_PerformanceCoordination_DetailPopup_Confirm" : "Popup_PerformanceCoordination_DetailPopup_Confirm_Inactive");
        _btn_equip.SetDisableToastStringID(item.IsEquiped
            ? "FeedbackTaost_PerformanceCoordination_EquippedItem"
            : "FeedbackToast_PerformanceCoordination_UnlockItem");
    }

    public void OnClick_Equip()
    {
        if (_item is not { IsOwned: true } item || GameManager.player.OrNull() is not { characterData: { } boxer })
            return;

        PerformanceCoordinationManager.Instance.SendPerformanceEquip(boxer.ID, item, isDone =>
        {
            if (!isDone)
                return;

            Sounds.Play("Global_UI_Costume_Equip");
            UIPanelManager.instance.RefreshCurPanel();
        });
    }
}
