namespace Server;

/// <summary>
/// Corrects offers for all players while the server runs: when they come, what they are, how they stand together, what is in them and how they look. Whoever
/// runs the server writes the rows into a file, under the keys with which they travel. They count from a player's next login on: until then he gets what he sees.
/// </summary>
static class OfferCorrections
{
    /// <summary>A file that corrects nothing.</summary>
    public const string None = "{}";

    internal const string Pictures = "CRM_URL_INFO";

    /// <summary>The file by which the tables are corrected now, and its rows.</summary>
    static (string Text, OfferFile Rows) _inForce = (None, new());

    /// <summary>Tells the client too.</summary>
    /// <returns>The offers themselves, which others add to.</returns>
    public static List<CrmProductInfo> Apply(Request request)
    {
        var file = request.Server.Options.OffersFile;
        try
        {
            Begin(request.Account, File.Exists(file) ? File.ReadAllText(file) : None);
        }
        catch (Exception fault) when (IsSlip(fault))
        {
            // Nobody stays out because of a slip in an offer.
            Console.Error.WriteLine($"{file} can't be used: {fault.Message}");
            Begin(request.Account, None);
        }

        var rows = _inForce.Rows;
        request.Tell(CRMConditionTable.INTENT_KEY_UPDATE_LIST, rows.Conditions);
        request.Tell(GroupCRMTable.INTENT_KEY_UPDATE_LIST, rows.Groups);
        request.Tell(RewardTable.INTENT_KEY_UPDATE_LIST, rows.Rewards);
        request.Tell(Pictures, rows.Pictures);
        return [.. rows.Offers ?? []];
    }

    /// <summary>Gives the tables the rows that the player's last login told him.</summary>
    public static void Recall(Account account)
    {
        try
        {
            Use(account.Get<LoginKeys>().Offers);
        }
        catch (Exception fault) when (IsSlip(fault))
        {
            // An older program could read them.
            Begin(account, None);
        }
    }

    /// <summary>The tables are as they were read.</summary>
    public static void TakeBack() => Use(None);

    static void Begin(Account account, string text)
    {
        Use(text);
        if (account.Get<LoginKeys>().Offers != text)
            account.Change<LoginKeys>().Offers = text;
    }

    static void Use(string text)
    {
        if (text == _inForce.Text)
            return;

        var rows = JsonMapper.ToObject<OfferFile>(text) ?? new();
        _inForce = (None, new());
        OfferRows.Correct(rows.Conditions, rows.Offers, rows.Groups, rows.Rewards);
        _inForce = (text, rows);
    }

    static bool IsSlip(Exception fault) => fault is JsonException or FormatException or ArgumentException or IOException;
}

/// <summary>What whoever runs the server writes, under the keys with which it travels.</summary>
sealed class OfferFile
{
    [JsonAttrib(Name = CRMConditionTable.INTENT_KEY_UPDATE_LIST)] public List<CRMConditionData>? Conditions { get; set; }
    [JsonAttrib(Name = CRMProductTable.INTENT_KEY_UPDATE_LIST)] public List<CrmProductInfo>? Offers { get; set; }
    [JsonAttrib(Name = GroupCRMTable.INTENT_KEY_UPDATE_LIST)] public List<GroupCrmInfo>? Groups { get; set; }
    [JsonAttrib(Name = RewardTable.INTENT_KEY_UPDATE_LIST)] public List<RewardInfo>? Rewards { get; set; }
    [JsonAttrib(Name = OfferCorrections.Pictures)] public List<CRMImageUrlData>? Pictures { get; set; }
}
