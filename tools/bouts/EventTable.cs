/*
 * Plays the ten stages of one event mode with each style and prints two tables, of victories and
 * of fulfilled tasks. Fight spreads the bouts over the stages, and Play hands Begin to the bout as
 * a callback, which selects mode and stage, resets the task's progress and returns both corners.
 * While the bout runs, Play moves the player and asks the mission manager about the task.
 */
namespace Bouts;

/// <summary>
/// How players fare on the stages of an event mode, and how many of their victories fulfil the stage's task. Strength is the same everywhere, so only
/// their rules and the opponents' minds differ.
/// </summary>
static class EventTable
{
    /// <summary>In place of the player's own boxer.</summary>
    const int Rico = 1001, Clothes = 101;

    const int Stages = 10;

    sealed record Fought(string Style, int Stage, bool Wins, float Seconds, bool Fulfils);

    /// <summary>
    /// The running number yields both stage and seed: n = 13 is stage 4 with seed 14. A style's
    /// bouts thus begin with stages 1 to 10 in order, which the columns follow.
    /// </summary>
    public static int Fight(Styles styles, int times, int mode) => Helpers.Fight(
        [.. from style in styles.All from n in Enumerable.Range(0, Stages * times) select (style, n)],
        bout => Play(mode, 1 + bout.n % Stages, bout.style, bout.n + 1), bouts =>
        {
            Tell("won, %", bout => bout.Wins);
            Tell("with the task, %", bout => bout.Fulfils);

            void Tell(string name, Func<Fought, bool> which)
            {
                Console.WriteLine($"{styles.Cell(name)}{string.Concat(Enumerable.Range(1, Stages).Select(stage => $"{stage,5}"))}    all  seconds");
                foreach (var style in bouts.GroupBy(bout => bout.Style))
                {
                    var stages = style.GroupBy(bout => bout.Stage).Select(stage => $"{Figures.Percent(stage, which),5}");
                    Console.WriteLine($"{styles.Cell(style.Key)}{string.Concat(stages)}{Figures.Percent(style, which),7}{style.Average(bout => bout.Seconds),9:0}");
                }
            }
        });

    static Fought Play(int mode, int stage, string style, int seed)
    {
        var (player, fulfils) = (Fingers.Of(style, seed - 1), false);
        var bout = BoutRun.Play(Helpers.Folder, () => Begin(mode, stage), seed, keepsRecord: false, watch: () =>
        {
            player.Frame();
            // Asked in each frame and kept once true, so a task that shows as finished only for a
            // moment still counts.
            fulfils |= EventModeMissionManager.Instance.MakeFinishedList(null).Count > 0;
        });
        return new(style, stage, bout.PlayerWins, bout.Seconds, fulfils);
    }

    static (Corner, Corner) Begin(int mode, int stage)
    {
        var (events, now) = (EventModeManager.instance, CommonUtil.UTCNow);
        // The mode is entered as running from yesterday until tomorrow, so that the present moment
        // lies well inside its time.
        events.Init(new()
        {
            { TagMatchManager.BATTLELABORATORY_LIST, [new() { season_id = mode, mode_type = "EventMode", mode_id = mode, start_time = now.AddDays(-1), end_time = now.AddDays(1) }] },
        });
        (events.SELECTED_EVENTMODE_LIST_INDEX, events.SELECTED_STAGENUMBER_IN_GROUP) = (mode, stage);
        EventModeMissionManager.Instance.ResetMissionProgress();

        var boxers = EventModeCharacterDataTable.Instance;
        // Stages count from 1, the list from 0.
        var row = boxers.GetEventMode_StageGroupList(mode)[stage - 1];
        var lent = boxers.GetEventMode_CharacterData(row.TargetPcData)!;
        // An ID of 0 means that the stage lends no boxer, so a fixed one with two skills fills the
        // row before it becomes a corner.
        if (lent.Character_ID == 0)
        {
            lent.Character_ID = Rico;
            lent.CostumeSet_Index = Clothes;
            lent.SkillSet = [601, 101];
            lent.SkillSet_Level = [2, 2, 1, 2, 1, 1];
        }

        return (Corner.Of(lent), Corner.Of(boxers.GetEventMode_CharacterData(row.EventMode_NpcData)!));
    }
}
