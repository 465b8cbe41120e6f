namespace Server;

/// <summary>Pays for achievements, each once. The client says when it sees one reached; the server looks for itself.</summary>
public sealed class Achievements : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestAchievementComplete, Complete);
        table.On(ZRServiceAddress.url_requestAchievementCompleteList, CompleteList);
        table.On(ZRServiceAddress.url_requestAchievementList, request => request.Tell("ACHIEVEMENT_LIST", StatusOf(request.Account)));
        table.On(ZRServiceAddress.url_requestAchievementRegister, request => Register(request, [request.Int("ACHIEVEMENT_ID")]));
        table.On(ZRServiceAddress.url_requestAchievementRegisterList, request => Register(request, request.Get<List<int>>("ACHIEVEMENT_IDLIST")));
    }

    public void AddGameData(Request request) => request.Tell("ACHIEVEMENTS", StatusOf(request.Account));

    public static List<AchievementStatus> StatusOf(Account account) =>
        account.Get<Achieved>().Rewarded.ConvertAll(id => new AchievementStatus { AchievementID = id, isRewarded = true });

    static void Complete(Request request)
    {
        var id = request.Int("ACHIEVEMENT_ID");
        request.Require(!request.Account.Get<Achieved>().Rewarded.Contains(id), "Its reward was taken already", ExceptionCodes.ACHIEVEMENT_NOT_NOW);
        request.Tell("REWARD_LIST", Pay(request, id));
    }

    /// <summary>All or none, since the client takes the whole list for done.</summary>
    static void CompleteList(Request request)
    {
        var ids = request.Get<List<int>>("ACHIEVEMENT_LIST");
        request.Require(ids.Count <= AchievementTable.MostTogether, $"{ids.Count} achievements are too many at once");
        var paid = ids.Except(request.Account.Get<Achieved>().Rewarded).ToList().SelectMany(id => Pay(request, id)).ToList();

        // The bag comes whole, so what lies in it must not be counted again. A coach has no place there.
        request.Tell("USER_INVENTORY", request.Account.Get<Bag>().Items);
        request.Tell("REWARD_LIST", paid.FindAll(reward => reward.TYPE == RewardTypes.REWARD_COACH));
    }

    static List<GameItemReward> Pay(Request request, int id)
    {
        var account = request.Account;
        var row = AchievementTable.Instance.Get(id);
        request.Require(row is { IsMission: false }, $"There is no achievement {id}");
        request.Require(IsOpen(account, row!) && AchievementProgress.IsReached(account, row!), $"Achievement {id} is not reached", ExceptionCodes.ACHIEVEMENT_NOT_NOW);
        account.Change<Achieved>().Rewarded.Add(id);
        account.Did(Deed.Achieve, detail: id);
        if (!row!.ToMailPost)
            return [.. (row.Rewards ?? []).SelectMany(reward => account.Give(reward, request.Now))];

        row.Rewards?.ForEach(reward => account.Post(row.Desc is { Length: > 0 } own ? own : "Mail_Achievement", reward));
        return [];
    }

    static bool IsOpen(Account account, AchievementData row) =>
        !AchievementTable.Instance.Exists(row.UnlockID) || account.Get<Achieved>().Rewarded.Contains(row.UnlockID);

    /// <summary>The client ends the key with a blank.</summary>
    static void Register(Request request, List<int> ids) => request.Tell("ACHIEVEMENT_LIST ", ids.Where(AchievementTable.Instance.Exists)
        .Select(id => new AchievementStatus { AchievementID = id, isRewarded = request.Account.Get<Achieved>().Rewarded.Contains(id) }).ToList());
}

/// <summary>The achievements that a player was paid for. They are kept for ever: parts of the game open by them.</summary>
public sealed class Achieved
{
    [JsonAttrib] public List<int> Rewarded { get; set; } = [];
}
