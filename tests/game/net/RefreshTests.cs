namespace Game.Tests.Net;

public sealed class RefreshTests : ClientTests
{
    [Test]
    public void ShownScreensLookAgainAfterASuccess()
    {
        QuorinsCore.Instance.Init();
        var shown = new SceneObject("shown").Add<Screen>();
        var hidden = new SceneObject("hidden").Add<Screen>();
        hidden.sceneObject.active = false;

        foreach (var code in new[] { 0, 7 })
        {
            QuorinsKitController.Instance.SendPacket("Test/Ask");
            _client.server.last.Answer($$"""{"RESULT":{{code}}}""");
            _client.Run();
        }

        Assert.That((shown.looks, hidden.looks), Is.EqualTo((1, 0)));
    }

    sealed class Screen : SceneComponent
    {
        public int looks;

        [QuorinsService(eQuorinsService.OnRefresh)]
        public void LookAgain() => looks++;
    }
}
