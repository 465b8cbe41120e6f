namespace Rules.Player.Records;

/// <summary>The boxes that a player waits for, under "TIMEBOX_INFO".</summary>
public sealed class PlayerTimeBox
{
    /// <summary>The slot of the box for won matches, beside the four waiting ones.</summary>
    public const int WinningBoxSlotId = 0;

    public const string adBoxOpen = "BoxOpen";

    List<TimeBoxData>? boxes;

    [JsonAttrib] public int winningbox_point { get; set; }
    [JsonAttrib] public int winningbox_id { get; set; }
    [JsonAttrib] public int box1_id { get; set; }
    [JsonAttrib] public int box2_id { get; set; }
    [JsonAttrib] public int box3_id { get; set; }
    [JsonAttrib] public int box4_id { get; set; }
    [JsonAttrib] public int box1_state { get; set; }
    [JsonAttrib] public int box2_state { get; set; }
    [JsonAttrib] public int box3_state { get; set; }
    [JsonAttrib] public int box4_state { get; set; }
    [JsonAttrib] public DateTime box1_time { get; set; }
    [JsonAttrib] public DateTime box2_time { get; set; }
    [JsonAttrib] public DateTime box3_time { get; set; }
    [JsonAttrib] public DateTime box4_time { get; set; }
    [JsonAttrib] public int vehicle_use_cnt { get; set; }

    /// <summary>Slots 1 to 4, the same objects each time.</summary>
    public List<TimeBoxData> GetTimeBoxList() => boxes ??=
    [
        new(1, box1_id, (TimeBoxSlotState)box1_state, box1_time),
        new(2, box2_id, (TimeBoxSlotState)box2_state, box2_time),
        new(3, box3_id, (TimeBoxSlotState)box3_state, box3_time),
        new(4, box4_id, (TimeBoxSlotState)box4_state, box4_time),
    ];

    /// <summary>Puts a box into a slot, or takes it out with an id of 0.</summary>
    public void Put(int slot, int id, TimeBoxSlotState state, DateTime time)
    {
        switch (slot)
        {
            case 1: (box1_id, box1_state, box1_time) = (id, (int)state, time); break;
            case 2: (box2_id, box2_state, box2_time) = (id, (int)state, time); break;
            case 3: (box3_id, box3_state, box3_time) = (id, (int)state, time); break;
            case 4: (box4_id, box4_state, box4_time) = (id, (int)state, time); break;
            default: throw new ArgumentOutOfRangeException(nameof(slot), slot, "There are four slots");
        }

        boxes = null;
    }

    /// <summary>
    /// The box that a film opens at once: while no place is free and one box is on its way, the quickest of the others, unless it takes
    /// longer than a film is worth.
    /// </summary>
    /// <param name="other">How the one on its way stands now.</param>
    public TimeBoxData? GetAdBox(TimeBoxSlotState other = TimeBoxSlotState.Progress)
    {
        var all = GetTimeBoxList();
        return AdTable.Instance.Get(adBoxOpen)?.Limit is { } longest && !all.Exists(box => box.CheckState(TimeBoxSlotState.Empty))
            && all.Exists(box => box.CheckState(other))
            ? all.Where(box => box.CheckState(TimeBoxSlotState.Idle) && TimeOf(box) <= longest).MinBy(TimeOf)
            : null;

        static long TimeOf(TimeBoxData box) => BoxTable.Instance.GetBoxData(box.box_id)?.OpenTime ?? long.MaxValue;
    }

    public TimeBoxData? Get(int slot) => GetTimeBoxList().Find(box => box.Slot == slot);
}

/// <summary>One slot of <see cref="PlayerTimeBox"/>.</summary>
public sealed record TimeBoxData(int Slot, int box_id, TimeBoxSlotState box_state, DateTime box_time)
{
    /// <summary>A newcomer's first box costs neither time nor diamonds.</summary>
    public static int FirstBox => (int)ConstantTable.Instance[ConstantsType.TutorialBoxID];

    public bool IsFirst => box_id == FirstBox;

    public bool CheckState(TimeBoxSlotState state) => box_state == state;

    /// <summary>Diamonds for opening it at once: one that is on its way costs only the time that is left.</summary>
    public int GetOpenPrice(DateTime now) =>
        IsFirst ? 0 : CommonLogicFunc.GetImmediatlyPrice(CheckState(TimeBoxSlotState.Progress) ? (box_time - now).TotalSeconds : BoxTable.Instance.GetBoxData(box_id)?.OpenTime ?? 0);
}
