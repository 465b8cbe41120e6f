namespace Rules.Match.Records;

/// <summary>A counter for each punch. Copies share their counters once the first has counted.</summary>
public struct GameResultAttackType
{
    /// <summary>Jab, hook, uppercut; none until the first count.</summary>
    [JsonAttrib(Name = "Values")] public int[]? values;

    public int jab { readonly get => this[0]; set => this[0] = value; }

    public int hook { readonly get => this[1]; set => this[1] = value; }

    public int uppercut { readonly get => this[2]; set => this[2] = value; }

    public readonly int total => values?.Sum() ?? 0;

    /// <param name="punch">0 to 2.</param>
    public int this[int punch]
    {
        readonly get => values?[punch] ?? 0;
        set => (values ??= new int[3])[punch] = value;
    }

    public readonly void Reset() => values.AsSpan().Clear();

    /// <summary>Counts a punch; others than the three don't count.</summary>
    public void Count(AttackType type)
    {
        if (type is >= AttackType.Jab and <= AttackType.Uppercut)
            this[type - AttackType.Jab]++;
    }

    internal void Add(GameResultAttackType other)
    {
        for (var punch = 0; punch < other.values?.Length; punch++)
            this[punch] += other[punch];
    }
}
