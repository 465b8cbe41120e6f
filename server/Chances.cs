using System.Globalization;
using System.Net;
using System.Text;

namespace Server;

/// <summary>The page with the chances of everything that may come out of any box.</summary>
sealed class Chances
{
    const int RateGroups = 7;

    static readonly Dictionary<string, string> _goods = new() { ["G"] = "Common_RewardExpressWay_Gold", ["C"] = "Common_RewardExpressWay_Diamond" };

    readonly StringBuilder _page = new();
    readonly Dictionary<string, string> _texts;

    Chances(Dictionary<string, string> texts) => _texts = texts;

    public static string Write(Dictionary<string, string> texts)
    {
        var page = new Chances(texts);
        page.Add($"<h1>{page.Text("Chances_Title")}</h1><p>{page.Text("Popup_BoxList_OddsTooltip_Desc")}</p>");
        foreach (var box in BoxTable.Items.Values.DistinctBy(box => (box.BoxName, box.GroupID)))
            page.AddBox(box);
        return $"{page._page}";
    }

    void AddBox(BoxData box)
    {
        Add($"<h2>{Text(box.BoxName)}, {Text(box.BoxTier)}</h2>");
        for (var group = 1; group <= RateGroups; group++)
        {
            if (box.GetRateGroup(group - 1) is not { isValid: true } info)
                continue;
            Add($"<h3>{Text(info.amountId)}</h3><table>");
            foreach (var entry in BoxTable.Instance.BoxDataGroup[box.GroupID].Where(entry => entry.RateGroup == group).OrderByDescending(entry => entry.Rate))
                Add($"<tr><td>{NameOf(entry)}</td><td>{BoxTable.Instance.GettableRate(entry):0.##%}</td></tr>");
            Add($"</table>");
        }
    }

    string NameOf(BoxDataGroup entry)
    {
        if (_goods.TryGetValue(entry.ItemKind, out var goods))
            return string.Format(CultureInfo.InvariantCulture, Text(goods), entry.Value);
        var name = Text(GameItemTable.Instance.GetItemData(entry.ItemID)?.nameID ?? BioGearTable.Instance.GetBioGear(entry.ItemID)?.BioGearName ?? "");
        return entry.Value > 1 ? $"{name} ×{entry.Value}" : name;
    }

    string Text(string id) => WebUtility.HtmlEncode(_texts.GetValueOrDefault(id, id));

    void Add(FormattableString html) => _page.Append(html.ToString(CultureInfo.InvariantCulture));
}
