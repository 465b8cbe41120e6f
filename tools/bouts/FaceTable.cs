/*
 * Measures in how many frames the player's head lies near the line from the camera to the
 * opponent's face. Watch plays one seeded bout frame by frame and counts frames, and hidden ones,
 * for each pair of states; Fight adds up the counts of the bouts and prints the worst pairs first.
 */
using System.Numerics;
using Engine;

namespace Bouts;

/// <summary>How often the player's own head hides the face of the other, whom he must read, by what both do.</summary>
static class FaceTable
{
    /// <summary>Half of a head is so wide.</summary>
    const float Head = 2.2f;

    const string Place = "Root/Hips/Spine1/Spine2/Chest/Neck/Head";

    /// <param name="Doing">What both do.</param>
    sealed record Seen(string Doing, int Frames, int Hidden);

    public static int Fight(int times) => Helpers.Fight([.. Enumerable.Range(1, times)], Watch, bouts =>
    {
        var all = bouts.SelectMany(bout => bout).ToList();
        // Pairs that never hid the face get no row, yet their frames still count in the last row,
        // "all".
        var rows = all.GroupBy(one => one.Doing).Select(these => Sum(these.Key, these)).Where(row => row.Hidden > 0);
        foreach (var row in rows.OrderByDescending(row => row.Hidden).Append(Sum("all", all)))
            Console.WriteLine($"{row.Doing,-40}{100f * row.Hidden / row.Frames,5:0} % of {row.Frames / 60f,6:0.0} s");

        static Seen Sum(string name, IEnumerable<Seen> these) => new(name, these.Sum(one => one.Frames), these.Sum(one => one.Hidden));
    });

    static IEnumerable<Seen> Watch(int seed)
    {
        var all = new Dictionary<string, (int frames, int hidden)>();
        using var loop = BoutStage.OpenRing(new() { contentFolder = Helpers.Folder, seed = seed, hasWindow = false });
        var (player, isOver) = (Fingers.Of("reader:250:15", seed), false);
        var bout = Bout.Open(static () => (new(1001, Level: 20), new(1006, 7, Level: 20)));
        bout.onDecided = () => !(isOver = true);
        while (!isOver)
        {
            loop.Step(BoutRun.Frame);
            player.Frame();
            // Only frames in which both stand and box count: pauses between rounds, sequences and
            // knock-downs would distort the share.
            if (!GameManager.rounding || SequenceManager.isPlaying || GameManager.player is not { isDown: false } me || GameManager.enemy is not { isDown: false } him)
                continue;

            var doing = $"{me.curState}{(me.curState is BoxerState.Evade ? $" {me.curSide}" : "")}, the other {him.curState}";
            var (frames, hidden) = all.GetValueOrDefault(doing);
            all[doing] = (frames + 1, hidden + (Hides(me.transform, him.transform) ? 1 : 0));
        }
        return [.. all.Select(one => new Seen(one.Key, one.Value.frames, one.Value.hidden))];
    }

    static bool Hides(Transform me, Transform him)
    {
        var (eye, own, face) = (GameCamera.instance.cameraTM!.position, me.Find(Place)!.position, him.Find(Place)!.position);
        var way = Vector3.Normalize(face - eye);
        // Takes from the way to the own head the part that runs along the line of sight; what
        // remains is its distance from that line. With the eye at 0, the face at (0, 0, 10) and
        // the head at (1, 0, 4), (1, 0, 0) remains, and 1 < 2.2 hides the face. At (3, 0, 4) it
        // would be 3 and the face free.
        return (own - eye - way * Vector3.Dot(own - eye, way)).Length() < Head;
    }
}
