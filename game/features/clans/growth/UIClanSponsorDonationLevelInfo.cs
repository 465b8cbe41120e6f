namespace Game.Features.Clans.Growth;

/// <summary>How far the clan is with each of its sponsors, and what a gift would add.</summary>
public sealed class UIClanSponsorDonationLevelInfo : SceneComponent
{
    /// <summary>In the order of the sponsors.</summary>
    public UIClanSponsorLevel[] rows = [];

    /// <summary>As it is now.</summary>
    public void RefreshClanSponsorLevelInfo() => RefreshClanSponsorDonationPoint([]);

    /// <param name="selection">Gear that the player is about to give.</param>
    public void RefreshClanSponsorDonationPoint(IReadOnlyList<GearItem> selection)
    {
        var sponsorExpSums = ClanGrowth.Of(selection.Select(gear => gear.GearItemData!));
        foreach (var (row, sponsor) in rows.Zip(ClanGrowth.Sponsors))
            row.SetSponsorObtainableExpInfo(sponsor, ClanManager.instance.clanSponsorInfo?[sponsor].Exp ?? 0, sponsorExpSums[sponsor]);
    }
}

/// <summary>One of them.</summary>
public sealed class UIClanSponsorLevel : SceneComponent
{
    enum eExpRewardType
    {
        Now, Obtainable, MAX,
    }

    Tween? _sliding;

    public UILabel currentSponsorLevel = null!, nextSponsorLevel = null!;
    public UILabelHelper sponsorExpLabel = null!;
    public ProgressBar sponsorGaugeSlider = null!;

    /// <summary>Behind that bar: where the gift would bring it.</summary>
    public ProgressBar sponsorReserveSlider = null!;

    /// <summary>Seconds in which it gets there.</summary>
    public float sliderFXDuration = 0.25f;

    /// <summary>The gift brings a level, or more.</summary>
    public SceneObject objClanSponsorLevelUp = null!;

    /// <param name="gain">0 for how it is now.</param>
    public void SetSponsorObtainableExpInfo(ClanSponsorType sponsor, int experience, int gain)
    {
        var now = LevelOf(experience);
        var (from, to) = (GetLevelUpRequirePoint(sponsor, now - 1), GetLevelUpRequirePoint(sponsor, now));
        var isMax = ClanLevelTable.Instance.IsClanSponsorLevelMaxComparedToLevel((int)sponsor, now);

        // Nobody gets beyond his last rung.
        if (isMax)
            gain = 0;
        else if (ClanLevelTable.Instance.Get((int)sponsor) is { } ladder)
            gain = Math.Clamp(ladder.MaxLevel_RequireExp - experience, 0, gain);
        var then = LevelOf(experience + gain);
        (currentSponsorLevel.text, nextSponsorLevel.text, objClanSponsorLevelUp.active) = ($"{now}", $"{then}", then > now);
        SetSponsorExpSliderBar(isMax ? 1 : ShareOf(experience));
        SetReserveSliderBar(gain == 0 ? 0 : then > now ? 1 : ShareOf(experience + gain));
        SetSponsorExpLabel(isMax ? eExpRewardType.MAX : gain > 0 ? eExpRewardType.Obtainable : eExpRewardType.Now, Math.Max(0, experience - from), to - from, gain);

        int LevelOf(int points) => ClanLevelTable.Instance.GetClanSponsorLevel_ByExp(points, (int)sponsor);
        float ShareOf(int points) => (float)(points - from) / Math.Max(1, to - from);
    }

    void SetSponsorExpSliderBar(float share) => sponsorGaugeSlider.value = share;

    void SetReserveSliderBar(float share)
    {
        _sliding?.Kill();
        _sliding = Tweens.Float(Math.Max(sponsorGaugeSlider.value, sponsorReserveSlider.value), share, sliderFXDuration, value => sponsorReserveSlider.OrNull()?.value = value);
    }

    void SetSponsorExpLabel(eExpRewardType type, int reached, int goal, int gain) => sponsorExpLabel.SetTextWithId($"Scene_ClanDonation_EXPReward_{type}", [reached, goal, gain]);

    /// <summary>All experience with which a level is passed; 0 before the first one.</summary>
    static int GetLevelUpRequirePoint(ClanSponsorType sponsor, int level) => ClanLevelTable.Instance.GetClanLevelMaxData((int)sponsor, level)?.require_point ?? 0;
}
