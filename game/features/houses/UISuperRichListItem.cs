namespace Game.Features.Houses;

/// <summary>One thing in the list, with its price, or whether the player has it.</summary>
public sealed class UISuperRichListItem : SceneComponent
{
    Action? _onClick;
    SuperRichData? _itemData;

    public UISprite _picture = null!, _face = null!;
    public UILabel _name = null!, _price = null!;
    public SceneObject _coin = null!, _owned = null!, _shown = null!, _chosen = null!;

    public void Init(SuperRichData item, SuperRichData? current, Action<SuperRichData> onClick)
    {
        _itemData = item;
        ShowPicture(item, _picture, _face);
        _name.text = StringTable.Instance.GetItem(item.Name);
        var isOwned = SuperRichManager.Instance.IsOwnSuperRich(item.Id);
        _price.text = isOwned ? "" : $"{item.PriceValue:N0}";
        (_coin.active, _owned.active, _shown.active) = (!isOwned, isOwned, SuperRichManager.Instance.GetMyEquipData().IsEquipSuperRich(item.Id));
        (_chosen.active, _onClick) = (item == current, () => onClick(item));
    }

    public void OnClickItem() => _onClick?.Invoke();

    public void OnClickInfo() => UIPopupShortcut.ShowSuperRichDetailPopup(_itemData!);

    /// <summary>People are square, houses and cars wide.</summary>
    public static void ShowPicture(SuperRichData item, UISprite picture, UISprite face)
    {
        var isPerson = item.Category == eSuperRichType.STAFF;
        (picture.sceneObject.active, face.sceneObject.active) = (!isPerson, isPerson);
        (isPerson ? face : picture).SetSprite(item.Image);
    }
}
