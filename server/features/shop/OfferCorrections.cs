namespace Server;

/// <summary>
/// Corrects offers for all players while the server runs: when they come, what they are, how they stand together, what is in them and how they look. Whoever
/// runs the server writes the rows into a file, under the keys with which they travel. They count from a player's next login on.
/// </summary>
static class OfferCorrections
{
    const string Pictures = "CRM_URL_INFO";

    /// <summary>Tells the client too.</summary>
    /// <returns>The offers themselves, which others add to.</returns>
    public static List<CrmProductInfo> Apply(Request request)
    {
        var file = request.Server.Options.OffersFile;
        if (!File.Exists(file))
            return [];

        try
        {
            var rows = JsonData.Parse(File.ReadAllText(file));
            var conditions = rows.ToObject<List<CRMConditionData>>(CRMConditionTable.INTENT_KEY_UPDATE_LIST);
            var offers = rows.ToObject<List<CrmProductInfo>>(CRMProductTable.INTENT_KEY_UPDATE_LIST);
            var groups = rows.ToObject<List<GroupCrmInfo>>(GroupCRMTable.INTENT_KEY_UPDATE_LIST);
            var rewards = rows.ToObject<List<RewardInfo>>(RewardTable.INTENT_KEY_UPDATE_LIST);
            CRMConditionTable.Instance.UpdateTable(conditions);
            CRMProductTable.Instance.UpdateTable(offers);
            GroupCRMTable.Instance.UpdateTable(groups);
            RewardTable.Instance.UpdateTable(rewards);
            request.Tell(CRMConditionTable.INTENT_KEY_UPDATE_LIST, conditions);
            request.Tell(GroupCRMTable.INTENT_KEY_UPDATE_LIST, groups);
            request.Tell(RewardTable.INTENT_KEY_UPDATE_LIST, rewards);
            request.Tell(Pictures, rows.ToObject<List<CRMImageUrlData>>(Pictures));
            return offers ?? [];
        }
        catch (Exception fault) when (fault is JsonException or FormatException or ArgumentException or IOException)
        {
            // Nobody stays out because of a slip in an offer.
            Console.Error.WriteLine($"{file} can't be used: {fault.Message}");
            return [];
        }
    }
}
