/*
 * Finds out what masteries, gear, buffs, habits and sponsors do by playing the same moments
 * without them and then with them. BoutNotes.Hear turns a moment into lines, Changes picks out
 * what differs from the plain run, and Compare holds the result against a stored tale. The runs of
 * a test share one ring as well as static tables and managers, so each local Play calls
 * ring.Refresh, and gear stats, habits and borrowed skills are taken off by hand. The helpers at
 * the end bring about single moments, and GoThroughAll strings such moments together into one
 * course of a fight.
 */
using Game.Tests.Fight.Skills;
using static Rules.Fight.CommandID;

namespace Game.Tests.Fight.Tales;

public sealed partial class SkillTaleTests        // SkillTaleTests.Helps.cs: what a boxer has besides: masteries and sponsors
{
    /// <summary>So little is left to whoever may still get up, and needs help.</summary>
    const float Hurt = 0.59f * WholeRing.Health;

    /// <summary>
    /// The first two are looked up as buffs, the third is given to a boxer as a skill.
    /// </summary>
    const int Bleeding = 30002, Shock = 30001, SpecialHook = 201;

    /// <summary>So many options are told of together.</summary>
    const int Kit = 8;

    /// <summary>A match in short, in which the player is hurt, falls, rages, and stuns the other: each moment comes that a mastery waits for.</summary>
    [Test]
    public void EachMasteryChangesTheFight()
    {
        using var ring = new WholeRing([901]) { isLucky = true };
        var notes = new BoutNotes(ring);
        ring.Hide();
        // GoThroughAll lets both boxers rage and waits for the mega punch of each, so the other
        // needs one as well as the player.
        ring.Enemy.skillSystem!.AddSkill(eSkillGroup.Default, new BaseSkillItem { Skill_ID = 901 });
        var plain = Play();
        notes.Tell("Without any", plain);
        // Masteries with the same abilities and triggers would fight alike, so one of them is
        // enough. The ids are joined into a string because two lists with equal contents would not
        // count as equal.
        foreach (var mastery in CharacterMasteryTable.Items.Values.DistinctBy(mastery => string.Join(' ', mastery.MasteryAblityIdList.Concat(mastery.PublicSkillTriggerIdList))))
            notes.Tell($"{mastery.CharacterMasteryId} {StringTable.Instance.GetItem(mastery.MasteryName)}", Changes(plain, Play(mastery.CharacterMasteryId)));
        notes.Compare("masteries");

        string[] Play(params List<int> masteries)
        {
            ring.Refresh();
            // The plain run passes no ids, and so an empty list. It takes the same path as the
            // others, which leaves the masteries as the one difference.
            ring.Player.MasterySystem!.ApplyMasteryData(masteries);
            return GoThroughAll(ring, notes);
        }
    }

    /// <summary>The best option of each type in the tables, some at a time: one that does nothing any more changes what its kit does.</summary>
    [Test]
    public void EachKitOfGearChangesTheFight()
    {
        using var ring = new WholeRing([901]) { isLucky = true };
        var notes = new BoutNotes(ring);
        ring.Hide();
        ring.Enemy.skillSystem!.AddSkill(eSkillGroup.Default, new BaseSkillItem { Skill_ID = 901 });
        var plain = Play();
        // Of each type the option with the highest last value is kept, in the order of the types,
        // and eight make a kit: twenty types would give kits of 8, 8 and 4. Lines about the buffs
        // themselves are dropped, so that what is told is their effect on the fight. An option
        // without values counts as the default value, both here and in Wearing.
        foreach (var kit in GearOptionTable.Items.Values.Where(option => option.Type is not (GearOptionType.MEGAPUNCH_SKILL or GearOptionType.STAT_LEVEL))
            .GroupBy(option => option.Type).OrderBy(type => type.Key).Select(type => type.MaxBy(option => option.OptionValues.LastOrDefault())!).Chunk(Kit))
            notes.Tell(string.Join(", ", kit.Select(option => $"{option.Type} {option.paramInt} {option.OptionValues.LastOrDefault()}")),
                Changes(plain, Play(kit)).Where(line => !line.StartsWith("BuffChange", StringComparison.Ordinal)));
        notes.Compare("kits");

        string[] Play(params GearOption[] kit)
        {
            ring.Refresh();
            return Wearing(kit, ring, () => GoThroughAll(ring, notes));
        }
    }

