using System.Globalization;
using System.Numerics;
using Engine;

namespace Bouts;

static class Snapshot
{
    public static void Run(string folder, int level)
    {
        using var loop = new GameLoop(new() { contentFolder = folder, seed = 3, hasWindow = false, width = 320, height = 200, utcStart = new(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc) });
        InGameEventBusManager.Instance.RemoveAll();
        BoutStage.LoadRing();
        loop.Step(1 / 60f);
        var bout = Bout.Open(() => (new(1001, 0, level), new(1006, 0, level)));
        GameManager.SetAutoMode(false);
        Sight.isWatched = true;
        void Step() { loop.Step(1 / 60f); }
        while (!GameManager.rounding) Step();
        AiManager.instance.SetAgentEnabled(GameManager.enemy, false); AiManager.instance.SetAgentEnabled(GameManager.player, false);
        foreach (var who in new[] { GameManager.player!, GameManager.enemy! })
            foreach (var cmd in new[] { CommandID.Jab_L, CommandID.Jab_R, CommandID.Hook_L, CommandID.Hook_R, CommandID.Uppercut_L, CommandID.Uppercut_R, CommandID.Evade_L, CommandID.Block })
            {
                GameManager.player!.Command(CommandID.Idle); GameManager.enemy!.Command(CommandID.Idle);
                for (var i = 0; i < 150; i++) Step();
                foreach (var b in new[] { GameManager.player!, GameManager.enemy! }) { b.curHP = b.maxHP; b.curDP = b.maxHP; }
                var other = who == GameManager.player ? GameManager.enemy! : GameManager.player!;
                string[] bones = ["Hand_L", "Hand_R", "Head", "Foot_L", "Foot_R"];
                Vector3 At(string bone) => who.FindTransform(bone) is { } t ? Vector3.Transform(t.position - who.transform.position, Quaternion.Inverse(who.transform.rotation)) : default;
                // sway of the idle pose within a quarter second
                var rest = bones.Select(At).ToArray(); float sway = 0;
                for (var i = 0; i < 15; i++) { Step(); sway = Math.Max(sway, bones.Select((b, n) => Vector3.Distance(At(b), rest[n])).Max()); }
                rest = [.. bones.Select(At)];
                var dp = other.curDP; var log = new List<string>(); int first = 0, five = 0, clear = 0, land = 0;
                who.Command(cmd);
                for (var f = 1; f <= 60; f++)
                {
                    Step();
                    var d = bones.Select((b, n) => Vector3.Distance(At(b), rest[n])).ToArray();
                    var most = d.Max();
                    if (first == 0 && most > 0.5f) first = f;
                    if (five == 0 && most > 1.5f) five = f;
                    if (clear == 0 && most > 3f) clear = f;
                    if (land == 0 && other.curDP < dp) land = f;
                    if (f % 3 == 0 && f <= 45) log.Add(string.Create(CultureInfo.InvariantCulture, $"{most:0.0}"));
                }
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{(who == GameManager.player ? "player" : "enemy")} lv{level} {cmd}: sway {sway:0.00}; >5 cm after {first * 1000 / 60} ms, >15 cm {five * 1000 / 60} ms, >30 cm {clear * 1000 / 60} ms, lands {land * 1000 / 60} ms, delay {who.hitBeginDelay:0.000}; every 50 ms: {string.Join(' ', log)}"));
            }
    }
}
