using Engine;

namespace Game.Tests.Fight.Tales;

/// <summary>Who stands behind the screens, and where.</summary>
public sealed class PlaceTests
{
    /// <summary>However the player comes there, and whether the screen knows already what it asks for at first.</summary>
    [Test]
    public void EverybodyStandsWhereHeStoodBefore()
    {
        using var ring = WholeRing.OfAnyKind(1001, 1002);
        var scenes = GameSceneTable.Instance.scenes.Where(scene => scene is { canBack: true, panelName.Length: > 0 }).Select(scene => scene.name).ToArray();
        var first = scenes.SelectMany(scene => Visit(scene, isFirst: true)).ToArray();
        var again = scenes.Reverse().SelectMany(scene => Visit(scene, isFirst: false)).ToArray();
        GameModeManager.instance.Leave();
        Assert.That(first, Has.Length.GreaterThan(50));
        Assert.That(again, Is.EquivalentTo(first));

        string[] Visit(string scene, bool isFirst)
        {
            if (isFirst)
                (ring.isServerSlow, ring.server.onRequest) = (true, (_, _) => null);
            GameManager.Goto(scene);
            ring.Until(() => GameManager.sceneManager!.isDone);
            ring.server.GrantAll();
            foreach (var call in ring.server.calls.Where(call => !call.Reply.Task.IsCompleted).ToArray())
                call.Answer("""{ "RESULT": 0 }""");
            ring.isServerSlow = false;
            ring.Run(0.3f);
            return [.. new[] { ring.Player, ring.Enemy }.SelectMany(boxer => boxer.transform.parent!).Distinct().Where(one => GameManager.curSceneName == scene && one.sceneObject.isShown)
                .Select(one => $"{scene}: {one.sceneObject.name} at {Say(one.position)}, looks to {Say(10 * one.forward)}")];
        }

        static string Say(Vector3 place) => $"{(int)MathF.Round(place.X)} {(int)MathF.Round(place.Z)}";
    }
}
