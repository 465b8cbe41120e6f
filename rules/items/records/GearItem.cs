namespace Rules.Items.Records;

/// <summary>A piece of gear that a player owns: a glove, armour or bio gear, with its level and its six option slots.</summary>
public sealed partial class GearItem : GameItem
{
    public const int OptionCountMax = 6;

    readonly long[] optionIds = new long[OptionCountMax];
    readonly byte[] optionLevels = new byte[OptionCountMax];

    byte gearLevel;

    [JsonAttrib]
    public byte level
    {
        get => gearLevel;
        set
        {
            dirty |= gearLevel != value;
            gearLevel = value;
        }
    }

    /// <summary>Experience toward the next level.</summary>
    [JsonAttrib] public byte Exp { get; set; }

    // Slot 0 is the main option. Its level follows the gear's own level, so it has none here.
    [JsonAttrib] public long MainOption_ID { get => GetOptionId(0); set => SetOptionId(0, value); }
    [JsonAttrib] public long Option1_ID { get => GetOptionId(1); set => SetOptionId(1, value); }
    [JsonAttrib] public byte Option1_LvIdx { get => GetOptionLevel(1); set => SetOptionLevel(1, value); }
    [JsonAttrib] public long Option2_ID { get => GetOptionId(2); set => SetOptionId(2, value); }
    [JsonAttrib] public byte Option2_LvIdx { get => GetOptionLevel(2); set => SetOptionLevel(2, value); }
    [JsonAttrib] public long Option3_ID { get => GetOptionId(3); set => SetOptionId(3, value); }
    [JsonAttrib] public byte Option3_LvIdx { get => GetOptionLevel(3); set => SetOptionLevel(3, value); }
    [JsonAttrib] public long Option4_ID { get => GetOptionId(4); set => SetOptionId(4, value); }
    [JsonAttrib] public byte Option4_LvIdx { get => GetOptionLevel(4); set => SetOptionLevel(4, value); }
    [JsonAttrib] public long Option5_ID { get => GetOptionId(5); set => SetOptionId(5, value); }
    [JsonAttrib] public byte Option5_LvIdx { get => GetOptionLevel(5); set => SetOptionLevel(5, value); }

    /// <summary>The owner keeps the piece from being used up as material.</summary>
    [JsonAttrib] public bool NotMaterial { get; set; }

    /// <summary>The last option that its owner had drawn anew or chose; 0 while all are as they came.</summary>
    [JsonAttrib(Name = "changedid")] public int ChangedId { get; set; }

    // 1 while the option keeps its place in an option change.
    [JsonAttrib(Name = "option_1_lock")] public int Option1_Lock { get; set; }
    [JsonAttrib(Name = "option_2_lock")] public int Option2_Lock { get; set; }
    [JsonAttrib(Name = "option_3_lock")] public int Option3_Lock { get; set; }
    [JsonAttrib(Name = "option_4_lock")] public int Option4_Lock { get; set; }
    [JsonAttrib(Name = "option_5_lock")] public int Option5_Lock { get; set; }

    /// <summary>The locks of the five slots in their order.</summary>
    public List<int> LockList => [Option1_Lock, Option2_Lock, Option3_Lock, Option4_Lock, Option5_Lock];

    public void SetLocks(IReadOnlyList<int> locks) =>
        (Option1_Lock, Option2_Lock, Option3_Lock, Option4_Lock, Option5_Lock) = (locks[0], locks[1], locks[2], locks[3], locks[4]);

    /// <summary>The packed option of a slot, 0 outside 0 to 5.</summary>
    public long GetOptionId(int index) => optionIds.ElementAtOrDefault(index);

    /// <inheritdoc cref="GetOptionId"/>
    public byte GetOptionLevel(int index) => optionLevels.ElementAtOrDefault(index);

    public void SetOptionId(int index, long id) => Set(optionIds, index, id);

    public void SetOptionLevel(int index, byte level) => Set(optionLevels, index, level);

    void Set<T>(T[] slots, int index, T value) where T : IEquatable<T>
    {
        if (index is < 0 or >= OptionCountMax || slots[index].Equals(value))
            return;

        slots[index] = value;
        dirty = true;
    }
}
