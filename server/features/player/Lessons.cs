namespace Server;

/// <summary>Remembers what the coach has told a player already where he was new.</summary>
public sealed class Lessons : IFeature
{
    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.url_requestEndTutorial, request =>
    {
        var id = request.Int("TUTORIAL_ID");
        request.Require(TutorialTable.Instance.IsExistTutorial(id), "There is no such lesson");
        if (!request.Account.Get<HeardLessons>().Ids.Contains(id))
            request.Account.Change<HeardLessons>().Ids.Add(id);
        AddGameData(request);
    });

    /// <summary>Those that are still to come.</summary>
    public void AddGameData(Request request) => request.Tell("TUTORIAL_LIST",
        TutorialTable.Instance.Lessons.Select(row => row.TutorialID).Distinct().Except(request.Account.Get<HeardLessons>().Ids)
            .Select(id => new TutorialProgress { TutorialID = id }).ToList());
}

public sealed class HeardLessons
{
    [JsonAttrib] public List<int> Ids { get; set; } = [];
}
