using System.Numerics;
using Engine;

namespace Bouts;

/// <summary>How often the player's own head hides the face of the other, whom he must read, by what both do.</summary>
static class FaceTable
{
    /// <summary>Half of a head is so wide.</summary>
    const float Head = 2.2f;

    const string Place = "Root/Hips/Spine1/Spine2/Chest/Neck/Head";

    public static void Tell(string folder, int bouts)
    {
        var all = new Dictionary<string, (int frames, int hidden)>();
        for (var seed = 1; seed <= bouts; seed++)
        {
            using var loop = BoutStage.OpenRing(new() { contentFolder = folder, seed = seed, hasWindow = false });
            var (player, isOver) = (Fingers.Of("reader:250:15", seed), false);
            var bout = Bout.Open(static () => (new(1001, Level: 20), new(1006, 7, Level: 20)));
            bout.onDecided = () => !(isOver = true);
            while (!isOver)
            {
                loop.Step(BoutRun.Frame);
                player.Frame();
                if (!GameManager.rounding || SequenceManager.isPlaying || GameManager.player is not { isDown: false } me || GameManager.enemy is not { isDown: false } him)
                    continue;

                var doing = $"{me.curState} {(me.curState is BoxerState.Evade ? me.curSide : "")}, the other {him.curState}";
                var (frames, hidden) = all.GetValueOrDefault(doing);
                all[doing] = (frames + 1, hidden + (Hides(me.transform, him.transform) ? 1 : 0));
            }
        }
        foreach (var (doing, (frames, hidden)) in all.Where(one => one.Value.hidden > 0).OrderByDescending(one => one.Value.hidden))
            Console.WriteLine($"{doing,-40}{100f * hidden / frames,5:0} % of {frames / 60f,5:0.0} s");
        Console.WriteLine($"{"all",-40}{100f * all.Values.Sum(one => one.hidden) / all.Values.Sum(one => one.frames),5:0.0} %");
    }

    static bool Hides(Transform me, Transform him)
    {
        var (eye, own, face) = (GameCamera.instance.cameraTM!.position, me.Find(Place)!.position, him.Find(Place)!.position);
        var way = Vector3.Normalize(face - eye);
        return (own - eye - way * Vector3.Dot(own - eye, way)).Length() < Head;
    }
}
