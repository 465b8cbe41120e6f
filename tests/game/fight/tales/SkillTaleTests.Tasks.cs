/*
 * Plays a table of deeds, each once by the player and once by the enemy, and notes which counters
 * moved: event tasks, a mission pass, the stars of a side story and the result record of both
 * boxers. _deeds pairs a name with an action, and DeedsWith supplies the ones that differ only in
 * the blow. EachDeedCounts sets up the counting managers once. It then clears them, plays a deed,
 * closes the tally and reads it for each pair of deed and boxer. The managers are shared
 * instances, so the clearing has to come before the deed and the reading before the next reset.
 */
using Game.Features.Matches.Eventmodes;
using Game.Features.Matches.Sidestories;
using Game.Features.Matches.Tag;
using Game.Features.Passes.Mission;
using static Rules.Fight.CommandID;

namespace Game.Tests.Fight.Tales;

public sealed partial class SkillTaleTests        // SkillTaleTests.Tasks.cs: what a match counts
{
    /// <summary>
    /// Both starts the combo and looks up its commands, so the punches thrown are those of the
    /// combo that is running. It must be a key of SuperComboSkillTable, for the result of the
    /// lookup is used without a null check.
    /// </summary>
    const int Combo = 401;

    /// <summary>What either of both can do.</summary>
    static readonly (string name, Action<WholeRing, Character> deed)[] _deeds =
    [
        .. DeedsWith(Jab_L), .. DeedsWith(Hook_L), .. DeedsWith(Uppercut_L),
        ("two hooks are dodged, a jab lands, and one more is dodged", (ring, boxer) =>
        {
            // Three dodges in all, but only two in a row: a counter that adds them up ends at 3,
            // one that starts again after the jab ends at 1.
            Dodge(ring, boxer);
            Dodge(ring, boxer);
            Throw(ring, boxer, Jab_L);
            Dodge(ring, boxer);
        }),
        ("a hook is dodged, a clinch holds, and one more is dodged", (ring, boxer) =>
        {
            Dodge(ring, boxer);
            Hold(ring, boxer);
            Dodge(ring, boxer);
        }),
        ("a feint", (ring, boxer) =>
        {
            boxer.Command(Hook_L);
            ring.Run(0.1f);
            // Goes to the same boxer 0.1 s after his hook, so the punch is still on its way when
            // he breaks it off.
            boxer.Command(Evade_L);
            ring.Rest();
        }),
        ("a hook meets a guard", (ring, boxer) => Guard(ring, boxer, Hook_L, 0)),
        ("a hook breaks a guard", (ring, boxer) => Guard(ring, boxer, Hook_L, 1)),
        ("a clinch", Hold),
        ("a clinch is dodged", (ring, boxer) =>
        {
            // Comes before Hold, which sends the clinch at once: the opponent is already moving
            // when it reaches for him.
            boxer.opponent!.Command(Evade_R);
            Hold(ring, boxer);
        }),
        ("a mega punch", Rage),
        ("a mega punch is dodged", (ring, boxer) =>
        {
            boxer.AddRageGuage(1);
            boxer.Command(MegaPunch);
            // The evade has to fall shortly before the hit. With hitBeginTime at 12.00, the wait
            // ends at the first step after 11.85, and the lower bound keeps a hit time already
            // past from ending it.
            ring.Until(() => boxer.IsAttackingMegaPunch && boxer.hitBeginTime - Clock.time is > 0 and < 0.15f);
            boxer.opponent!.Command(Evade_L);
            ring.Until(() => !boxer.IsPlayingMegaPunch && GameManager.rounding);
            ring.Rest();
        }),
        ("a mega punch that fells", (ring, boxer) =>
        {
            var other = boxer.opponent!;
            (other.curHP, other.curDP) = (Hurt, 20);
            boxer.AddRageGuage(1);
            boxer.Command(MegaPunch);
            // Only 20 is left of curDP, so the punch fells him. The forced recovery below is for
            // somebody who is already down, hence the wait for isRecovering first.
            ring.Until(() => other.downRecoverySystem!.isRecovering);
            other.ApplyForceDownRecovery(false, false);
            ring.Until(() => GameManager.rounding);
            ring.Rest();
        }),
        ("armour that strikes back", (ring, boxer) =>
        {
            boxer.Wear(GearOptionType.REFLECT_DAMAGE_ON_BUFF_MEGAPUNCH_END, 0, 50);
            Arm(ring, boxer);
            // Takes the gear option off again, since the same boxers go on to the deeds that
            // follow.
            boxer.statSystem!.GetTable_GearStatTable()!.Reset();
        }),
        ("a rage for nothing", (ring, boxer) =>
        {
            boxer.AddRageGuage(1);
            // No punch follows the full gauge, so the rage simply runs out, and the wait lasts
            // until it has.
            ring.Until(() => !boxer.isRage);
        }),
        ("a fall", (ring, boxer) =>
        {
            ring.Floor(boxer, Hurt);
            boxer.ApplyForceDownRecovery(false, false);
            ring.Until(() => GameManager.rounding);
            ring.Rest();
        }),
        ("a jab at a stunned boxer", (ring, boxer) =>
        {
            boxer.opponent!.Groggy();
            Throw(ring, boxer, Jab_L);
        }),
        ("a super combo", (ring, boxer) =>
        {
            SuperComboManager.instance.ActivateSuperComboSystem(boxer, Combo, 1);
            // Each entry is an offset from Jab_L: 0 throws Jab_L itself, 2 the command two places
            // after it. This holds only while the punches in CommandID keep the order which the
            // table counts in.
            foreach (var move in SuperComboSkillTable.Instance.Get(Combo)!.SuperComboSkillCommandList)
                Throw(ring, boxer, Jab_L + (int)move);
            ring.Run(2);
        }),
        .. new[]
        {
            SkillAbilityType.BUFF_SHOCK, SkillAbilityType.BUFF_WEAVINGSTUCK, SkillAbilityType.STAMINA_RECOVERY_BLOCK,
            SkillAbilityType.DEBUFF_BLEEDING, SkillAbilityType.DEBUFF_POISON, SkillAbilityType.DEBUFF_DMG_ON_END, SkillAbilityType.DEBUFF_APPLY_DMG,
        }.Select(burden => ($"a jab brings {burden} upon a raging boxer", (Action<WholeRing, Character>)((ring, boxer) =>
        {
            var other = boxer.opponent!;
            other.AddRageGuage(1);
            boxer.Command(Jab_L);
            ring.Run(0.1f);
            // The buff is put on by hand while the jab is under way, so no skill has to bring it.
            // First throws if no buff has that ability, so the list above may name only abilities
            // found in the table.
            other.skillSystem!.AddBuff(SkillTable.Instance.Buffs.First(buff => buff.MainAbilityType == burden), 0);
            ring.Rest();
            other.Command(Evade_L);
            // The rage has to run out with the burden upon him, for its end is part of what may be
            // counted.
            ring.Until(() => !other.isRage);
            ring.Rest();
        }))),
        ("each skill brings something upon the other", (_, boxer) =>
        {
            // Fired straight on the bus, once for each key of the skill table, so no blow has to
            // land for it.
            foreach (var skill in SkillTable.Items.Keys)
                InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnSkillBuff(boxer.opponent!, skill));
        }),
        ("a prompt, which only the player sees in time", (_, boxer) =>
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.QuickTimeEventResult(GameManager.IsPlayer(boxer)))),
        ("the other loses his stand", (_, boxer) =>
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnUpdatePostureValue(boxer.opponent!, 0.1f, 0))),
    ];

    /// <summary>Whoever of both does it: all that counts it. At the end stands what none of it moves.</summary>
    [Test]
    public void EachDeedCounts()
    {
        const int Event = 10022;
        using var ring = new WholeRing([901]) { isLucky = true };
        var (notes, events, counter) = (new BoutNotes(ring), EventModeManager.instance, EventModeMissionManager.Instance);
        // The enemy needs a mega punch as well, since he too plays each deed.
        ring.Enemy.skillSystem!.AddSkill(eSkillGroup.Default, new BaseSkillItem { Skill_ID = 901 });
        // The season runs from an hour ago to an hour ahead, so it is under way whenever the test
        // starts. Its id is also the selected index below, and the two must agree.
        events.Init(new()
        {
            { TagMatchManager.BATTLELABORATORY_LIST, [new()
                { season_id = Event, mode_type = "EventMode", mode_id = EventModeTable.Items.Keys.Min(), start_time = CommonUtil.UTCNow.AddHours(-1), end_time = CommonUtil.UTCNow.AddHours(1) }] },
        });
        (events.SELECTED_EVENTMODE_LIST_INDEX, events.SELECTED_STAGENUMBER_IN_GROUP) = (Event, 1);
        var pass = MissionPassManager.instance;
        pass.Init(new());
        var (stories, ears) = (SubStoryModeManager.instance, new InGameEars());
        stories.SetStageMissionDataContainer([.. SubStoryModeTable.Instance.StageMissionDatas.Keys]);
        SubStoryModeFightMode.CountDeeds(ears);
        var tasks = events.SELECTED_VIEWMODEL!.MissionList;
        tasks.Clear();
        // One task for each mission type in stage 1, and the same again in stage 2. Stage 1 is the
        // selected one, so a task of stage 2 that moves is told as "of another stage".
        foreach (var (stage, type) in new[] { 1, 2 }.SelectMany(stage => Enum.GetValues<eMissionType>().Select(type => (stage, type))))
            tasks.Add(new(new() { EventMode_Mission_Type = type, EventMode_Mission_SubCondition = stage, EventModeMissionAuthority = eMissionAuthority.Achieved }));

        Character[] boxers = [ring.Player, ring.Enemy];
        // Starts with all names and loses each that moves. Names are bare: a record field and a
        // mission type of the same name are struck out together, while "of another stage" makes a
        // different name and strikes out nothing.
        var unmoved = RecordOf(ring.Player).Keys
            .Concat(Enum.GetNames<eMissionType>()).Concat(Enum.GetNames<eSpecialSkill>()).ToHashSet();
        foreach (var (name, deed) in _deeds)
        foreach (var boxer in boxers)
        {
            ring.Refresh();
            foreach (var one in boxers)
                one.gameResultAttribute.Reset();
            // Taken after the reset, and compared rather than read against zero, because
            // superCombos comes from the combo system and not from the attribute just reset.
            var before = boxers.Select(RecordOf).ToArray();
            counter.ResetMissionProgress();
            pass.ResetMissionCountDictionary();
            stories.ResetCounters();
            deed(ring, boxer);
            // Set before the list of finished tasks is made, and for the enemy's deeds too, so two
            // deeds never differ by who won.
            GameManager.isPlayerWin = true;
            counter.MakeFinishedList(null);
            (string where, IEnumerable<(string what, string amount)> counters)[] places =
            [
                ("tasks", tasks.Select(task => ($"{task.MissionType}{(task.SubCondition == 1 ? "" : " of another stage")}", $"{task.Progress}"))),
                ("a pass", (pass.GetMissionPassAnalyticsList() ?? []).Select(seen => ($"{(eSpecialSkill)seen.mission_type}", $"{seen.value}"))),
                ("stars", [("dazed", $"{stories.PlayerGroggyCount}"), ("megaPunches", $"{stories.PlayerMegaPunchCount}")]),
                .. boxers.Zip(before, (one, old) => ($"the {NameOf(one)}'s record", RecordOf(one).Except(old).Select(now => (now.Key, now.Value)))),
            ];
            // The counters in places are lazy, and ToArray reads them here, before Rest and
            // OnReset can change them. The text "0" passes for unmoved.
            var moved = places.Select(place => (place.where, counters: place.counters.Where(one => one.amount != "0").ToArray())).ToArray();
            notes.Tell($"{NameOf(boxer)}: {name}", moved.Where(place => place.counters.Length > 0)
                .Select(place => $"{place.where}: {string.Join(", ", place.counters.Select(one => $"{one.what} {one.amount}"))}"));
            unmoved.ExceptWith(moved.SelectMany(place => place.counters).Select(one => one.what));
            ring.Rest();
            counter.OnReset();
        }
        ears.Clear();
        // Sorted, because a set promises no order and the text has to be the same in each run.
        notes.Tell("none of it moves", unmoved.Order());
        notes.Compare("tasks");

        static string NameOf(Character boxer) => GameManager.IsPlayer(boxer) ? "player" : "enemy";

        // Reads the public fields by reflection, so a new one shows up without a change here.
        // Values become text at once, which keeps a snapshot from changing along with the object
        // it was taken from.
        static Dictionary<string, string> RecordOf(Character boxer) =>
            typeof(GameResultAttribute).GetFields().Select(field => (field.Name, Say(field.GetValue(boxer.gameResultAttribute))))
                .Append(("superCombos", $"{boxer.SuperComboSystem!.HIT_SUPER_COMBO_COUNT} of {boxer.SuperComboSystem.USE_SUPER_COMBO_COUNT}")).ToDictionary();

        // Two jabs and an uppercut read "2/0/1". A change that leaves the text alike goes unseen:
        // a sum that grows from 0 to 0.3 still reads "0". A class without a ToString of its own
        // would need a case here, for the last one would print only its type.
        static string Say(object? counted) => counted switch
        {
            float sum => $"{sum:0}",
            GameResultAttackType punches => $"{punches.jab}/{punches.hook}/{punches.uppercut}",
            GameResultAttackType[] answers => string.Join(' ', answers.Select(answer => Say(answer))),
            IngamePlayData clinches => $"{clinches.evade_success}/{clinches.evade_fail}",
            List<ActionData> deeds => string.Join(' ', deeds.Select(deed => deed.type)),
            _ => $"{counted}",
        };
    }

    static IEnumerable<(string, Action<WholeRing, Character>)> DeedsWith(CommandID blow) =>
    [
        ($"{blow} lands", (ring, boxer) => Throw(ring, boxer, blow)),
        ($"{blow} meets a fist", (ring, boxer) =>
        {
            boxer.Command(blow);
            ring.Run(0.1f);
            // The opponent starts 0.1 s later, while the blow is still under way, so the two
            // punches cross.
            Throw(ring, boxer.opponent!, Uppercut_R);
        }),
        ($"{blow} is dodged, and answered with a jab", (ring, boxer) =>
        {
            boxer.Command(blow);
            ring.Until(() => boxer.hitBeginTime - Clock.time is > 0 and < 0.12f);
            boxer.opponent!.Command(Evade_R);
            // The jab counts as an answer only after a dodge that worked, so it waits for the
            // flag.
            ring.Until(() => boxer.opponent.isSuccessEvade);
            Throw(ring, boxer.opponent, Jab_L);
        }),
    ];
}
