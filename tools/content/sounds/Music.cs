namespace ContentBuilder.Sounds;

/// <summary>
/// Plays scores. A track is a line of sixteenths: a note, `x` for a stroke, `-` to let it sound on, `.` for a rest; `|` only helps
/// the eye. A line that is shorter than the piece begins again.
/// </summary>
static class Music
{
    public static Tape Play(DataValue piece, RandomSource chance)
    {
        var step = 60 / (piece["tempo"]?.To<float>() ?? 100) / 4;
        var steps = (piece["bars"]?.To<int>() ?? 4) * 16;
        var swing = piece["swing"]?.To<float>() ?? 0;
        var tape = new Tape(steps * step);
        foreach (var (instrument, score) in piece["tracks"]!.map)
        {
            var notes = score.text.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries);
            for (var i = 0; i < steps; i++)
            {
                var note = notes[i % notes.Length];
                if (note is "." or "-")
                    continue;
                var length = 1;
                while (i + length < steps && notes[(i + length) % notes.Length] == "-")
                    length++;
                var (voice, level) = Note(instrument.Split(' ')[0], note, length * step, chance, score);
                tape.Mix(voice, i * step + (i % 2 == 1 ? swing * step : 0), level * chance.Range(0.9f, 1.1f));
            }
        }

        // What rings beyond the end belongs to the beginning of the next turn.
        var (room, whole) = (tape.InRoom(piece["room"]?.To<float>() ?? 0.25f, 1.1f).Samples, (int)(steps * step * Tape.Rate));
        for (var i = whole; i < room.Length; i++)
            room[(i - whole) % whole] += room[i];
        var loop = new Tape(0);
        loop.Mix(new Tape(steps * step));
        room.AsSpan(0, Math.Min(whole, loop.Samples.Length)).CopyTo(loop.Samples);
        return loop;
    }

    static (Tape, float) Note(string instrument, string note, float seconds, RandomSource chance, DataValue score) => instrument switch
    {
        "drum" => (Voices.Thud(150, 48, 0.32f), 0.9f),
        "tom" => (Voices.Thud(Voices.PitchOf(note == "x" ? "A2" : note) * 1.6f, Voices.PitchOf(note == "x" ? "A2" : note) * 0.9f, 0.35f, 0.1f), 0.6f),
        "snare" => (Voices.Noise(chance, (300, 300), (6500, 3000), 0.16f, 0.001f).Mix(Voices.Thud(230, 160, 0.12f), 0, 0.6f), 0.42f),
        "brush" => (Voices.Noise(chance, (2500, 2500), (9000, 8000), 0.07f, 0.004f), 0.16f),
        "clap" => (Voices.Noise(chance, (700, 700), (3500, 2500), 0.12f, 0.002f), 0.32f),
        "bass" => (Voices.String(chance, Voices.PitchOf(note), seconds + 0.15f), 0.75f),
        "brass" => (Voices.Horn(Voices.PitchOf(note), seconds), 0.26f),
        _ => throw score.Fault($"nobody plays '{instrument}'"),
    };
}
