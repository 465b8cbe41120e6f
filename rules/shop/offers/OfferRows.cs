namespace Rules.Shop.Offers;

/// <summary>Corrects the tables of offers. What was corrected before is taken back first: a row may have left the list since then.</summary>
public static class OfferRows
{
    static readonly List<Action> _takeBack = [];

    /// <summary>After a slip in a row, which throws, the tables are as without any correction.</summary>
    public static void Correct(List<CRMConditionData>? conditions, List<CrmProductInfo>? offers, List<GroupCrmInfo>? groups, List<RewardInfo>? rewards)
    {
        TakeBack();
        Keep(conditions?.Select(row => row.ProductID), CRMConditionTable.Instance.Get, CRMConditionTable.Instance.Put);
        Keep(offers?.Select(row => row.ProductID), id => CRMProductTable.Instance.Get(id) is { } known ? new CrmProductInfo(known) : null, CRMProductTable.Instance.Put);
        Keep(groups?.Select(row => row.ProductID), GroupCRMTable.Instance.Get, (id, row) => Put(GroupCRMTable.Items, id, row));
        Keep(rewards?.Select(row => row.PackageID), id => RewardTable.Instance.Get(id)?.ToList(), (id, package) => Put(RewardTable.Items, id, package));
        try
        {
            CRMConditionTable.Instance.UpdateTable(conditions);
            CRMProductTable.Instance.UpdateTable(offers);
            GroupCRMTable.Instance.UpdateTable(groups);
            RewardTable.Instance.UpdateTable(rewards);
        }
        catch
        {
            TakeBack();
            throw;
        }
    }

    static void TakeBack()
    {
        _takeBack.ForEach(put => put());
        _takeBack.Clear();
    }

    static void Keep<T>(IEnumerable<int>? ids, Func<int, T?> find, Action<int, T?> put) where T : class
    {
        foreach (var id in (ids ?? []).Distinct())
        {
            var before = find(id);
            _takeBack.Add(() => put(id, before));
        }
    }

    static void Put<T>(Dictionary<int, T> rows, int id, T? row) where T : class
    {
        if (row == null)
            rows.Remove(id);
        else
            rows[id] = row;
    }
}
