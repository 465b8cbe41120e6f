namespace Game.Features.Lobby;

/// <summary>What waits for the player when he comes back: he hears it when he leaves.</summary>
public static class Tomorrow
{
    /// <summary>The two nearest things, a line each. Nothing before the player is known.</summary>
    public static string Promise => AccountDataManager.UserData == null ? "" : string.Join('\n', Things().Take(2));

    /// <summary>What could go on while the player is away: a box that opens, or a lesson. None if all of it does already.</summary>
    /// <param name="done">It has begun. For a lesson the player has to go there himself.</param>
    public static (string caption, bool leadsAway, Action begin)? Start(Action done)
    {
        if (AccountDataManager.UserData == null)
            return null;

        if (TimeBoxService.GetSlotCount(TimeBoxSlotState.Progress) == 0
            && TimeBoxService.timeBoxData?.GetTimeBoxList().Find(box => box.CheckState(TimeBoxSlotState.Idle) && !box.IsFirst) is { } waiting)
            return ("Exit_Start_Box", false, () => TimeBoxService.RequestTimeBoxStart(waiting.Slot, (_, _, _) => done()));

        var coach = TrainingManager.instance;
        return ContentsUnlock.IsUnlock("Skill") && coach.GetCoachStatus() is { TaskState: eTaskType.REST } && coach.GetTrainingItem() is { } lesson
            && AccountDataManager.WealthData?.GetWealthAmount(AssetType.Money) >= lesson.UseGold
            ? ("Exit_Start_Lesson", true, static () => GameManager.Goto("SkillCoachMode")) : null;
    }

    static IEnumerable<string> Things()
    {
        var now = CommonUtil.UTCNow;
        if (TimeBoxService.ReadyCount is > 0 and var ready)
            yield return Say("Popup_NewDefense_Boxes", ready);
        if (TimeBoxService.timeBoxData?.GetTimeBoxList().FindAll(box => box.box_state == TimeBoxSlotState.Progress && box.box_time > now) is { Count: > 0 } boxes)
            yield return Say("Exit_Box", (boxes.Min(box => box.box_time) - now).ToString(1));
        if (TrainingManager.instance.GetCoachStatus() is { } coach && coach.useEndTime > now)
            yield return Say("Exit_Lesson", (coach.useEndTime - now).ToString(1));
        if (ContentsUnlock.IsUnlock("League") && DivisionLeagueManager.instance.Next is { } next)
            yield return Say("Exit_League", next.USER_NAME);
        yield return Say("Exit_Gift", (now.Date.AddDays(1) - now).ToString(1));
    }

    static string Say(string key, object word) => StringTable.Instance.Format(key, word) ?? "";
}
