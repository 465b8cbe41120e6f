namespace ContentBuilder.Build;

/// <summary>What one job left behind, and from what.</summary>
sealed record JobResult(string Fingerprint, string[] Needs, AssetEntry[] Assets, string[] Files, string[] Faults);

/// <summary>What the last build saw and made. It lies beside the results, so deleting <c>.built/</c> forgets everything.</summary>
sealed class BuildState
{
    const int Format = 1;

    /// <summary>Identifies the programs that built.</summary>
    public string Code { get; init; } = "";
    public Dictionary<string, (FileStamp stamp, string hash)> Files { get; init; } = [];
    public Dictionary<string, JobResult> Jobs { get; init; } = [];

    /// <summary>Faults that belong to no job, such as two assets of one name.</summary>
    public string[] Faults { get; init; } = [];

    public IEnumerable<string> AllFaults => Jobs.OrderBy(j => j.Key, StringComparer.Ordinal).SelectMany(j => j.Value.Faults).Concat(Faults);

    /// <summary>A state that is missing, damaged or of another version is an empty one: everything is built anew.</summary>
    public static BuildState Read(string path)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(File.ReadAllBytes(path)));
            if (reader.ReadInt32() != Format)
                return new();
            return new()
            {
                Code = reader.ReadString(),
                Files = Many(() => (reader.ReadString(), (new FileStamp(reader.ReadInt64(), reader.ReadInt64()), reader.ReadString())))
                    .ToDictionary(f => f.Item1, f => f.Item2),
                Jobs = Many(() => (reader.ReadString(), new JobResult(reader.ReadString(), Texts(),
                    Many(() => new AssetEntry(reader.ReadString(), reader.ReadString(), reader.ReadString(), reader.ReadInt32(), reader.ReadInt32())),
                    Texts(), Texts()))).ToDictionary(j => j.Item1, j => j.Item2),
                Faults = Texts(),
            };

            string[] Texts() => Many(reader.ReadString);

            T[] Many<T>(Func<T> one)
            {
                var all = new T[reader.ReadInt32()];
                for (var i = 0; i < all.Length; i++)
                    all[i] = one();
                return all;
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or OverflowException)
        {
            return new();
        }
    }

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream);
        writer.Write(Format);
        writer.Write(Code);
        Many(Files, f =>
        {
            writer.Write(f.Key);
            writer.Write(f.Value.stamp.Size);
            writer.Write(f.Value.stamp.Time);
            writer.Write(f.Value.hash);
        });
        Many(Jobs, j =>
        {
            writer.Write(j.Key);
            writer.Write(j.Value.Fingerprint);
            Many(j.Value.Needs, writer.Write);
            Many(j.Value.Assets, a =>
            {
                writer.Write(a.Type);
                writer.Write(a.Path);
                writer.Write(a.File);
                writer.Write(a.Offset);
                writer.Write(a.Length);
            });
            Many(j.Value.Files, writer.Write);
            Many(j.Value.Faults, writer.Write);
        });
        Many(Faults, writer.Write);

        void Many<T>(IReadOnlyCollection<T> all, Action<T> one)
        {
            writer.Write(all.Count);
            foreach (var item in all)
                one(item);
        }
    }
}
