namespace Game.Features.Training;

/// <summary>Sponsors and what they are good for.</summary>
public sealed class SponsorManager : MonoSingleton<SponsorManager>
{
    /// <summary>What a boxer's sponsor does for him in a match; none without a sponsor who knows him.</summary>
    public static VipOption? GetVipOption(Character boxer)
    {
        if (boxer.characterData is not { Owner: { } owner } data || VipTable.Instance.GetVipData(data.PresetData.equip_vipid) is not { } row)
            return null;

        var level = owner.PlayerVip.GetLevel(row.VIPID);
        return level < 1 ? null : VipOption.Of(row, row.VipValue, VipTable.Instance.GetVipBenefitValue(row.VIPID, level, eBenefitType.OptionChance));
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
