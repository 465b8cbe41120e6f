namespace Game.Features.Clans.Growth;

/// <summary>The boxes that gifts of a day can fill, and what is in them.</summary>
public sealed class UIClanRewardScrollPopup : UIPopupActivity
{
    public const string NAME = "ClanRewardScrollPopup";

    /// <summary>One for each level of giving.</summary>
    public UIClanRewardScrollItem[] rows = [];

    public override void OnCreate(Intent it)
    {
        var reached = ClanRewardTable.Instance.GetDonationLevel(UIClanBoxes.Points);
        for (var n = 0; n < rows.Length; n++)
            rows[n].SetContentUI(UIClanBoxes.BoxOf(n + 1), n + 1, isFull: n < reached);
    }

    public override void OnClose() { }
}

/// <summary>One of them. A click tells what can be inside.</summary>
public sealed class UIClanRewardScrollItem : SceneComponent
{
    BoxData? _box;

    public UISprite _rewardBoxSprite = null!;
    public UILabelHelper _labelName = null!, _donateLabel = null!;
    public SceneObject _enableBG = null!;

    public void SetContentUI(BoxData? box, int donateLv, bool isFull)
    {
        _box = box;
        _rewardBoxSprite.SetSprite(box?.BoxImage);
        _labelName.SetTextWithId(box?.BoxName ?? "");
        _donateLabel.DoRefresh([ClanRewardTable.Instance.GetMaxDonationTotalPoint(donateLv)]);
        _enableBG.active = isFull;
    }

    public void OnClickBox() => UIPopupShortcut.ShowBoxDetailViewPopup(_box?.BoxID ?? 0);
}
