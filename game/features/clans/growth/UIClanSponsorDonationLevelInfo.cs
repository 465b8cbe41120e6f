namespace Game.Features.Clans.Growth;

/// <summary>How far the clan is with each of its sponsors, and what a gift would add.</summary>
public sealed class UIClanSponsorDonationLevelInfo : SceneComponent
{
    /// <summary>In the order of the sponsors.</summary>
    public UIClanSponsorLevel[] rows = [];

    /// <param name="gift">Nothing for how it is now.</param>
    public void RefreshClanSponsorDonationPoint(IReadOnlyList<GearItem> gift)
    {
        var adding = ClanGrowth.Of(gift.Select(gear => gear.GearItemData!));
        foreach (var (row, sponsor) in rows.Zip(ClanGrowth.Sponsors))
            row.Show(sponsor, ClanManager.instance.clanSponsorInfo?[sponsor].Exp ?? 0, adding[sponsor]);
    }
}

/// <summary>One of them.</summary>
public sealed class UIClanSponsorLevel : SceneComponent
{
    public UILabel level = null!, gain = null!;
    public ProgressBar bar = null!;

    /// <summary>The gift brings a level.</summary>
    public SceneObject levelUp = null!;

    public void Show(ClanSponsorType sponsor, int experience, int adding)
    {
        var rungs = ClanLevelTable.Instance.GetClanLevelDataList((int)sponsor);
        var (now, then) = (LevelOf(experience), LevelOf(experience + adding));
        var (from, to) = (now > 1 ? rungs[now - 2].require_point : 0, rungs.ElementAtOrDefault(now - 1)?.require_point ?? 0);
        var isLast = ClanLevelTable.Instance.IsClanSponsorLevelMaxComparedToLevel((int)sponsor, now);
        level.text = $"{now}";
        bar.value = isLast ? 1 : then > now ? 1 : (float)(experience + adding - from) / Math.Max(1, to - from);
        gain.text = adding > 0 && !isLast ? $"+{adding:N0}" : "";
        levelUp.active = then > now;

        int LevelOf(int points) => ClanLevelTable.Instance.GetClanSponsorLevel_ByExp(points, (int)sponsor);
    }
}
