namespace Game.Features.Clans.Growth;

/// <summary>The box of the day, as the player's league gets it: how much of what is in it, and the coins that lie beside it.</summary>
public sealed class UIClanRewardBoxPopup : UIPopupActivity
{
    public const string NAME = "ClanRewardPopup";

    BoxData? _box;

    public UISprite rewardBoxSprite = null!;
    public UILabel labelTier = null!, labelBoxName = null!;
    public UILabelHelper coins = null!;

    /// <summary>One for each group of things.</summary>
    public UITimeBoxRewardColumn[] listReward = [];

    public override void OnCreate(Intent it)
    {
        _box = UIClanBoxes.DailyBox;
        if (_box == null)
        {
            OnCancel();
            return;
        }

        rewardBoxSprite.SetSprite(_box.BoxImage);
        (labelTier.text, labelBoxName.text) = (StringTable.Instance.GetItem(_box.BoxTier), StringTable.Instance.GetItem(_box.BoxName));
        foreach (var (group, column) in listReward.Index())
            column.SetRewardColumn(_box.GetRateGroup(group) is { isValid: true } things ? things : null);
        coins.DoRefresh([UIClanBoxes.DailyCoins]);
    }

    /// <summary>Each thing that can be inside, with its chance.</summary>
    public void OnClickOdds() => UIPopupShortcut.ShowBoxDetailViewPopup(_box?.BoxID ?? 0);
}
