using Game.Tests.Net;

namespace Game.Tests.Features;

/// <summary>Gear that boxers lend each other for a series.</summary>
public sealed class GearLoanTests : ClientTests
{
    /// <summary>The last swap is undone first: else two boxers would end up in each other's gear. Who is away gives his back another time.</summary>
    [Test]
    public void EverybodyGetsHisOwnGearBack()
    {
        var (swaps, isAway) = (new List<string>(), true);
        _client.server.onRequest = (_, body) =>
        {
            swaps.Add($"{(int)body["MAIN_CHARACTER_ID"]!}-{(int)body["TARGET_CHARACTER_ID"]!}");
            return isAway && swaps.Count == 2 ? """{"RESULT":1}""" : """{"RESULT":0}""";
        };

        // What three boxers of a series have lent each other, as the device keeps it.
        CommonUtil.SetString("LEAGUEUP_GEAR_LOANS", "1001-1006,1002-1001,1006-1002");
        for (var visit = 0; visit < 2; visit++)
        {
            GearLoans.GiveBack();
            for (var answers = 0; answers < 3; answers++)
                _client.Run();
            isAway = false;
        }

        Assert.That(swaps, Is.EqualTo(["1006-1002", "1002-1001", "1002-1001", "1001-1006"]));
    }

    /// <summary>The way back to the title drops the request, and nobody is called back.</summary>
    [Test]
    public void GearComesBackAfterTheNextLogin()
    {
        _client.server.GrantAll();
        CommonUtil.SetString("LEAGUEUP_GEAR_LOANS", "1001-1006");
        GearLoans.GiveBack();
        QuorinsKitController.Instance.Reset();

        GearLoans.Init(new());
        GearLoans.GiveBack();
        _client.Run();

        Assert.That(CommonUtil.GetString("LEAGUEUP_GEAR_LOANS"), Is.Empty);
    }
}
