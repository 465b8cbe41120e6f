using System.Globalization;

namespace Bouts;

/// <summary>Bouts that are recorded and played back.</summary>
static class Proofs
{
    public static void Make(string folder, int share, int of, int most)
    {
        for (var seed = 1 + share; seed <= most; seed += of)
        {
            var proof = ReplayProof.Of(folder, seed);
            Console.WriteLine(string.Create(
                CultureInfo.InvariantCulture, $"{Helpers.Mark}{seed}\t{proof.Folded:0.0}\t{proof.Shown:0.0}\t{proof.Stray:0.0}\t{proof.Step:0.0}\t{proof.Bytes}\t{proof.Seconds:0}\t{proof.Faults}"));
        }
    }

    /// <returns>0 when all records show their bouts as they were.</returns>
    public static int Tell(List<string> lines, int wanted)
    {
        var proofs = lines.Select(line => line.Split('\t')).OrderBy(parts => Number(parts[0])).ToList();
        foreach (var parts in proofs.Where(parts => parts[7].Length > 0))
            Console.WriteLine($"seed {parts[0]}: {parts[7]}");
        if (proofs.Count == 0)
            return 1;

        var good = proofs.Count(parts => parts[7].Length == 0);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{good} of {wanted} bouts are seen again as they were"));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"points off at worst: {proofs.Max(parts => Number(parts[1]))} in the record, {proofs.Max(parts => Number(parts[2]))} on the screen; tenths of a metre beside the place: {proofs.Max(parts => Number(parts[3]))}, from one frame to the next: {proofs.Max(parts => Number(parts[4]))}"));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"bytes: {proofs.Average(parts => Number(parts[5])):0} on average, {proofs.Max(parts => Number(parts[5]))} at most"));
        return good == wanted ? 0 : 1;
    }

    /// <summary>On a tape only commands and results are kept, so the match is fought again.</summary>
    /// <returns>0 when all ended as they had.</returns>
    public static int PlayTapes(string folder, int most)
    {
        var good = 0;
        for (var seed = 1; seed <= most; seed++)
        {
            var (live, tape) = TapeRun.Record(folder, seed, new(1001, 2 + (seed % 7), Skills: [601, 902]), new(1006, 2 + (seed % 6), Skills: [601, 902]));
            var again = TapeRun.Play(folder, tape);
            var isSame = again with { Seconds = live.Seconds, Fingerprint = live.Fingerprint } == live;
            good += isSame ? 1 : 0;
            Console.WriteLine($"{seed}\t{tape.ActionList!.Count} entries\t{Ending(live)}{(isSame ? "" : $" became {Ending(again)}")}\t{live.Seconds:0} s and {again.Seconds:0} s");
        }
        return good == most ? 0 : 1;

        static string Ending(BoutResult bout) =>
            $"{(bout.PlayerWins ? "won" : "lost")} {(bout.IsKnockOut ? "by knock-out" : "on points")} in round {bout.Rounds}, down {bout.PlayerDowns} and {bout.EnemyDowns} times";
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
