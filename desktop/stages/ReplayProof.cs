using System.Globalization;

namespace Desktop;

/// <summary>Whether a bout can be seen again exactly as it was: fights one, plays its record in several ways, and compares.</summary>
/// <param name="Folded">Points by which the numbers of the record alone were off at worst.</param>
/// <param name="Shown">The same for what a viewer sees.</param>
/// <param name="Stray">How far somebody stood from his place, in tenths of a metre.</param>
/// <param name="Step">The longest of a body from one frame to the next, in the match or in its record.</param>
/// <param name="Faults">Empty when all is as it was.</param>
public sealed record ReplayProof(int Seed, float Folded, float Shown, float Stray, float Step, int Bytes, float Seconds, string Faults)
{
    /// <summary>Of some two thousand. A frame of recovery lies between the record's clock and the match's.</summary>
    const float MostPoints = 4;

    /// <summary>A small step: five places in a second are too few for whoever runs into a clinch.</summary>
    const float MostStray = 3;

    /// <summary>Of somebody who is thrown forward by his own punch. More is a jump.</summary>
    const float MostStep = 3;

    /// <summary>Seconds for all mega punches of a bout: a record may wait for the end of a scene.</summary>
    const float LightLonger = 3;

    /// <summary>It rides on the request for the result.</summary>
    const int MostBytes = 200_000;

    public static ReplayProof Of(string contentFolder, int seed)
    {
        var bout = RecordedBout.Fight(contentFolder, seed);
        var record = bout.Record;
        var shown = ReplayRun.Play(contentFolder, record);
        var mirror = NewReplayManager.SwapPlayers(record);
        var mirrored = ReplayRun.Play(contentFolder, mirror);
        var (text, other) = (JsonMapper.ToJson(record), JsonMapper.ToJson(NewReplayManager.SwapPlayers(mirror)));

        var (folded, (error, stray), end) = (bout.FoldedError(), bout.ShownError(shown), bout.Frames[^1].Bars);
        var faults = new List<string>();
        Need(folded <= MostPoints, $"the record alone is {folded} points off");
        Need(error <= MostPoints, $"the numbers are {error} points off");
        Need(stray <= MostStray, $"somebody stands {stray} beside his place");
        Need(bout.Motion.LongestStep <= MostStep, $"somebody jumps by {bout.Motion.LongestStep}");
        Need(shown.Motion.LongestStep <= MostStep, $"in the record somebody jumps by {shown.Motion.LongestStep}");
        Need(shown.Motion.Light <= bout.Motion.Light + LightLonger, $"mega punches shine for {shown.Motion.Light} seconds, not {bout.Motion.Light}");
        Need(shown.End.From(end) <= MostPoints, $"it ends with {shown.End} in place of {end}");
        Need(Same(record, shown), "events are missing or come in another order");
        Need(shown.Vain + mirrored.Vain == 0, "it waits for something that does not come");
        Need(mirrored.End.Mirror().From(end) <= MostPoints, $"mirrored it ends with {mirrored.End}");
        Need(Same(mirror, mirrored), "mirrored, events are missing or come in another order");
        Need(text == other, "mirrored twice it is another record");
        Need(text.Length < MostBytes, $"it takes {text.Length} bytes");
        foreach (var speed in new[] { 1.5f, 2 })
            Need(Same(record, ReplayRun.Play(contentFolder, record, speed)), string.Create(CultureInfo.InvariantCulture, $"at speed {speed} it is another one"));
        return new(seed, folded, error, stray, Math.Max(bout.Motion.LongestStep, shown.Motion.LongestStep), text.Length, bout.Result.Seconds, string.Join("; ", faults));

        void Need(bool isSo, string otherwise)
        {
            if (!isSo)
                faults.Add(otherwise);
        }
    }

    /// <summary>What came before the match's clock began is moved to its beginning, so times don't count.</summary>
    static bool Same(NewReplayData record, ReplayResult shown) => record.records!.Select(Text).SequenceEqual(shown.Events.Select(e => Text(e.Event.ToRecord())));

    static string Text(NewReplayRecordEvent e) => $"{e.type} {string.Join('|', e.args)}";
}
