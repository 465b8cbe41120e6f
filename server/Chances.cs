using System.Globalization;
using System.Net;
using System.Text;

namespace Server;

/// <summary>The page with the chances of everything that may come out of any box, or lie on the shelf of the day.</summary>
sealed class Chances
{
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
        page.AddShelf();
        return $"{page._page}";
    }

    void AddBox(BoxData box)
    {
        Add($"<h2>{Text(box.BoxName)}, {Text(box.BoxTier)}</h2>");
        for (var group = 1; group <= BoxTable.RateGroups; group++)
        {
            if (box.GetRateGroup(group - 1) is not { isValid: true } info)
                continue;
            Add($"<h3>{Text(info.amountId)}</h3><table>");
            foreach (var entry in BoxTable.Instance.BoxDataGroup[box.GroupID].Where(entry => entry.RateGroup == group).OrderByDescending(entry => entry.Rate))
                Add($"<tr><td>{NameOf(entry)}</td><td>{BoxTable.Instance.GettableRate(entry):0.##%}</td></tr>");
            Add($"</table>");
        }
    }

    /// <summary>Place by place, for each of the leagues that have a shelf of their own.</summary>
    void AddShelf()
    {
        Add($"<h2>{Text("Shop_Tab_Today")}</h2>");
        foreach (var (place, rows) in RotationShopTable.Items.OrderBy(place => place.Key))
        {
            Add($"<h3>{string.Format(CultureInfo.InvariantCulture, Text("Chances_Place"), place)}</h3><table><tr><th></th>");
            List<int> buyers = [.. rows.Select(row => row.BuyTier).Distinct().Order()];
            buyers.ForEach(buyer => Add($"<th>{Text($"Chances_Buyer_{buyer}")}</th>"));
            Add($"</tr>");
            foreach (var product in rows.Select(row => row.ProductID).Distinct().Select(product => RotationProductTable.Instance.Get(product)).OfType<RotationProductData>())
            {
                Add($"<tr><td>{NameOf(product.itemType, product.itemID, product.value)}</td>");
                buyers.ForEach(buyer => Add($"<td>{RotationShopTable.Instance.GettableRate(place, buyer, product.productID):0.##} %</td>"));
                Add($"</tr>");
            }
            Add($"</table>");
        }
    }

    string NameOf(BoxDataGroup entry) => NameOf(entry.ItemKind, entry.ItemID, entry.Value);

    string NameOf(string kind, int id, int count)
    {
        if (_goods.TryGetValue(kind, out var goods))
            return string.Format(CultureInfo.InvariantCulture, Text(goods), count);
        var name = kind == RewardTypes.REWARD_BOX ? Text(BoxTable.Instance.GetBoxData(id)?.BoxName ?? "")
            : Text(GameItemTable.Instance.GetItemData(id)?.nameID ?? BioGearTable.Instance.GetBioGear(id)?.BioGearName ?? "");
        return count > 1 ? $"{name} ×{count}" : name;
    }

    string Text(string id) => WebUtility.HtmlEncode(_texts.GetValueOrDefault(id, id));

    void Add(FormattableString html) => _page.Append(html.ToString(CultureInfo.InvariantCulture));
}
