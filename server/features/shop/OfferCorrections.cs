namespace Server;

/// <summary>
/// Corrects offers for all players while the server runs: when they come, what they are, how they stand together, what is in them and how they look. Whoever
/// runs the server writes the rows into a file, under the keys with which they travel. They count from a player's next login on: until then he gets what he sees.
/// </summary>
static class OfferCorrections
{
    /// <summary>A file that corrects nothing.</summary>
    public const string None = "{}";

    const string Pictures = "CRM_URL_INFO";

    /// <summary>The file by which the tables are corrected now.</summary>
    static string _inForce = None;

    /// <summary>Tells the client too.</summary>
    /// <returns>The offers themselves, which others add to.</returns>
    public static List<CrmProductInfo> Apply(Request request)
    {
        var file = request.Server.Options.OffersFile;
        if (!File.Exists(file))
        {
            Begin(request.Account, None);
            return [];
        }

        try
        {
            var text = File.ReadAllText(file);
            var rows = JsonData.Parse(text);
            var pictures = rows.ToObject<List<CRMImageUrlData>>(Pictures);
            Begin(request.Account, text);
            request.Tell(CRMConditionTable.INTENT_KEY_UPDATE_LIST, rows.ToObject<List<CRMConditionData>>(CRMConditionTable.INTENT_KEY_UPDATE_LIST));
            request.Tell(GroupCRMTable.INTENT_KEY_UPDATE_LIST, rows.ToObject<List<GroupCrmInfo>>(GroupCRMTable.INTENT_KEY_UPDATE_LIST));
            request.Tell(RewardTable.INTENT_KEY_UPDATE_LIST, rows.ToObject<List<RewardInfo>>(RewardTable.INTENT_KEY_UPDATE_LIST));
            request.Tell(Pictures, pictures);
            return rows.ToObject<List<CrmProductInfo>>(CRMProductTable.INTENT_KEY_UPDATE_LIST) ?? [];
        }
        catch (Exception fault) when (IsSlip(fault))
        {
            // Nobody stays out because of a slip in an offer.
            Console.Error.WriteLine($"{file} can't be used: {fault.Message}");
            Begin(request.Account, None);
            return [];
        }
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

    static void Begin(Account account, string text)
    {
        Use(text);
        if (account.Get<LoginKeys>().Offers != text)
            account.Change<LoginKeys>().Offers = text;
    }

    static void Use(string text)
    {
        if (text == _inForce)
            return;

        var rows = JsonData.Parse(text);
        var conditions = rows.ToObject<List<CRMConditionData>>(CRMConditionTable.INTENT_KEY_UPDATE_LIST);
        var offers = rows.ToObject<List<CrmProductInfo>>(CRMProductTable.INTENT_KEY_UPDATE_LIST);
        var groups = rows.ToObject<List<GroupCrmInfo>>(GroupCRMTable.INTENT_KEY_UPDATE_LIST);
        var rewards = rows.ToObject<List<RewardInfo>>(RewardTable.INTENT_KEY_UPDATE_LIST);
        _inForce = None;
        OfferRows.Correct(conditions, offers, groups, rewards);
        _inForce = text;
    }

    static bool IsSlip(Exception fault) => fault is JsonException or FormatException or ArgumentException or IOException;
}
