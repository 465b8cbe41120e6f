namespace Game.UI.Framework.Popups.Common;

/// <summary>The chances of a product. Where the law wants it, a button leads to the page with all of them.</summary>
public sealed class UIOddsPopup : UIScrollPopup
{
    public static readonly IntentKey<bool> DETAIL_BUTTON_ENABLE = new();

    public SceneObject buttonDetail = null!;

    public static bool HasPage => QuorinsNative.IsDomestic() && !string.IsNullOrEmpty(GameCustomTable.Instance.GetStringValue(UIPopupManager.PROBABILITY_DETAIL_URL));

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        buttonDetail.active = (!it.Contains(DETAIL_BUTTON_ENABLE) || it.Get(DETAIL_BUTTON_ENABLE)) && HasPage;
    }

    public void OnClickDetail() => UIPopupManager.instance.OnOpenProbabiltyDetail();
}
