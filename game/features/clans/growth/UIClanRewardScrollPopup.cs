namespace Game.Features.Clans.Growth;

/// <summary>The boxes that gifts of a day can fill, and what is in them.</summary>
public sealed class UIClanRewardScrollPopup : UIPopupActivity
{
    public const string NAME = "ClanRewardScrollPopup";

    /// <summary>One for each level of giving.</summary>
    public UIClanRewardScrollItem[] _listObject = [];

    public override void OnCreate(Intent it)
    {
        var reached = ClanRewardTable.Instance.GetDonationLevel(UIClanBoxes.Points);
        foreach (var (place, row) in _listObject.Index())
        {
            row.SetContentUI(UIClanBoxes.BoxOf(place + 1), place + 1);
            row.SetBackGround(isFull: place < reached, isBest: place + 1 == reached);
        }
    }
}

/// <summary>One of them. A click tells what can be inside.</summary>
public sealed class UIClanRewardScrollItem : SceneComponent
{
    BoxData? _box;

    public UISprite _rewardBoxSprite = null!;
    public UILabelHelper _labelName = null!, _donateLabel = null!;

    /// <summary>It is full; and it is the highest one, which waits tomorrow.</summary>
    public SceneObject full = null!, _enableBG = null!;

    public void SetContentUI(BoxData? box, int donateLv)
    {
        _box = box;
        _rewardBoxSprite.SetSprite(box?.BoxImage);
        _labelName.SetTextWithId(box?.BoxName ?? "");
        _donateLabel.DoRefresh([ClanRewardTable.Instance.GetMaxDonationTotalPoint(donateLv)]);
    }

    public void SetBackGround(bool isFull, bool isBest) => (full.active, _enableBG.active) = (isFull, isBest);

    public void OnClickBox() => UIPopupShortcut.ShowBoxDetailViewPopup(_box?.BoxID ?? 0);
}
