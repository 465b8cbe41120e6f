namespace Rules.Tests.Fight;

public sealed class TrophyListTests
{
    /// <summary>Who is next comes first, now below and now above. Whoever stands where the player stands is not offered.</summary>
    [TestCase(300, 2, 0, "200 400")]
    [TestCase(300, 4, 0, "200 400 100 500")]
    [TestCase(250, 2, 0, "100 300")]
    [TestCase(50, 3, 0, "200 300 400")]
    [TestCase(300, 2, 200, "400 100")]
    public void TheNearestComeFirst(int trophy, int count, int played, string expected)
    {
        var list = new TrophyList();
        list.Fill(new[] { 400, 100, 500, 200, 300 }.Select(points => new SearchUserProfile { MemberIdx = points, Trophy = points }));
        var found = new List<SearchUserProfile>();
        list.PickBotData(trophy, found, count, played);
        Assert.That(string.Join(' ', found.Select(one => one.Trophy)), Is.EqualTo(expected));
    }
}
