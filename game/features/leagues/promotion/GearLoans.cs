namespace Game.Features.Leagues.Promotion;

/// <summary>
/// For a series boxers swap their gear, since most players have one good set. Once the player is home again each boxer gets his own back: the leader defends
/// at night, and would stand there with nothing.
/// </summary>
public static class GearLoans
{
    /// <summary>The swaps in their order, "1001-1006,…": the program may end between two matches.</summary>
    const string Key = "LEAGUEUP_GEAR_LOANS";

    /// <summary>A swap is being undone, and the server has not answered.</summary>
    static bool _returns;

    static List<string> Swaps => [.. CommonUtil.GetString(Key).Split(',', StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>Whoever went back to the title meanwhile never got that answer.</summary>
    public static void Init(Intent it) => _returns = false;

    /// <summary>A boxer of the series changes his gear; whatever he swaps is lent.</summary>
    public static void Offer(int boxer, Action onChanged) => UIGearChangePopup.Show(boxer, other =>
    {
        Keep([.. Swaps, $"{boxer}-{other}"]);
        onChanged();
    }, hideCharSelect: true);

    /// <summary>Undoes the last swap first.</summary>
    public static void GiveBack()
    {
        if (_returns || Swaps is not [.. var before, var last])
            return;

        _returns = true;
        var pair = last.Split('-').Select(id => int.Parse(id, CultureInfo.InvariantCulture)).ToArray();
        GameItemService.ExchangeGears(pair[0], pair[1], (result, _) =>
        {
            _returns = false;

            // A boxer who can't swap now, as he is away, does so when the player comes home next.
            if (!result.isSuccess)
                return;

            Keep(before);
            if (before.Count == 0)
                "FeedbackToast_LeagueUp_GearBack".ShowToast();
            else
                GiveBack();
        });
    }

    static void Keep(List<string> swaps) => CommonUtil.SetString(Key, string.Join(',', swaps));
}