    /// <summary>In the armour of a mega punch he fights on: what each option of gear does there.</summary>
    [Test]
    public void EachOptionKnowsArmour()
    {
        using var ring = new WholeRing { isLucky = true };
        var notes = new BoutNotes(ring);
        ring.Hide();
        // Played twice, and the second one kept, because the very first fight on a ring differs a
        // little from those after it. Measured against the first, options that do nothing would
        // seem to do something.
        var plain = new[] { Play(), Play() }[^1];
        notes.Tell("Without any", plain);
        // Here each option stands alone, and one that changes nothing is not told of at all. Mixed
        // options are left out, as they need their parts read first, which
        // EachMixedOptionDoesAllOfIt does.
        foreach (var option in GearOptionTable.Items.Values.Where(option => option.Type is not (GearOptionType.MEGAPUNCH_SKILL or GearOptionType.STAT_LEVEL or GearOptionType.MIXED_OPTION))
            .GroupBy(option => option.Type).OrderBy(type => type.Key).Select(type => type.MaxBy(option => option.OptionValues.LastOrDefault())!))
            if (Changes(plain, Play(option)).Where(line => !line.StartsWith("BuffChange", StringComparison.Ordinal)).ToArray() is { Length: > 0 } changes)
                notes.Tell($"{option.Type} {option.paramInt} {option.OptionValues.LastOrDefault()}", [string.Join("; ", changes)]);
        notes.Compare("armour");

        string[] Play(params GearOption[] kit)
        {
            ring.Refresh();
            var shield = 0f;
            // The order within the brackets matters: Hear is spread first and runs Arm, which sets
            // shield, and only then is the last line written. With 120 left it reads "of the
            // armour are left 120"; written first, it would tell of 0.
            return Wearing(kit, ring, () => [.. notes.Hear(() => shield = Arm(ring, ring.Player), tellsTimes: false), $"of the armour are left {shield:0}"]);
        }
    }

    /// <summary>Options that ask for a buff have it.</summary>
    static string[] Wearing(GearOption[] kit, WholeRing ring, Func<string[]> fight)
    {
        // Puts on the whole kit, runs the fight and takes the gear stats off again. The caller
        // refreshes the ring beforehand, since a refresh belongs before the buffs given here.
        foreach (var option in kit)
        {
            ring.Player.Wear(option.Type, option.paramInt ?? 0, option.OptionValues.LastOrDefault());
            // The parameter may be the id of a buff or something else. Where the table knows no
            // such buff, nothing is added. A debuff goes to the other boxer, any other buff to the
            // player.
            if (SkillTable.Instance.GetBuffItemData(option.paramInt ?? 0) is { } buff)
                (buff.BuffType == BuffType.Debuff ? ring.Enemy : ring.Player).skillSystem!.AddBuff(buff, 1);
        }
        var heard = fight();
        // The stats of the gear are reset by hand after the fight, or the next kit would be worn
        // on top of this one.
        ring.Player.statSystem!.GetTable_GearStatTable()!.Reset();
        return heard;
    }

