namespace Server;

/// <summary>The best of each division, with their ranks among everybody of today and yesterday.</summary>
public sealed class LeagueBest : IFeature
{
    const int MostBest = 50;

    /// <summary>While all are counted, everybody else waits. So it lasts a while, and only whoever asks stands where he is by now.</summary>
    static readonly TimeSpan _lasts = TimeSpan.FromMinutes(1);

    DateTime counted;
    List<(long Number, long StarPoints)> all = [];
    Dictionary<long, int> yesterday = [];

    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.url_requestDivisionTopRanking, request =>
    {
        if (request.Now < counted || request.Now - counted >= _lasts)
            Count(request);

        var own = (Number: request.Account.MemberIdx, StarPoints: request.Account.Get<ProfileData>().Score);
        var today = People.InOrder(all.Where(one => one.Number != own.Number).Append(own)).Placed(one => one.StarPoints).ToList();
        var best = from one in today
                   group one by TierTable.Instance.GetDivision(one.Row.StarPoints) into division
                   from one in division.Take(MostBest)
                   let person = request.People.Find(one.Row.Number)
                   where person != null
                   select RowOf(person, one.Row.StarPoints, one.Place);
        request.Tell("RANKING_DATA", best.ToList());
        request.Tell("MAX_RANK", MostBest);
        request.Tell("MAX_DIVISION", (int)eDivision.Master);
        request.Tell("MY_DATA", RowOf(request.Account.AsPerson(), own.StarPoints, today.Find(one => one.Row == own).Place));

        DivisionTopRankingProfileData RowOf(Person person, long points, int place) => new()
        {
            MEMBER_IDX = person.Number, SCORE = points, USER_NAME = person.Name, THUMBNAIL_URL = person.Picture, COUNTRY = person.Country, REPLY = person.Greeting,
            TODAY_RANK = place, YESTERDAY_RANK = yesterday.GetValueOrDefault(person.Number, place), TOTAL_USER_COUNT = today.Count,
            profile_frame_id = person.Frame, profile_nick_id = person.Nick,
        };
    });

    void Count(Request request)
    {
        var mornings = StarPoints.OfMorning(request.Accounts);
        List<(long Member, long Points)> players = [.. StarPoints.OfPlayers(request.Accounts)];
        all = request.People.Best(request.Now, players);
        yesterday = request.People.Best(request.Now.AddDays(-1), players.Select(one => (one.Member, mornings.GetValueOrDefault(one.Member, one.Points))))
            .Placed(one => one.StarPoints).ToDictionary(one => one.Row.Number, one => one.Place);
        counted = request.Now;
    }
}
