namespace Game.Features.Houses;

/// <summary>A house, a car or a servant from near, with what owning it brings.</summary>
public sealed class UISuperRichDetailPopup : UIPopupActivity
{
    public const string PREFAB_NAME = "SuperRichDetailPopup";

    public static readonly IntentKey<SuperRichData> INTENT_KEY_SUPERRICH_DATA = new();

    public UISprite _picture = null!;

    /// <summary>People stand there themselves, in the house where they would work.</summary>
    public SimpleRenderTexture _figure = null!;

    /// <summary>Makes the house behind them fade.</summary>
    public SceneObject _veil = null!;
    public UILabel _itemName = null!, _desc = null!, _effect = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(INTENT_KEY_SUPERRICH_DATA) is not { } item)
            return;

        var isPerson = item.Category == eSuperRichType.STAFF;
        var shown = isPerson ? SuperRichTable.Instance.GetSuperRichData(SuperRichManager.Instance.GetMyEquipData().equipped_house_item_id) : item;
        _picture.sceneObject.active = shown is { IsActive: true };
        _picture.SetSprite(shown?.Image);
        _veil.active = _figure.sceneObject.active = isPerson;
        if (isPerson)
            _figure.Attach(item.Resource);
        _itemName.SetTextWithId(item.Name);
        _desc.SetTextWithId(item.Desc);
        _effect.text = UISuperRichPanel.EffectOf(item);
    }
}