    /// <summary>Options that do several things, worn as a piece of gear. What begins with a round, a dodge or a fall comes, and what ends with them.</summary>
    [Test]
    public void EachMixedOptionDoesAllOfIt()
    {
        using var ring = new WholeRing([901]) { isLucky = true };
        var notes = new BoutNotes(ring);
        ring.Hide();
        ring.Enemy.skillSystem!.AddSkill(eSkillGroup.Default, new BaseSkillItem { Skill_ID = 901 });
        var plain = new[] { Play([]), Play([]) }[^1];
        // The parameter chooses the list of parts, so options that share it would do the same and
        // are played once.
        foreach (var option in GearOptionTable.Items.Values.Where(option => option.Type == GearOptionType.MIXED_OPTION).DistinctBy(option => option.paramInt))
        {
            var parts = GearOptionTable.Instance.GetMixedOptionList_ByType(option.paramInt ?? 0)!;
            // Zip sets each moment against the same moment of the plain run, so a line that
            // vanishes in one cannot be made up for by an equal line in another. Lines that begin
            // with "after" are not told.
            notes.Tell(string.Join(", ", parts.Select(part => $"{part.option_TypeID} {part.option_TypeParam} {part.option_Value_Level[^1]}")), plain.Zip(Play(parts, option), Changes)
                .SelectMany(lines => lines).Where(line => !line.StartsWith("after", StringComparison.Ordinal)));
        }
        notes.Compare("mixed");

        string[][] Play(List<GearMixedOptionData> parts, GearOption? option = null)
        {
            // The plain run wears this piece too, with -1 in place of an option, so that the
            // option is the only difference and not the gear around it.
            GearItem gear = new() { id = 30703, level = 20, Option1_ID = option == null ? -1 : GearOption.MakeOptionId(option), Option1_LvIdx = 4 };
            ring.Player.ApplyGearOptions(ring.Player.CharId, [gear], null, null);
            // The gear is already on when the ring is refreshed, while the buffs below come after
            // it.
            ring.Refresh();

            // Some bring a buff, others ask for one.
            var named = parts.ToLookup(part => part.option_TypeParam, part => $"{part.option_TypeID}");
            // Parts are grouped by their parameter. If one part of a group applies a buff or makes
            // it active, the group brings its own and gets nothing here. Say parameter 7 has an
            // APPLY_BUFF part and a damage part: it is skipped. If parameter 8 has a damage part
            // alone and is a buff, the buff is added. OfType drops the parameters that are no
            // buff.
            foreach (var buff in named.Where(types => !types.Any(type => type.Contains("APPLY_BUFF") || type.Contains("ACTIVE_BUFF")))
                .Select(types => SkillTable.Instance.GetBuffItemData(types.Key)).OfType<BuffItemData>())
                (buff.BuffType == BuffType.Debuff ? ring.Enemy : ring.Player).skillSystem!.AddBuff(buff, 1);
            Action[] moments = [ring.Player.OnRoundStart, () => Exchange(ring), () => Dodge(ring, ring.Enemy), () => Dodge(ring, ring.Player), () => FallBleeding(ring)];
            // Six lists come back, one for each of the five moments and one for the whole course.
            // The caller's Zip relies on this order being the same in every run.
            return [.. moments.Select(moment => notes.Hear(moment, tellsTimes: false)), GoThroughAll(ring, notes)];
        }
    }

    /// <summary>The best gear teaches a special punch as well as he could ever learn it. What he has learned himself stays as he knows it.</summary>
    [Test]
    public void GearTeachesOnlyWhatHeHasNotLearned()
    {
        using var ring = new WholeRing { isLucky = true };
        var notes = new BoutNotes(ring);
        ring.Hide();
        foreach (var lesson in GearOptionTable.Items.Values.Where(option => option.Type == GearOptionType.SUB_ACTIVE_SKILL))
        {
            var skill = SkillTable.Instance.Get(lesson.paramInt ?? 0)!;
            GearItem gear = new() { id = 30703, level = 20, Option1_ID = GearOption.MakeOptionId(lesson), Option1_LvIdx = 5 };
            // The special punch comes with the blow of its own control, so that blow has to be
            // thrown. What is neither jab nor hook is an uppercut.
            var blow = skill.Control switch { SkillControlType.JAB => Jab_L, SkillControlType.HOOK => Hook_L, _ => Uppercut_L };
            // The order is part of the test. Playing undressed right after taught shows whether
            // the lesson leaves together with the gear, and after does the same for what he has
            // learned himself.
            string plain = Play(0), taught = Play(0, gear, gear, gear), undressed = Play(0), mastered = Play(99);
            string learned = Play(1), both = Play(1, gear, gear, gear), after = Play(1);
            // Read in pairs: taught equals mastered, undressed equals plain, and both and after
            // equal learned. The id of the skill names the case that fails.
            Assert.That((taught, undressed, both, after), Is.EqualTo((mastered, plain, learned, learned)), $"{skill.Skill_ID}");
            // Without this the pairs above would prove nothing: if the punch sounded alike at
            // every level, they would all match although no gear had taught anything.
            Assert.That(new[] { plain, learned, mastered }, Is.Unique, $"{skill.Skill_ID}");

            string Play(int level, params List<GearItem?> worn)
            {
                // Level 0 stands for not learned and gives an empty list. Any other level is
                // repeated for the three values that MakeAll takes, so 1 becomes [1, 1, 1].
                ring.Player.skillSystem!.SetSkills(eSkillGroup.Default, level > 0 ? BaseSkillItem.MakeAll([skill.Skill_ID], [level, level, level]) : []);
                ring.Player.ApplyGearOptions(ring.Player.CharId, worn, null, null);
                ring.Refresh();
                // One string for the whole fight, so that fights can be compared as plain values
                // above.
                return string.Join("; ", notes.Hear(() => Throw(ring, ring.Player, blow), tellsTimes: false));
            }
        }
    }

