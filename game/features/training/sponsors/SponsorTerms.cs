namespace Game.Features.Training.Sponsors;

/// <summary>What a sponsor is good for, as the player reads it: what is nothing is left out.</summary>
static class SponsorTerms
{
    static readonly (string text, eBenefitType type)[] _rows =
    [
        ("Scene_Sponsor_Gear", eBenefitType.GearLvUP), ("Scene_Sponsor_Chance", eBenefitType.OptionChance), ("Scene_Sponsor_Growth", eBenefitType.GearGrowthUp),
        ("Scene_Sponsor_Sale", eBenefitType.SellPriceUp), ("Scene_Sponsor_Parts", eBenefitType.DismantleUp),
    ];

    static readonly (string text, eBenefitType type)[] _always =
    [
        ("SponsorManage_SponsorInfo_GearGrowthUp", eBenefitType.GearGrowthUp), ("SponsorManage_SponsorInfo_SellPriceUp", eBenefitType.SellPriceUp),
        ("SponsorManage_SponsorInfo_DismantleUp", eBenefitType.DismantleUp),
    ];

    /// <summary>Now and then, in as many rows as there is something to tell.</summary>
    public static void Show(UIChangeRow[] rows, int id, int now, int then)
    {
        var told = _rows.Where(row => Of(id, then, row.type) > 0).ToList();
        for (var i = 0; i < rows.Length; i++)
        {
            if (i >= told.Count)
            {
                rows[i].Hide();
                continue;
            }

            var unit = told[i].type == eBenefitType.GearLvUP ? "" : " %";
            rows[i].Show(StringTable.Instance.GetItem(told[i].text), $"{Of(id, now, told[i].type)}{unit}", $"{Of(id, then, told[i].type)}{unit}");
        }
    }

    /// <summary>A line for each thing that he does even without his badge.</summary>
    public static List<string> Always(int id, int level) =>
        [.. _always.Where(row => Of(id, level, row.type) > 0).Select(row => StringTable.Instance.Format(row.text, Of(id, level, row.type)) ?? "")];

    public static int Of(int id, int level, eBenefitType type) => VipTable.Instance.GetVipBenefitValue(id, level, type);
}
