namespace Bouts;

/// <summary>Bouts that are recorded and played back.</summary>
static class Proofs
{
    /// <param name="Same">It ended as it had.</param>
    sealed record Tape(string Told, bool Same);

    /// <returns>0 when all records show their bouts as they were.</returns>
    public static int Replay(int times) => Helpers.Fight([.. Enumerable.Range(1, times)], seed => ReplayProof.Of(Helpers.Folder, seed), proofs =>
    {
        foreach (var proof in proofs.Where(proof => proof.Faults.Length > 0))
            Console.WriteLine($"seed {proof.Seed}: {proof.Faults}");
        var good = proofs.Count(proof => proof.Faults.Length == 0);
        Console.WriteLine($"{good} of {times} bouts are seen again as they were");
        Console.WriteLine($"points off at worst: {proofs.Max(proof => proof.Folded):0.0} in the record, {proofs.Max(proof => proof.Shown):0.0} on the screen; "
            + $"tenths of a metre beside the place: {proofs.Max(proof => proof.Stray):0.0}, from one frame to the next: {proofs.Max(proof => proof.Step):0.0}");
        Console.WriteLine($"bytes: {proofs.Average(proof => proof.Bytes):0} on average, {proofs.Max(proof => proof.Bytes)} at most");
        return good == times;
    });

    /// <summary>On a tape only commands and results are kept, so the match is fought again.</summary>
    /// <returns>0 when all ended as they had.</returns>
    public static int PlayTapes(int times) => Helpers.Fight([.. Enumerable.Range(1, times)], seed =>
    {
        var (live, tape) = TapeRun.Record(Helpers.Folder, seed, new(1001, 2 + (seed % 7), Skills: [601, 902]), new(1006, 2 + (seed % 6), Skills: [601, 902]));
        var again = TapeRun.Play(Helpers.Folder, tape);
        var isSame = again with { Seconds = live.Seconds, Fingerprint = live.Fingerprint } == live;
        return new Tape($"{seed}\t{tape.ActionList!.Count} entries\t{Ending(live)}{(isSame ? "" : $" became {Ending(again)}")}\t{live.Seconds:0} s and {again.Seconds:0} s", isSame);
    }, tapes =>
    {
        tapes.ForEach(static tape => Console.WriteLine(tape.Told));
        return tapes.All(tape => tape.Same);
    });

    /// <summary>Plays the beginning of a bout in a window and without one.</summary>
    /// <returns>0 when both are the same.</returns>
    public static int Draw(int seed, int seconds)
    {
        var (drawn, unseen) = (Plan.Of(seed).Play(Helpers.Folder, draws: true, seconds), Plan.Of(seed).Play(Helpers.Folder, seconds: seconds));
        Console.WriteLine(drawn == unseen ? "It is the same, drawn or not." : $"Drawn: {drawn}\nUnseen: {unseen}");
        return drawn == unseen ? 0 : 1;
    }

    static string Ending(BoutResult bout) =>
        $"{(bout.PlayerWins ? "won" : "lost")} {(bout.IsKnockOut ? "by knock-out" : "on points")} in round {bout.Rounds}, down {bout.PlayerDowns} and {bout.EnemyDowns} times";
}
