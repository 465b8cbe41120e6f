namespace Server;

/// <summary>The entries that lead through the game which a player has seen, and those whose gift he took.</summary>
public sealed class SeenSights
{
    [JsonAttrib] public List<TractionDataInfo> Entries { get; set; } = [];
}

/// <summary>Entries that lead the player to places of the game. Some give something to whoever follows.</summary>
public sealed class Sights : IFeature
{
    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.url_requestTractionReward, request =>
    {
        var key = request.Get<int>("TYPE");
        var entry = EventTractionDataTable.Instance.GetEventTractionData(key) ?? SpecialDays.Entries(request.Account).Find(one => one.Primarykey == key);
        request.Require(entry != null && entry.EventStartTime <= request.Now && request.Now <= entry.EventEndTime, "There is no such entry", ExceptionCodes.IS_OVER);

        var seen = request.Account.Change<SeenSights>().Entries;
        seen.RemoveAll(old => !EventTractionDataTable.Instance.Exists(old.type) && old.submitdate < request.Now.AddDays(-30));
        if (seen.Find(one => one.type == key) is not { } state)
            seen.Add(state = new() { member_idx = request.Account.MemberIdx, type = key, submitdate = request.Now });
        if (!request.Get("ONLYSHOW", false) && !state.reward)
        {
            state.reward = true;
            Give(request.Account, entry!.PackageID);
        }
        request.Tell("USER_TRACTION_INFO", seen);
    });

    public void AddGameData(Request request) => request.Tell("USER_TRACTION_INFO", request.Account.Get<SeenSights>().Entries);

    static void Give(Account account, int packageId)
    {
        foreach (var gift in RewardTable.Instance.GetPackageItem(packageId) ?? [])
            account.Post("Mail_Traction", gift);
    }
}