    /// <summary>On punches into the air, on those of skills, on a clinch, a daze and the end of a rage; and what it has done when its time is over.</summary>
    [Test]
    public void EachBuffCountsInItsMoment()
    {
        using var ring = new WholeRing { isLucky = true };
        var notes = new BoutNotes(ring);
        ring.Hide();
        (string, Action)[] moments =
        [
            ("his punches are dodged", () => Each(blow => Dodge(ring.Player, blow))), ("the other's punches are dodged", () => Each(blow => Dodge(ring.Enemy, blow))),
            ("his skills", () => Each(blow => Throw(ring, ring.Player, blow))), ("the other's skills", () => Each(blow => Throw(ring, ring.Enemy, blow))),
            ("his guard breaks", () =>
            {
                Each(blow => Guard(ring, ring.Enemy, blow, 0.002f));

                // Behind it he also rests, for a frame more or less.
                ring.Player.curDP = 1000;
                ring.Player.groggySystem!.Reset();
            }),
            ("he rests behind it", () =>
            {
                ring.Player.Command(Block);
                ring.Run(2.5f);
                ring.Player.LetGoOfGuard();
            }),
            ("a clinch", () =>
            {
                ring.Player.ClinchEnable();
                ring.Player.Command(Clinch);
                ring.Run(0.5f);
                ring.Rest();
            }),
            ("he is dazed", () =>
            {
                // Dazed first and struck afterwards, so that the moment tells what a blow does to
                // a dazed boxer, not only of the daze.
                ring.Player.Groggy();
                Throw(ring, ring.Enemy, Jab_L);
            }),
            ("his rage ends when little is left of him", () =>
            {
                // The rage is begun with very little curDP, and the moment lasts until isRage is
                // false again, so that whatever waits for its end is heard too.
                ring.Player.curDP = 30;
                ring.Player.AddRageGuage(1);
                ring.Until(() => !ring.Player.isRage);
            }),
            ("time goes by", () => ring.Run(8)),
        ];

        TellOfEachBuff(ring, notes, moments);
        notes.Compare("moments");

        void Each(Action<CommandID> deed)
        {
            foreach (var blow in new[] { Jab_L, Hook_L, Uppercut_L })
                deed(blow);
        }

        // Within this test it takes the place of the class's own Dodge, which knows only the left
        // hook. This one serves all three blows, as it reads from the hitter when his hit begins.
        void Dodge(Character hitter, CommandID blow)
        {
            hitter.Command(blow);
            // He evades a tenth of a second before the hit. If it begins at 12.4 and it is 12.0
            // now, the ring runs for 0.3. When less than a tenth is left, Max makes it 0 instead
            // of a negative time.
            ring.Run(Math.Max(0, hitter.hitBeginTime - Clock.time - 0.1f));
            hitter.opponent!.Command(Evade_R);
            ring.Rest();
        }
    }

