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
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Helpers.Mark}{seed}\t{proof.Folded:0.0}\t{proof.Shown:0.0}\t{proof.Bytes}\t{proof.Seconds:0}\t{proof.Faults}"));
        }
    }

    /// <returns>0 when all records show their bouts as they were.</returns>
    public static int Tell(List<string> lines, int wanted)
    {
        var proofs = lines.Select(line => line.Split('\t')).OrderBy(parts => Number(parts[0])).ToList();
        foreach (var parts in proofs.Where(parts => parts[5].Length > 0))
            Console.WriteLine($"seed {parts[0]}: {parts[5]}");
        if (proofs.Count == 0)
            return 1;

        var good = proofs.Count(parts => parts[5].Length == 0);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{good} of {wanted} bouts are seen again as they were"));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"points off at worst: {proofs.Max(parts => Number(parts[1]))} in the record, {proofs.Max(parts => Number(parts[2]))} on the screen"));
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"bytes: {proofs.Average(parts => Number(parts[3])):0} on average, {proofs.Max(parts => Number(parts[3]))} at most"));
        return good == wanted ? 0 : 1;
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
