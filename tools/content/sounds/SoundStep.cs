namespace ContentBuilder.Sounds;

/// <summary>
/// Synthesises sounds. Each is a list of layers; the first key of a layer names its voice, and `at`, `level`, `times` and `every`
/// say when, how loud and how often it comes.
/// </summary>
public sealed class SoundStep : IBuildStep
{
    public IReadOnlyList<string> Sources => ["sounds/**/*.yaml"];

    public void Build(BuildJob job)
    {
        var file = job.Source.ReadYaml();
        var folder = file["folder"]?.text ?? throw file.Fault("the file names no 'folder' for its sounds");
        Parallel.ForEach(file.map.Where(entry => entry.Key != "folder"), entry =>
        {
            var (name, value) = entry;
            var takes = value["takes"]?.To<int>() ?? 1;
            for (var take = 0; take < takes; take++)
            {
                var seed = name.Aggregate(17 + take, (hash, letter) => unchecked(hash * 31 + letter));
                var tape = value["tracks"] == null ? Layers(value, new(seed)) : Music.Play(value, new(seed));
                if (value["loop"]?.To<float>() is { } overlap)
                    tape.Loop(overlap);
                var wave = tape.ToWave(value["loud"]?.To<float>() ?? 0.8f);
                job.Add<Recording>($"{folder}/{name}{(takes > 1 ? $"_{take + 1}" : "")}", writer => writer.Write(wave));
            }
        });
    }

    static Tape Layers(DataValue sound, RandomSource chance)
    {
        var tape = new Tape(0);
        foreach (var layer in sound["layers"]?.list ?? throw sound.Fault("a sound needs layers or tracks"))
        {
            var (times, every) = (layer["times"]?.To<int>() ?? 1, Pair(layer["every"], 0));
            var (at, level) = (layer["at"]?.To<float>() ?? 0, Pair(layer["level"], 1));
            for (var i = 0; i < times; i++)
            {
                var (voice, setting) = layer.map[0];
                tape.Mix(Speak(voice, setting, chance), at, chance.Range(level.from, level.to));
                at += chance.Range(every.from, every.to);
            }
        }
        return tape.InRoom(sound["room"]?.To<float>() ?? 0, sound["echo"]?.To<float>() ?? 1.6f);
    }

    static Tape Speak(string voice, DataValue setting, RandomSource chance)
    {
        var seconds = setting["for"]?.To<float>() ?? throw setting.Fault($"'{voice}' does not say how long: for");
        var pitch = Pair(setting["pitch"], 200);
        return voice switch
        {
            "thud" => Voices.Thud(pitch.from * chance.Range(0.94f, 1.06f), pitch.to, seconds, setting["hard"]?.To<float>() ?? 0.2f),
            "noise" => Voices.Noise(chance, Pair(setting["low"], 80), Pair(setting["high"], 2000), seconds, setting["attack"]?.To<float>() ?? 0.001f, setting["steady"] == null),
            "ring" => Voices.Ring(chance.Range(pitch.from, pitch.to), setting["partials"]?.To<float[]>() ?? [1, 2.76f, 5.4f, 8.93f], seconds),
            "horn" => Voices.Horn(pitch.from, seconds),
            "string" => Voices.String(chance, pitch.from, seconds),
            _ => throw setting.Fault($"there is no voice '{voice}'{Nearest.Hint(voice, ["thud", "noise", "ring", "horn", "string"])}"),
        };
    }

    /// <summary>One number, or two.</summary>
    static (float from, float to) Pair(DataValue? value, float otherwise) =>
        value == null ? (otherwise, otherwise) : value.isList ? (value.list[0].To<float>(), value.list[^1].To<float>()) : (value.To<float>(), value.To<float>());
}
