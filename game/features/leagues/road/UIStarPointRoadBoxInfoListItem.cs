namespace Game.Features.Leagues.Road;

/// <summary>A box that a tier of the league pays out, and how long it takes. A click tells what may be in it.</summary>
public sealed class UIStarPointRoadBoxInfoListItem : SceneComponent
{
    const string BOX_INFO_DELIVERY_TIME = "Popup_LeagueBoxInfo_BoxInfoDeliveryTime", BOX_INFO_DELIVERY_TIME_ZERO = "Popup_LeagueBoxInfo_BoxInfoDeliveryTimeZero";

    int _box;

    public UISprite icon = null!;
    public UILabel boxName = null!, time = null!;

    /// <param name="boxID">0 for none.</param>
    public void SetLeagueBoxInfo(int boxID)
    {
        var row = BoxTable.Instance.GetBoxData(boxID);
        (_box, sceneObject.active) = (boxID, row != null);
        if (row == null)
            return;

        icon.SetSprite(row.BoxImage);
        boxName.SetTextWithId(row.BoxName);
        time.SetTextWithId(row.OpenTime < 1 ? BOX_INFO_DELIVERY_TIME_ZERO : BOX_INFO_DELIVERY_TIME, [TimeSpan.FromSeconds(row.OpenTime).InTwoUnits()]);
    }

    public void OnClick() => UIPopupShortcut.ShowBoxDetailViewPopup(_box);
}