    /// <summary>How long each stays when nothing else happens, and what it has brought or cost by then. Some follow a rage, some are charged first.</summary>
    [Test]
    public void EachBuffHasItsTime()
    {
        // A quarter of a second is exact in binary, so the sum meets 70 precisely after 280 steps
        // and can be compared without a margin.
        const float Frame = 0.25f, Longest = 70;
        const string None = "none";
        using var ring = new WholeRing { isLucky = true };
        var notes = new BoutNotes(ring);
        ring.Hide();

        // A rage outlasts what has a time of its own.
        Constants.instance.rageTime = 25;
        Character[] boxers = [ring.Player, ring.Enemy];
        var skills = ring.Player.skillSystem!;
        foreach (var buff in SkillTable.Instance.Buffs)
        {
            // Three plays for each buff: calm, in a rage, and as a charge, of which only the first
            // entry, its time, is kept.
            var (calm, raging, charge) = (Play(Begin), Play(Begin, rage: 1), Play(() => skills.AddChargeBuff(buff, 0, AttackType.Jab))[0]);
            // The rage is told of only if the time differs from the calm one. With "5 seconds" in
            // both, nothing is added. The charge is left out when it never became active.
            notes.Tell($"{buff.BuffID} {StringTable.Instance.GetItem(buff.BuffName)}: {string.Join(", ", calm)}"
                + $"{(raging[0] == calm[0] ? "" : $"; in a rage {string.Join(", ", raging)}")}{(charge == None ? "" : $"; its charge {charge}")}", []);

            void Begin() => skills.AddBuff(buff, 0);

            string[] Play(Action begin, float rage = 0)
            {
                ring.Refresh();
                // The same buff is begun several times in a row, so what an earlier play left
                // waiting is cleared before the next.
                skills.ClearCooltimeBuffs();
                (ring.Player.curHP, ring.Player.curDP, ring.Player.staminaSystem!.staminaGauge) = (2000, 1500, 0.6f);
                Array.ForEach(boxers, boxer => boxer.AddRageGuage(rage));
                // Hearing an empty deed gives the closing lines as they are before the buff. The
                // same two are taken afterwards, and Except leaves those that have changed.
                var before = notes.Hear(() => { })[^2..];
                var time = 0f;
                var after = notes.Hear(() =>
                {
                    // The buff begins in the head of the loop, once and within what is heard. If
                    // it is not active right away, time stays 0 and the play returns "none". If it
                    // is gone after 20 steps, that is 20 times 0.25, or "5 seconds". At 70 the
                    // loop gives up, and the play says "it stays".
                    for (begin(); time < Longest && skills.CheckBuffActivated(buff.BuffID); time += Frame)
                    {
                        // As often as not it has to wait.
                        GameTime.ResetRound();
                        // Dividing by the scale of the round takes it out of the step, so that
                        // steps are counted in the seconds that are told.
                        GameTime.Update(Frame / GameTime.RoundTimeScale);
                        // Each step updates the buffs twice, once paused and once running. A buff
                        // that stands still while paused uses up one step's time, so 5 seconds are
                        // told as 5. One that ran on through a pause would be gone in half the
                        // steps and show it.
                        skills.PauseBuffs(true);
                        skills.Update();
                        skills.PauseBuffs(false);
                        Array.ForEach(boxers, boxer => boxer.RageSystem!.Update());
                        skills.Update();
                    }
                })[^2..];
                return [time == 0 ? None : time < Longest ? $"{time:0.##} seconds" : "it stays", .. after.Except(before)];
            }
        }
        notes.Compare("times");
    }

    /// <summary>One hits him, and he strikes and is struck in the armour of his own.</summary>
    [Test]
    public void EachBuffKnowsMegaPunches()
    {
        using var ring = new WholeRing { isLucky = true };
        var notes = new BoutNotes(ring);
        ring.Hide();
        TellOfEachBuff(ring, notes,
        [
            ("a mega punch hits him", () =>
            {
                // The skill is given within the moment, because TellOfEachBuff removes the skills
                // of both boxers before each one.
                ring.Enemy.skillSystem!.AddSkill(eSkillGroup.Default, new BaseSkillItem { Skill_ID = 901 });
                Rage(ring, ring.Enemy);
            }),
            ("armour", () => Arm(ring, ring.Player)),
        ]);
        notes.Compare("megabuffs");
    }

