namespace Server;

/// <summary>
/// Remembers what the coach has told a player already where he was new, and by which marks he was led. Marks come in sets, one after the other:
/// the client says when one begins and when it is done.
/// </summary>
public sealed class Lessons : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestEndTutorial, End);
        table.On(ZRServiceAddress.url_requestGetIndicator, TellIndicators);
        table.On(ZRServiceAddress.url_requestSetIndicator, request =>
        {
            var id = request.Int("SET_INDICATOR_ID");
            request.Require(TutorialTable.Instance.GetIndicatorSetData(id) != null, "There are no such marks");
            request.Account.Change<HeardLessons>().Marks = new() { indicator_ID = id };
            TellIndicators(request);
        });
        table.On(ZRServiceAddress.url_requestStartIndicator, request =>
        {
            var current = Current(request.Account, "START_INDICATOR_ID", request);
            request.Account.Change<HeardLessons>().Marks = new() { indicator_ID = current, State = eiNDICATORState.PLAYING };
            TellIndicators(request);
        });
        table.On(ZRServiceAddress.url_requestEndIndicator, request =>
        {
            var (current, heard) = (Current(request.Account, "END_INDICATOR_ID", request), request.Account.Change<HeardLessons>());
            if (!heard.DoneMarks.Contains(current))
                heard.DoneMarks.Add(current);
            heard.Marks = null;
            TellIndicators(request);
        });
    }

    /// <summary>Those that are still to come.</summary>
    public void AddGameData(Request request)
    {
        request.Tell("TUTORIAL_LIST", TutorialTable.Instance.Lessons.Select(row => row.TutorialID).Distinct().Except(request.Account.Get<HeardLessons>().Ids)
            .Select(id => new TutorialProgress { TutorialID = id }).ToList());
        TellIndicators(request);
    }

    /// <summary>Some lessons come with a gift, once.</summary>
    void End(Request request)
    {
        var (account, id) = (request.Account, request.Int("TUTORIAL_ID"));
        request.Require(TutorialTable.Instance.IsExistTutorial(id), "There is no such lesson");
        if (!account.Get<HeardLessons>().Ids.Contains(id))
        {
            account.Change<HeardLessons>().Ids.Add(id);
            if (RewardTable.Instance.GetPackageItem(GiftOf(id)) is { Count: > 0 } gift)
                request.Tell("GEAR_LIST", gift.SelectMany(reward => account.Give(reward, request.Now)).ToList());
        }
        AddGameData(request);
    }

    static int GiftOf(int lesson) =>
        lesson == ConstantTable.Instance[ConstantsType.GearUpgradeTutorialID] ? (int)ConstantTable.Instance[ConstantsType.TutorialGearPackageID]
        : lesson == ConstantTable.Instance[ConstantsType.SponsorGuideTutorialID] ? (int)ConstantTable.Instance[ConstantsType.SponsorGuidePackageID] : 0;

    static void TellIndicators(Request request)
    {
        request.Tell("INDICATOR_LIST", request.Account.Get<HeardLessons>().DoneMarks.ConvertAll(id => new IndicatorList { indicator_ID = id }));
        request.Tell("CURRENT_INDICATOR_STATE", StateOf(request.Account));
    }

    static int Current(Account account, string key, Request request)
    {
        var id = request.Int(key);
        request.Require(id == StateOf(account).indicator_ID, "Other marks have their turn");
        return id;
    }

    /// <summary>Without marks of his own the player gets the next that he was not led by.</summary>
    static IndicatorProgress StateOf(Account account)
    {
        var heard = account.Get<HeardLessons>();
        return heard.Marks ?? new() { indicator_ID = TutorialTable.Instance.IndicatorSets.Find(row => !heard.DoneMarks.Contains(row.IndicatorSetID))?.IndicatorSetID ?? 0 };
    }
}

public sealed class HeardLessons
{
    [JsonAttrib] public List<int> Ids { get; set; } = [];

    /// <summary>Sets of marks that have led the player, and the one that does now.</summary>
    [JsonAttrib] public List<int> DoneMarks { get; set; } = [];
    [JsonAttrib] public IndicatorProgress? Marks { get; set; }
}
