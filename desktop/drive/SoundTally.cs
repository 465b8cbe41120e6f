using System.Diagnostics;
using System.Reflection;
using Engine;

namespace Desktop;

/// <summary>Counts what the game asks to be heard: what nobody hears, what sounds over itself, and what goes on for ever.</summary>
sealed class SoundTally
{
    readonly Dictionary<string, Row> _rows = new(StringComparer.OrdinalIgnoreCase);
    readonly List<(PlayingSound sound, Row row, double begun)> _loops = [];
    readonly string _file;
    readonly double _begun = Clock.realTime;

    public SoundTally(string file)
    {
        _file = file;
        Sounds.onAsked += Note;
    }

    void Note(string id, PlayingSound? sound, bool begins)
    {
        var row = _rows.GetOrAdd(id);
        row.Asked++;
        if (sound == null)
        {
            row.Missing ??= new StackTrace().GetFrames().Select(frame => frame.GetMethod()).FirstOrDefault(method => method?.Module.Assembly == typeof(SoundManager).Assembly);
            return;
        }
        row.Most = Math.Max(row.Most, Sounds.Count(id));
        if (!begins)
            return;
        row.Played++;
        EndOf(sound);
        if (sound.loops)
            _loops.Add((sound, row, Clock.realTime));

        // Half a second is what an ear takes together.
        row.Lately.Enqueue(Clock.realTime);
        while (row.Lately.Peek() < Clock.realTime - 0.5)
            row.Lately.Dequeue();
        row.Densest = Math.Max(row.Densest, row.Lately.Count);
    }

    /// <summary>A loop has ended when somebody looks, or when the same playing serves anew.</summary>
    void EndOf(PlayingSound? next) => _loops.RemoveAll(loop =>
    {
        loop.row.Longest = Math.Max(loop.row.Longest, Clock.realTime - loop.begun);
        return !loop.sound.isPlaying || loop.sound == next;
    });

    public void Write()
    {
        EndOf(null);
        var minutes = (Clock.realTime - _begun) / 60;
        string[] head = [FormattableString.Invariant($"{minutes:0} minutes of the game"), $"{"sound",-32}{"asked",8}{"played",8}{"at once",9}{"in 0.5 s",10}{"longest s",11}"];
        File.WriteAllLines(_file, [.. head, .. _rows.OrderByDescending(row => row.Value.Asked).Select(row =>
            $"{row.Key,-32}{row.Value.Asked,8}{row.Value.Played,8}{row.Value.Most,9}{row.Value.Densest,10}{(row.Value.Longest > 0 ? $"{row.Value.Longest:0}" : ""),11}{(row.Value.Missing is { } asker ? $"   there is none for {asker.DeclaringType}.{asker.Name}" : "")}")]);
    }

    sealed class Row
    {
        public int Asked, Played, Most, Densest;
        public double Longest;
        public MethodBase? Missing;
        public readonly Queue<double> Lately = new();
    }
}
