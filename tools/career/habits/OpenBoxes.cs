namespace Career;

/// <summary>Opens what is ready and starts the next box, the quickest first while he plays.</summary>
sealed class OpenBoxes : IHabit
{
    public int Order => 10;

    public void Act(Player player)
    {
        if (player.Send("TimeBox/RequestTimeBoxInfo") == null)
            return;

        PlayerTimeBox Boxes() => player.Account.Get<PlayerTimeBox>();
        foreach (var box in Boxes().GetTimeBoxList().Where(box => box.box_id != 0 && box.CheckState(TimeBoxSlotState.Open)).ToList())
            player.Send("TimeBox/RequestTimeBoxOpen", ("OPENBOX_INDEX", box.Slot), ("OPENBOX_STATE", (int)TimeBoxSlotState.Open));
        if (Boxes().winningbox_point >= 10)
            player.Send("TimeBox/RequestTimeBoxOpen", ("OPENBOX_INDEX", PlayerTimeBox.WinningBoxSlotId), ("OPENBOX_STATE", (int)TimeBoxSlotState.Open));

        var waiting = Boxes().GetTimeBoxList().FindAll(box => box.box_id != 0);
        if (!waiting.Exists(box => box.CheckState(TimeBoxSlotState.Progress)) && waiting.MinBy(box => BoxTable.Instance.Get(box.box_id)?.OpenTime) is { } next)
            player.Send("TimeBox/RequestTimeBoxStart", ("STARTBOX_INDEX", next.Slot));
    }
}
