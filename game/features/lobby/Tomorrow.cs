namespace Game.Features.Lobby;

/// <summary>What waits for the player when he comes back: he hears it when he leaves.</summary>
public static class Tomorrow
{
    /// <summary>The two nearest things, a line each. Nothing before the player is known.</summary>
    public static string Promise => AccountDataManager.UserData == null ? "" : string.Join('\n', Things().Take(2));

    static IEnumerable<string> Things()
    {
        var now = CommonUtil.UTCNow;
        if (TimeBoxService.timeBoxData?.GetTimeBoxList().FindAll(box => box.box_state == TimeBoxSlotState.Progress && box.box_time > now) is { Count: > 0 } boxes)
            yield return Say("Exit_Box", (boxes.Min(box => box.box_time) - now).ToText(1));
        if (TrainingManager.instance.GetCoachStatus() is { } coach && coach.useEndTime > now)
            yield return Say("Exit_Lesson", (coach.useEndTime - now).ToText(1));
        if (DivisionLeagueManager.instance.Next is { } next)
            yield return Say("Exit_League", next.USER_NAME);
        yield return Say("Exit_Gift", (now.Date.AddDays(1) - now).ToText(1));
    }

    static string Say(string key, string word) => StringTable.Instance.Format(key, word) ?? "";
}
