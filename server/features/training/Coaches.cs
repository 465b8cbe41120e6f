namespace Server;

/// <summary>The coaches of a player. One is always there: the one who trains skills.</summary>
public sealed class Coaches : IFeature
{
    const int SkillCoach = 0;

    public void AddTo(RequestTable table) =>
        table.On("Training/requestCoaches", request => request.Tell("COACH_LIST", request.Account.Get<CoachList>().Coaches));

    public void AddGameData(Request request) => request.Tell("COACHES", request.Account.Get<CoachList>().Coaches);

    public void StartAccount(Account account, DateTime now) => account.Change<CoachList>().Coaches.Add(new() { Coach_ID = SkillCoach });
}

public sealed class CoachList
{
    [JsonAttrib] public List<CoachStatus> Coaches { get; set; } = [];
}
