namespace Game.Features.Clans.Growth;

/// <summary>The boxes that a clan fills in a day, and how little is missing to the next one.</summary>
public sealed class UIClanBoxes : SceneComponent
{
    public UILabel missing = null!;

    /// <summary>To which box; another one once all are full.</summary>
    public UILabelHelper next = null!, _labelDonationPoint = null!;

    /// <summary>Until the day ends.</summary>
    public UIRemainTime clanBoxTimer = null!;

    /// <summary>From the last box that is full to the next one.</summary>
    public ProgressBar _donationProgress = null!;

    /// <summary>Ticks on those that are full, the first one first.</summary>
    public SceneObject[] full = [];

    /// <summary>Points of the day; those of a day that is over count no more.</summary>
    public static long Points
    {
        get
        {
            ClanManager.instance.clanInfo?.RefreshDonationPoint(CommonUtil.UTCNow);
            return ClanManager.instance.clanInfo?.DonationPoint ?? 0;
        }
    }

    /// <summary>The box of a level, as the player gets it.</summary>
    public static BoxData? BoxOf(int level) => FirstBox(ClanRewardTable.Instance.GetDonationLevelReward(level, Tier));

    public static BoxData? DailyBox => FirstBox(ClanRewardTable.Instance.GetDailyClanReward(Tier));

    public static int DailyCoins => RewardTable.Instance.GetPackageItem(ClanRewardTable.Instance.GetDailyClanReward(Tier))?
        .Where(reward => reward.TYPE == RewardTypes.REWARD_ITEM && reward.ID == (int)ConstantTable.Instance[ConstantsType.ClanCoinItemID]).Sum(reward => reward.VALUE) ?? 0;

    static int Tier => TierTable.Instance.GetMyTier((int)(AccountDataManager.UserData?.LeaderScore ?? 0));

    /// <param name="adding">What the player is about to give.</param>
    public void Show(int adding)
    {
        var (table, points) = (ClanRewardTable.Instance, Points + adding);
        var level = table.GetDonationLevel(points);
        var (from, goal) = (table.GetMaxDonationTotalPoint(level), table.GetMaxDonationTotalPoint(level + 1));
        var isDone = level == table.DonationLevel.Count;
        missing.text = isDone ? "" : $"{table.GetDonationNextLevelRemainPoint(points):N0}";
        next.SetTextWithId(isDone ? "Clan_Boxes_AllFull" : "Clan_Boxes_Missing", [level + 1]);
        _labelDonationPoint.DoRefresh([points, goal]);
        _donationProgress.value = isDone ? 1 : (float)(points - from) / (goal - from);
        full.ShowFirst(level);
        ClanObjectController.SetRightBunnyBox(level);
        if (GameCustomTable.Instance.GetScheduleRemainTime(CommonUtil.UTCNow, eScheduleType.ClanDonation, out var seconds))
            clanBoxTimer.Set(CommonUtil.UTCNow.AddSeconds(seconds));
    }

    /// <summary>What is in the boxes.</summary>
    public void OnClickBoxes() => UIPopupUtil.ShowPopup(UIClanRewardScrollPopup.NAME);

    static BoxData? FirstBox(int package) =>
        RewardTable.Instance.GetPackageItem(package)?.Find(reward => reward.TYPE == RewardTypes.REWARD_BOX) is { } box ? BoxTable.Instance.GetBoxData(box.ID) : null;
}
