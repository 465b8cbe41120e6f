namespace Server.Tests;

/// <summary>Whoever stays away: what went on without him, what waits, what is over, and what he has paid for by days.</summary>
public sealed partial class VisitAnswerTests
{
    /// <summary>They say only that he was here, and who else was.</summary>
    static readonly HashSet<string> _ofOthers = [nameof(DivisionSeason), nameof(Groups), nameof(LastVisit), nameof(LoginKeys)];

    /// <summary>From the third week on, days that he has paid for wait for him.</summary>
    [TestCase(20)]
    [TestCase(30)]
    public void Away(int days)
    {
        Become();
        _server.Change(account =>
        {
            account.Change<SubscriptionLetters>().Next = account.Now.Date.AddDays(1);
            account.Change<HiredStaff>().Staff = [new() { id = 1, expired_datetime = account.Now.AddDays(2) }, new() { id = 2, expired_datetime = account.Now.AddDays(-1) }];
            account.Change<Riches>().Add(SuperRichTable.Items.Values.First(row => row is { RewardType: eRewardType.GymPoint, RewardValue: > 0 }).Id, account.Now);
            account.Change<Bag>().Add(90001, 1, account.Now).ExpireDateTime = account.Now.AddDays(3);
        });
        Play($"visits/away{days}", name => !_ofOthers.Contains(name), () =>
        {
            Pass(days);
            Ask(ZRServiceAddress.url_requestGetUnreadMailCount);
        }, onlyNews: true);
    }
}
