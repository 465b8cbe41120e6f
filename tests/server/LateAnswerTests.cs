namespace Server.Tests;

public sealed class LateAnswerTests : ServerTests
{
    /// <summary>What is asked beside the queue may be answered after what was asked later, and the energy that came back meanwhile comes with all gold.</summary>
    [Test]
    public void WhatComesLateTellsNoOldGold()
    {
        _server.Change(account => account.Pay(RewardTypes.REWARD_AP, 5));
        _server.Send(ZRServiceAddress.url_requestMessageList);
        _server.Now += TimeSpan.FromMinutes(6);

        var late = _server.Send(ZRServiceAddress.url_requestSystemMessageList);
        Assert.That((late.ContainsKey("USER_DATA"), late.ContainsKey("HAS_NEWS")), Is.EqualTo((false, true)));

        var next = _server.Send(ZRServiceAddress.url_requestMessageList);
        Assert.That((int?)next["USER_DATA"]?["Stamina"], Is.EqualTo(_server.Account.Get<ProfileData>().Stamina));
        Assert.That(_server.Resend(ZRServiceAddress.url_requestMessageList).ContainsKey("USER_DATA"), Is.True, "the first answer was lost");
        Assert.That(_server.Send(ZRServiceAddress.url_requestSystemMessageList).ContainsKey("HAS_NEWS"), Is.False);
    }
}
