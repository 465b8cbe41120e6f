namespace Game.Features.Houses;

/// <summary>A house, a car or a servant from near, with what owning it brings.</summary>
public sealed class UISuperRichDetailPopup : UIPopupActivity
{
    public const string PREFAB_NAME = "SuperRichDetailPopup";

    public static readonly IntentKey<SuperRichData> INTENT_KEY_SUPERRICH_DATA = new();

    public UISprite _picture = null!, _face = null!;
    public UILabel _itemName = null!, _desc = null!, _effect = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(INTENT_KEY_SUPERRICH_DATA) is not { } item)
            return;

        UISuperRichListItem.ShowPicture(item, _picture, _face);
        _itemName.SetTextWithId(item.Name);
        _desc.SetTextWithId(item.Desc);
        _effect.text = UISuperRichPanel.EffectOf(item);
    }

    public override void OnClose()
    {
    }
}
