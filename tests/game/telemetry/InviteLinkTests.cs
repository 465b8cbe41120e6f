using Engine.Tests;

namespace Game.Tests.Telemetry;

public sealed class InviteLinkTests
{
    /// <summary>Anybody can write a link, and the server is told the number.</summary>
    [TestCase("korvane://join/?ID=Ace%20Boxer&MemberIdx=77", "Ace Boxer", "77")]
    [TestCase("korvane://join/?ID=Ace&MemberIdx=-77", "", "")]
    [TestCase("korvane://join/?ID=Ace&MemberIdx=7;drop", "", "")]
    [TestCase("korvane://join/?ID=&MemberIdx=77", "", "")]
    [TestCase("korvane://join/?ID=Ace", "", "")]
    public void ALinkTellsWhoInvited(string link, string name, string number)
    {
        using var loop = new TestLoop(new LoopOptions { device = new Dictionary<string, string> { ["link"] = link } });
        _ = new InviteLinkTool();
        loop.Step();

        Assert.That((InviteLinkTool.GetInviter(InviteLinkTool.m_inviterKey), InviteLinkTool.GetInviter(InviteLinkTool.m_inviterIdxKey)), Is.EqualTo((name, number)));
    }
}
