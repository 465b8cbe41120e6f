namespace Rules.Matches.Promoter;

/// <summary>A match that the promoter may arrange.</summary>
public sealed class PromoterMatchData
{
    public int Match_ID;
    public string Match_Name = "";

    // Numbers of week days.
    public string Match_Day = "";
    public int Match_Rate;
    public int ReadyMatch_Count;
    public string Match_Desc1 = "";

    // The sponsor and his level that let a player in; others pay the fee.
    public int EntryTerms_Type;
    public int EntryTerms_Value;
    public string PassFee_Kind = "";
    public int PassFee_Value;
    public int Reward_PackageID;
    public int Match_TimeLimit;
    public int OpponentTrophy_Adjust;

    /// <summary>Of the pictures that clients download.</summary>
    public string PosterBG_Image = "";
    public int Rematch_WaitingTime;
    [Column("PoseClip_PC")] public string PosClip_PC = "";
    public string PoseClip_NPC = "";
}

/// <summary>The opponents whom the promoter sends.</summary>
public sealed class PromoterMatchContainer : TableContainer
{
    [Rows("PromoterMatch")] public List<PromoterMatchData> items = [];
}

/// <summary>The matches that the promoter arranges, also by the days of the week on which he has them.</summary>
public sealed class PromoterMatchTable : BaseTable<int, PromoterMatchData, PromoterMatchContainer, PromoterMatchTable>
{
    /// <summary>Nothing comes of the rest when the rates of a day add up to less.</summary>
    const int FullRate = 100;

    static readonly Dictionary<int, List<int>> weekPromoerData = [];

    public PromoterMatchData? GetPromoterMatchData(int matchid) => Get(matchid);

    /// <summary>Draws what he has on a day.</summary>
    /// <param name="draw">A number from 0 to below the one that it gets.</param>
    /// <returns>-1 for nothing.</returns>
    public int OpenPromoterMatch(int weekidx, Func<int, int> draw)
    {
        List<PromoterMatchData> rows = [.. (weekPromoerData.GetValueOrDefault(weekidx) ?? []).Select(id => Get(id)).OfType<PromoterMatchData>()];
        var left = draw(Math.Max(FullRate, rows.Sum(row => row.Match_Rate)));
        return rows.Find(row => (left -= row.Match_Rate) < 0)?.Match_ID ?? -1;
    }

    public override void Release()
    {
        base.Release();
        weekPromoerData.Clear();
    }

    protected override bool Build(StringBuilder message, PromoterMatchContainer container, bool checkValidity)
    {
        weekPromoerData.Clear();
        foreach (var row in container.items)
        {
            foreach (var part in row.Match_Day.Split(','))
            {
                if (!int.TryParse(part, CultureInfo.InvariantCulture, out var day))
                    return Fail(message, $"Match {row.Match_ID} has no day '{part}'");
                if (day >= 0)
                    weekPromoerData.GetOrAdd(day).Add(row.Match_ID);
            }
        }
        return AddRows(message, container.items, row => row.Match_ID);
    }
}
