using Game.Features.Matches.Eventmodes;
using Game.Features.Matches.Tag;
using Game.Features.Passes.Mission;
using static Rules.Fight.CommandID;

namespace Game.Tests.Fight.Tales;

public sealed partial class SkillTaleTests        // SkillTaleTests.Tasks.cs: what events and bosses ask for besides a victory
{
    /// <summary>Each deed, with all tasks for which it counts.</summary>
    [Test]
    public void EachDeedCountsForItsTasks()
    {
        const int Event = 10022, Combo = 401;
        using var ring = new WholeRing([901]) { isLucky = true };
        var (notes, events, counter) = (new BoutNotes(ring), EventModeManager.instance, EventModeMissionManager.Instance);
        ring.Hide();
        ring.Enemy.skillSystem!.AddSkill(eSkillGroup.Default, new BaseSkillItem { Skill_ID = 901 });
        events.Init(new()
        {
            { TagMatchManager.BATTLELABORATORY_LIST, [new()
                { season_id = Event, mode_type = "EventMode", mode_id = EventModeTable.Items.Keys.Min(), start_time = CommonUtil.UTCNow.AddHours(-1), end_time = CommonUtil.UTCNow.AddHours(1) }] },
        });
        (events.SELECTED_EVENTMODE_LIST_INDEX, events.SELECTED_STAGENUMBER_IN_GROUP) = (Event, 1);
        var pass = MissionPassManager.instance;
        pass.Init(new());
        var tasks = events.SELECTED_VIEWMODEL!.MissionList;
        tasks.Clear();
        foreach (var (stage, type) in new[] { 1, 2 }.SelectMany(stage => Enum.GetValues<eMissionType>().Select(type => (stage, type))))
            tasks.Add(new(new() { EventMode_Mission_Type = type, EventMode_Mission_SubCondition = stage, EventModeMissionAuthority = eMissionAuthority.Achieved }));
        foreach (var (deed, play) in new (string, Action)[]
        {
            ("nothing", () => { }),
            ("his jab lands", () => Throw(ring, ring.Player, Jab_L)),
            ("his hook lands", () => Throw(ring, ring.Player, Hook_L)),
            ("his uppercut lands", () => Throw(ring, ring.Player, Uppercut_L)),
            ("his hook is dodged", () => Dodge(ring, ring.Player)),
            ("he dodges twice, is hit, and dodges once", () =>
            {
                Dodge(ring, ring.Enemy);
                Dodge(ring, ring.Enemy);
                Throw(ring, ring.Enemy, Jab_L);
                Dodge(ring, ring.Enemy);
            }),
            ("his guard holds", () => Guard(ring, ring.Enemy, Hook_L, 0)),
            ("his guard breaks", () => Guard(ring, ring.Enemy, Hook_L, 1)),
            ("the other's guard breaks", () => Guard(ring, ring.Player, Hook_L, 1)),
            ("his mega punch", () => Rage(ring, ring.Player)),
            ("the other's mega punch", () => Rage(ring, ring.Enemy)),
            ("he falls", () => Fall(ring)),
            ("the other falls", () => FallBleeding(ring)),
            ("he is stunned", ring.Player.Groggy),
            ("the other is stunned", ring.Enemy.Groggy),
            ("his super combo", () =>
            {
                SuperComboManager.instance.ActivateSuperComboSystem(ring.Player, Combo, 1);
                foreach (var move in SuperComboSkillTable.Instance.Get(Combo)!.SuperComboSkillCommandList)
                    Throw(ring, ring.Player, Jab_L + (int)move);
                ring.Run(2);
            }),
            ("his skills daze the other", () => Daze(ring.Enemy)), ("the other's skills daze him", () => Daze(ring.Player)),
            ("he sees a prompt in time", () => InGameEventBusManager.Instance.FireEvent(new eInGameEvent.QuickTimeEventResult(true))),
            ("he misses a prompt", () => InGameEventBusManager.Instance.FireEvent(new eInGameEvent.QuickTimeEventResult(false))),
            ("the other loses his stand", () => InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnUpdatePostureValue(ring.Enemy, 0.1f, 0))),
        })
        {
            ring.Refresh();
            ring.Player.gameResultAttribute.Reset();
            counter.ResetMissionProgress();
            pass.ResetMissionCountDictionary();
            play();
            GameManager.isPlayerWin = true;
            counter.MakeFinishedList(null);
            notes.Tell(deed, [string.Join(", ", tasks.Where(task => task.Progress != 0).Select(task => $"{task.MissionType} {task.Progress}{(task.SubCondition == 1 ? "" : " of another stage")}")),
                .. (pass.GetMissionPassAnalyticsList() ?? []).Select(seen => $"for a pass: {(eSpecialSkill)seen.mission_type} {seen.value}")]);
            ring.Rest();
            counter.OnReset();
        }
        notes.Compare("tasks");

        static void Daze(Character boxer)
        {
            foreach (var skill in SkillTable.Items.Keys)
                InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnSkillBuff(boxer, skill));
        }
    }
}
