namespace Game.Features.Training.Sponsors;

/// <summary>Sponsors and what they are good for.</summary>
public sealed class SponsorManager : MonoSingleton<SponsorManager>
{
    /// <summary>What a boxer's sponsor does for him in a match; none without a sponsor who knows him.</summary>
    public static VipOption? GetVipOption(Character boxer) =>
        boxer.characterData?.Sponsor is { VIPLevel: > 0 } sponsor && VipTable.Instance.GetVipData(sponsor.VIPID) is { } row
            ? VipOption.Of(row, row.VipValue, VipTable.Instance.GetVipBenefitValue(row.VIPID, sponsor.VIPLevel, eBenefitType.OptionChance)) : null;

    /// <summary>What the next step with a sponsor costs: the next level or, after the last, the next gift.</summary>
    public static int NeededFor(int id, PlayerVip vip) => VipTable.Instance.GetVipLevelData(id)?.Find(row => row.VipLv == vip.GetLevel(id) + 1)?.RequiredEXP
        ?? VipTable.Instance.GetVipMaxLevelData(id).Find(row => row.RotationPhase == Math.Max(1, vip.GetRotationPhase(id)))?.RequiredEXP ?? 1;

    /// <summary>One of them is ready for more.</summary>
    public static bool IsExistSponsorToLevelUp() => AccountDataManager.UserData is { } player && VipTable.Items.Values.Any(row => IsReady(row, player.PlayerVip));

    /// <summary>Takes what an answer tells of the sponsors. Says so when one of them is ready for more.</summary>
    public static void Refresh(JsonData? answer)
    {
        if (AccountDataManager.UserData is not { } player || answer.ToObject<PlayerVip>("PLAYER_VIP") is not { } now)
            return;

        var before = player.PlayerVip;
        player.InitAllVipInfo(now);
        if (!ContentsUnlock.IsUnlock("Sponsors"))
            return;

        UISponsorExpGetAlert.Active(before, now);
        if (VipTable.Items.Values.FirstOrDefault(row => IsReady(row, now) && !IsReady(row, before)) is { } ready)
            "FeedbackToast_SponsorReady".ShowToast(StringTable.Instance.GetItem(ready.Name));
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }

    static bool IsReady(VipData row, PlayerVip vip) => vip.GetExp(row.VIPID) >= NeededFor(row.VIPID, vip);
}