    /// <summary>What it changes at each of the moments.</summary>
    static void TellOfEachBuff(WholeRing ring, BoutNotes notes, (string, Action)[] moments)
    {
        // The very first fight begins a hair's breadth apart from all others.
        string[][] plain = [];
        // The first round is overwritten by the second, which is the one to measure by.
        for (var time = 0; time < 2; time++)
            plain = [.. moments.Select(moment => Play(moment.Item2, null))];
        // A buff's moments are paired with the plain ones, and those without a change are left
        // out. A buff that changes nothing still has its name in the tale, with no lines under it.
        foreach (var buff in SkillTable.Instance.Buffs)
            notes.Tell($"{buff.BuffID} {StringTable.Instance.GetItem(buff.BuffName)}", from moment in moments.Zip(plain)
                let changes = Changes(moment.Second, Play(moment.First.Item2, buff)).Where(line => !line.StartsWith("BuffChange", StringComparison.Ordinal)).ToArray()
                where changes.Length > 0 select $"{moment.First.Item1}: {string.Join("; ", changes)}");

        string[] Play(Action moment, BuffItemData? buff)
        {
            foreach (var boxer in new[] { ring.Player, ring.Enemy })
            {
                // Both start each moment with the same three skills, whatever the moment before
                // has added or removed. All this has to be done before the refresh and the buff.
                boxer.skillSystem!.RemoveAll();
                boxer.skillSystem.AddSkills(eSkillGroup.Default, new[] { 101, 201, 301 }.Select(id => new BaseSkillItem { Skill_ID = id }));
            }
            ring.Refresh();
            (ring.Player.curHP, ring.Player.curDP) = (2000, 1500);
            // The plain run comes through here as well, with null for the buff.
            ring.Player.skillSystem!.AddBuff(buff, 0);
            return notes.Hear(moment, tellsTimes: false);
        }
    }

    /// <summary>Habits and moves of computer boxers, in one who stands in the player's corner.</summary>
    [Test]
    public void EachHabitChangesTheFight()
    {
        using var ring = new WholeRing([901]) { isLucky = true };
        var notes = new BoutNotes(ring);
        ring.Hide();
        ring.Enemy.skillSystem!.AddSkill(eSkillGroup.Default, new BaseSkillItem { Skill_ID = 901 });
        var plain = Play(null);
        // Habits that agree in type, trigger, buff and move are played once. An active one is told
        // in full, as it plays a move of its own that has no counterpart in the plain run. The
        // others are told by their changes.
        foreach (var habit in BotSkillTable.Items.Values.DistinctBy(habit => (habit.Type, habit.TriggerID, habit.BuffID, habit.BossSkillAnimName)))
            notes.Tell($"{habit.ID} {habit.Type} {habit.TriggerData?.SkillType} {habit.TriggerData?.Value} {habit.BossSkillAnimName}".TrimEnd(),
                habit.Type == eBotSkillType.Active ? Play(habit) : Changes(plain, Play(habit)));
        notes.Compare("habits");

        string[] Play(BotSkillData? habit)
        {
            ring.Refresh();
            // The habits of the run before go first, so that one habit at a time is at work.
            ring.Player.BotSkillSystem!.ResetSkillData();
            ring.Player.BotSkillSystem.AddSkill(habit);
            // For null the type is null too, which is not Active, so the plain run takes this way
            // and hears the same moments as the habits it is compared with.
            if (habit?.Type != eBotSkillType.Active)
                return [.. GoThroughAll(ring, notes), .. notes.Hear(TireAndShock, tellsTimes: false)];

            return notes.Hear(() =>
            {
                ring.Player.BotSkillSystem.ExecuteActiveSkill(habit.ID);
                // He needs a moment to get into the attack. Without it the next line could find
                // him not yet attacking and take the move for finished.
                ring.Run(0.1f);
                ring.Until(() => ring.Player.curState != BoxerState.Attack);
                ring.Rest();
            }, tellsTimes: false);
        }

        void TireAndShock()
        {
            // The special hook is only lent for this one blow against the guard and is taken away
            // again, or the other would bring it into the next habit's fight.
            ring.Enemy.skillSystem!.AddSkill(eSkillGroup.Default, new BaseSkillItem { Skill_ID = SpecialHook });
            Guard(ring, ring.Enemy, Hook_L, 0);
            ring.Enemy.skillSystem.RemoveSkill(SpecialHook);
            // Little stamina is left before the jab, so that habits which wait for a tired boxer
            // get their moment. The reset in GoThroughAll does not reach this far, as this runs
            // after it.
            ring.Player.staminaSystem!.staminaGauge = 0.2f;
            Throw(ring, ring.Player, Jab_L);
            ring.Enemy.skillSystem.AddBuff(SkillTable.Instance.GetBuffItemData(Shock), 0);
            ring.Run(0.2f);
        }
    }

