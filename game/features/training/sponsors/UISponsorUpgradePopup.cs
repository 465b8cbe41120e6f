namespace Game.Features.Training.Sponsors;

/// <summary>A sponsor does more for the player from now on.</summary>
public sealed class UISponsorUpgradePopup : UIPopupActivity
{
    public const string NAME = "SponsorUpgradePopup";

    public static readonly IntentKey<int> SPONSOR = new(), PREV_LEVEL = new();

    public UISprite _sponsorIcon = null!;
    public UILabel _sponsorNameLabel = null!, _levelUpLabel = null!;
    public UIChangeRow[] _benefits = [];
    public UIRewardRow _rewards = null!;

    public override void OnCreate(Intent it)
    {
        if (VipTable.Instance.GetVipData(it.Get(SPONSOR)) is not { } row || AccountDataManager.UserData is not { } player)
            return;

        var (before, level) = (it.Get(PREV_LEVEL), player.PlayerVip.GetLevel(row.VIPID));
        _sponsorIcon.SetSprite(row.Icon);
        _sponsorNameLabel.SetTextWithId(row.Name);
        _levelUpLabel.SetTextWithId("Popup_SponsorLevelUp_UpLevel", level);
        SponsorTerms.Show(_benefits, row.VIPID, before, level);
        _rewards.Show(RewardTable.Instance.GetPackageItem(VipTable.Instance.GetVipLevelData(row.VIPID)?.Find(step => step.VipLv == level)?.VipRewardPackageID ?? 0));
    }

    public override void OnClose()
    {
    }
}
