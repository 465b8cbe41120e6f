namespace Server;

/// <summary>Which pass runs, and when. The tables say what there is; its time comes from the calendar, in which the passes of a kind take turns.</summary>
static class PassTimes
{
    /// <summary>None while there are no passes of the kind.</summary>
    public static SeasonPassList? Of(Season season)
    {
        var rows = SeasonPassTable.Instance.GetSeasonPass().FindAll(row => row.ShowState && row.SeasonPassType == (int)SeasonPassType.MissionPass == (season.Kind == SeasonKind.MissionPass));
        return rows.Count == 0 ? null : rows[season.RowOf(rows.Count)].At(season.Start, season.End);
    }

    public static SeasonPassList? At(SeasonKind kind, DateTime now) => Of(Calendar.At(kind, now));

    /// <summary>Until then a season pass pays what was earned in it.</summary>
    public static DateTime EndOfStay(Season season) => season.End.AddSeconds((double)ConstantTable.Instance[ConstantsType.SeasonPassAfterEndStayPeriod]);

    /// <summary>What is earned in a pass comes by letter, equal things in one.</summary>
    public static void Send(Account account, string text, IEnumerable<int> packages)
    {
        foreach (var reward in RewardItem.SumUp(packages.SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? [])))
            account.Post(text, reward);
    }
}
