namespace Game.Features.Training.Sponsors;

/// <summary>A sponsor does more for the player from now on.</summary>
public sealed class UISponsorUpgradePopup : UIPopupActivity
{
    public const string NAME = "SponsorUpgradePopup";

    public static readonly IntentKey<int> SPONSOR = new(), PREV_LEVEL = new();

    static readonly (string text, eBenefitType type)[] _shown =
    [
        ("Scene_Sponsor_Gear", eBenefitType.GearLvUP), ("Scene_Sponsor_Chance", eBenefitType.OptionChance), ("Scene_Sponsor_Growth", eBenefitType.GearGrowthUp),
        ("Scene_Sponsor_Sale", eBenefitType.SellPriceUp), ("Scene_Sponsor_Parts", eBenefitType.DismantleUp),
    ];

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
        for (var i = 0; i < _benefits.Length; i++)
            _benefits[i].Show(StringTable.Instance.GetItem(_shown[i].text), $"{Benefit(before, i)}", $"{Benefit(level, i)}");
        _rewards.Show(RewardTable.Instance.GetPackageItem(VipTable.Instance.GetVipLevelData(row.VIPID)?.Find(step => step.VipLv == level)?.VipRewardPackageID ?? 0));

        int Benefit(int at, int shown) => VipTable.Instance.GetVipBenefitValue(row.VIPID, at, _shown[shown].type);
    }

    public override void OnClose()
    {
    }
}
