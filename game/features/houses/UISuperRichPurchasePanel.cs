namespace Game.Features.Houses;

/// <summary>The new thing in its place: the player stands before it.</summary>
public sealed class UISuperRichPurchasePanel : UIPanelActivity
{
    public static readonly IntentKey<int> SUPERRICH_ID = new();

    int _item;

    public UILabel _itemName = null!, _itemDesc = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        GameManager.player.OrNull()?.Idle(SuperRichManager.Instance.GetHouseAnimation());
    }

    public override void HandleContext(Intent it)
    {
        base.HandleContext(it);
        Present(it.Get(SUPERRICH_ID));
    }

    public override IBackup Backup() => new Shown(_item);

    public override void Restore(IBackup? backup)
    {
        if (backup is Shown { Item: var item })
            Present(item);
    }

    public override void OnExit()
    {
        ScreenShotManager.instance.ResetScreenshot();
        base.OnExit();
    }

    /// <summary>The first evening with it is worth a picture.</summary>
    public void OnClickPhoto() => ScreenShotManager.instance.Shot(ScrennShotEventType.SuperRich, () => UIPopupUtil.ShowPopup(UIPhotoMatchSharePopup.NAME));

    public void OnClickBack() => GameManager.OnBackButton();

    void Present(int id)
    {
        if (SuperRichTable.Instance.GetSuperRichData(id) is not { } item)
            return;

        _item = id;
        _itemName.text = StringTable.Instance.GetItem(item.Name);
        _itemDesc.text = StringTable.Instance.GetItem(item.Desc);
    }

    sealed record Shown(int Item) : IBackup;
}