    /// <summary>
    /// The same course for every run, from the late start of a round through blows, guard, clinch,
    /// daze, rage and bleeding to a fall and one blow after it. Each moment is heard by itself, and
    /// the lines are joined in order.
    /// </summary>
    static string[] GoThroughAll(WholeRing ring, BoutNotes notes)
    {
        Action[] moments =
        [
            () => InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnLateRoundStart(3)),
            () => Exchange(ring),
            () =>
            {
                (ring.Player.curHP, ring.Player.curDP) = (1000, 600);
                Guard(ring, ring.Enemy, Hook_R, 0);
                Throw(ring, ring.Player, Hook_R);
            },
            () => Guard(ring, ring.Player, Hook_R, 0),
            () =>
            {
                (ring.Player.curHP, ring.Player.curDP) = (1800, 900);
                ring.Player.ClinchEnable();
                ring.Player.Command(Clinch);
                ring.Run(0.5f);
                ring.Rest();
            },
            () =>
            {
                ring.Enemy.Groggy();
                Throw(ring, ring.Player, Jab_L);
            },
            () =>
            {
                // A full gauge and then an ordinary hook: here the rage itself is to be heard,
                // while the mega punches come with the two calls of Rage below.
                ring.Enemy.AddRageGuage(1);
                Throw(ring, ring.Enemy, Hook_L);
            },
            () => Rage(ring, ring.Player),
            () => Rage(ring, ring.Enemy),
            () =>
            {
                foreach (var boxer in new[] { ring.Player, ring.Enemy })
                    boxer.skillSystem!.AddBuff(SkillTable.Instance.GetBuffItemData(Bleeding), 0);
                ring.Run(2);
            },
            () => Fall(ring),
            () => Throw(ring, ring.Player, Hook_L),
        ];
        // The reset comes right before each moment and outside of what is heard. A moment that
        // needs other values sets them itself afterwards. Buffs are not touched here, so one that
        // was gained earlier can still show in a later moment.
        return [.. moments.SelectMany(moment =>
        {
            // What one of them changed says nothing of the next.
            foreach (var boxer in new[] { ring.Player, ring.Enemy })
            {
                (boxer.curHP, boxer.curDP, boxer.staminaSystem!.staminaGauge) = (WholeRing.Health, WholeRing.Health, 1);
                boxer.ProcForceGauge(0);
                boxer.groggySystem!.Reset();
            }
            // Times are left out, so that a blow which merely lands a little later does not count
            // as a change.
            return notes.Hear(moment, tellsTimes: false);
        })];
    }

    /// <summary>They come when he gets up and has little left.</summary>
    [Test]
    public void EachSponsorHelpsWhoeverGetsUp()
    {
        using var ring = new WholeRing([901]) { isLucky = true };
        var notes = new BoutNotes(ring);
        ring.Hide();
        var plain = Play(null);
        notes.Tell("Without any", plain);
        // Each sponsor is played at the highest level the group has.
        foreach (var sponsor in VipTable.Instance.Groups.Values)
            notes.Tell(StringTable.Instance.GetItem(sponsor.VipData.Name), Changes(plain, Play(new(sponsor.MakeSponsorOption(sponsor.LevelDatas.MaxLevel)))));
        notes.Compare("sponsors");

        // The parts are evaluated from top to bottom, as one long fight. He falls, trades blows,
        // waits six seconds, rages, then falls and trades blows again, so help that comes once can
        // be told from help that comes each time. Whether the other would stay down is asked in
        // between, before the mega punch changes it.
        string[] Play(VipOption? sponsor)
        {
            ring.Refresh();
            ring.Player.skillSystem!.vipOptionSystem.InitVipOptionAbility(sponsor);
            return
            [
                .. notes.Hear(() => Fall(ring), tellsTimes: false), .. notes.Hear(() => Exchange(ring), tellsTimes: false), .. notes.Hear(() => ring.Run(6), tellsTimes: false),
                $"the other {(ring.Enemy.downRecoverySystem!.CheckKo() ? "would stay down" : "could get up")}",
                .. notes.Hear(() => Rage(ring, ring.Player), tellsTimes: false), .. notes.Hear(() => Fall(ring), tellsTimes: false), .. notes.Hear(() => Exchange(ring), tellsTimes: false),
            ];
        }
    }

    /// <summary>Both have breath enough for it.</summary>
    static void Exchange(WholeRing ring)
    {
        (ring.Player.curDP, ring.Enemy.curDP) = (ring.Player.curHP, ring.Enemy.curHP);
        // Six punches in turn, the player first with each kind.
        foreach (var blow in new[] { Jab_L, Hook_R, Uppercut_L })
        {
            Throw(ring, ring.Player, blow);
            Throw(ring, ring.Enemy, blow);
        }
    }

    /// <summary>
    /// The evasion comes a fixed 0.35 seconds after the command, which is why the blow is fixed as
    /// well.
    /// </summary>
    static void Dodge(WholeRing ring, Character hitter)
    {
        hitter.Command(Hook_L);
        ring.Run(0.35f);
        hitter.opponent!.Command(Evade_R);
        ring.Rest();
    }

    /// <summary>The other is helped up at once.</summary>
    static void FallBleeding(WholeRing ring)
    {
        (ring.Enemy.curHP, ring.Enemy.curDP) = (Hurt, 20);
        // The bleeding is there before the blow that fells him, so he goes down with it and is
        // still marked by it when he is helped up.
        ring.Enemy.skillSystem!.AddBuff(SkillTable.Instance.GetBuffItemData(Bleeding), 0);
        ring.Player.Command(Hook_L);
        ring.Until(() => ring.Enemy.downRecoverySystem!.isRecovering);
        // Nobody taps for the other boxer, so he is raised by force. The next line waits until the
        // round goes on before anything else happens.
        ring.Enemy.ApplyForceDownRecovery(false, false);
        ring.Until(() => GameManager.rounding);
        ring.Run(2);
        ring.Rest();
    }

    /// <summary>He has his mega punch, and both can take it.</summary>
    static void Rage(WholeRing ring, Character boxer)
    {
        (ring.Player.curHP, ring.Player.curDP, ring.Enemy.curHP, ring.Enemy.curDP) = (1800, 1500, 1800, 1500);
        // The gauge is filled before the command, as the mega punch belongs to the rage.
        boxer.AddRageGuage(1);
        boxer.Command(MegaPunch);
        // Both have to be true: the punch may be over while the round still stands, if somebody
        // went down from it.
        ring.Until(() => !boxer.IsPlayingMegaPunch && GameManager.rounding);
        ring.Rest();
    }

    /// <summary>For once his mega punch is armour, in which he strikes, is struck and strikes into the air.</summary>
    /// <returns>What is left of it then.</returns>
    static float Arm(WholeRing ring, Character boxer)
    {
        var skills = boxer.skillSystem!;
        // His own mega punch is kept, since 903 takes its place for a while. It is given back at
        // the end, after 903 has been removed.
        var own = skills.megapunchSkill;
        skills.AddSkill(eSkillGroup.Default, new BaseSkillItem { Skill_ID = 903 });
        boxer.AddRageGuage(1);
        boxer.Command(MegaPunch);
        // Before the punch begins he is idle, and the wait below ends as soon as he is idle. The
        // short run lets him start first.
        ring.Run(0.1f);
        ring.Until(() => GameManager.rounding && boxer.curState == BoxerState.Idle);
        Throw(ring, boxer, Jab_L);
        Throw(ring, boxer.opponent!, Hook_R);
        Dodge(ring, boxer);
        // Read while the armour is still on, before the wait for its end.
        var left = boxer.shieldLeftValue;
        ring.Until(() => !boxer.IsPlayingMegaPunch && GameManager.rounding);
        ring.Rest();
        skills.RemoveSkill(903);
        skills.AddSkill(eSkillGroup.Default, own);
        return left;
    }

    /// <summary>And gets up with his own strength.</summary>
    static void Fall(WholeRing ring)
    {
        (ring.Player.curHP, ring.Player.curDP) = (Hurt, 20);
        // With curDP at 20 this one hook is enough to fell him, and Hurt leaves him little to get
        // up with.
        ring.Enemy.Command(Hook_L);
        ring.Until(() => ring.Player.downRecoverySystem!.isRecovering);
        // Up to 80 taps, 0.2 seconds apart, which makes 16 seconds at the most. The loop ends
        // sooner when the round goes on, and after the last tap it ends whether he is up or not.
        for (var tap = 0; tap < 80 && !GameManager.rounding; tap++)
        {
            // Stands for a finger on the screen, and is set anew before each stretch of time.
            GameManager.recoveryTouchCount = 1;
            ring.Run(0.2f);
        }
        ring.Rest();
    }
}
