/*
 * Plays short scenes with and without a skill or buff and notes only the lines that differ.
 * _moments pairs each scene with the ids of the skills to be tried in it, and
 * EachSkillHelpsInItsMoment plays a skill in no other scene. EachBuffChangesTheFight puts each
 * buff into one fixed exchange instead. The other two tests assert directly: that a clinch lifts a
 * burden, and that no scene leaves a boxer unable to act. Each test keeps one ring, and Refresh
 * has to come before a further play in it; Throw, Guard, Hold and Lands are the building blocks of
 * the scenes.
 */
using static Rules.Fight.CommandID;

namespace Game.Tests.Fight.Tales;

/// <summary>
/// What each skill and each buff of the tables changes in the ring, when luck is with everybody: skills.txt and buffs.txt say it. Chances and what grows with a level stand beside
/// the name of the skill.
/// </summary>
public sealed partial class SkillTaleTests
{
    /// <summary>Each with the skills that help there.</summary>
    static readonly (string name, Action<WholeRing> deed, int[] skills)[] _moments =
    [
        ("his jab lands", Lands(Jab_L), [101, 102, 103, 104, 105, 506, 514, 517, 522, 523, 525, 602, 603, 604, 701, 803]),
        ("his hook lands", Lands(Hook_L), [201, 202, 203, 204, 205, 408, 409, 504, 506, 522, 523, 525, 603, 702, 704, 801]),
        ("his uppercut lands", Lands(Uppercut_L), [301, 302, 303, 304, 305, 506, 518, 522, 523, 525, 703, 706, 805]),
        ("his hook meets a fist", ring =>
        {
            // The enemy's punch starts first and is still under way when the hook comes 0.1 s
            // later.
            ring.Enemy.Command(Uppercut_L);
            ring.Run(0.1f);
            Throw(ring, ring.Player, Hook_L);
        }, [203, 508, 528]),
        ("his hook finds one who dodges", ring =>
        {
            ring.Player.Command(Hook_L);
            ring.Run(0.3f);
            // The side decides: Evade_L leads into a Hook_L, Evade_R in the next scene leads out
            // of it.
            ring.Enemy.Command(Evade_L);
            ring.Rest();
        }, [204]),
        ("his hook is dodged", ring =>
        {
            ring.Player.Command(Hook_L);
            ring.Run(0.35f);
            ring.Enemy.Command(Evade_R);
            ring.Rest();
        }, [515]),
        ("his hook meets a guard", ring => Guard(ring, ring.Player, Hook_L, 0), [526]),
        ("a jab hits him", ring => Throw(ring, ring.Enemy, Jab_L), [401, 524, 527, 601]),
        ("a hook hits him", ring => Throw(ring, ring.Enemy, Hook_L), [401, 524, 527, 601]),
        ("an uppercut hits him", ring => Throw(ring, ring.Enemy, Uppercut_L), [524, 527, 601]),
        ("a stunning hook hits him", ring =>
        {
            // So unlikely that any protection is enough.
            foreach (var chance in SkillTable.Instance.SkillAbilities.Where(ability => ability.Ability_ID == 300012))
                chance.AbilityValue = 2;
            // Given to him within the scene, because Play takes all skills from both boxers before
            // it starts.
            ring.Enemy.skillSystem!.AddSkill(eSkillGroup.Default, new BaseSkillItem { Skill_ID = 201 });
            Throw(ring, ring.Enemy, Hook_L);
        }, [505, 802, 806]),
        ("his guard holds a hook, and he answers", ring =>
        {
            // A chance of 0 keeps the guard from breaking, so that there is a held blow to answer.
            Guard(ring, ring.Enemy, Hook_L, 0);
            Throw(ring, ring.Player, Jab_L);
        }, [502, 510]),
        ("a hook breaks his guard", ring => Guard(ring, ring.Enemy, Hook_L, 0.0018f), [509]),
        ("he dodges twice", ring =>
        {
            ring.Enemy.Command(Hook_L);
            ring.Run(0.35f);
            ring.Player.Command(Evade_R);
            ring.Run(0.2f);
            ring.Player.Command(Evade_L);
            ring.Rest();
        }, [501]),
        ("he dodges into a hook", ring =>
        {
            ring.Enemy.Command(Hook_L);
            ring.Run(0.35f);
            ring.Player.Command(Evade_L);
            ring.Rest();
        }, [510]),
        ("his hook hits a raging boxer", ring =>
        {
            ring.Enemy.AddRageGuage(1);
            Throw(ring, ring.Player, Hook_L);
        }, [511]),
        ("a leech hits him", ring =>
        {
            // Each of the three goes with one of the blows below: 517 is listed above with the
            // jab, 504 with the hook and 518 with the uppercut. The lowered curDP leaves the enemy
            // something to win back.
            ring.Enemy.skillSystem!.AddSkills(eSkillGroup.Default, new[] { 504, 517, 518 }.Select(id => new BaseSkillItem { Skill_ID = id }));
            ring.Enemy.curDP = 1000;
            foreach (var blow in new[] { Jab_L, Hook_L, Uppercut_L })
                Throw(ring, ring.Enemy, blow);
        }, [513]),
        ("he rages", ring =>
        {
            // The gauge fills in two steps, 0.9 and 0.1, so the ring runs for 0.2 s just short of
            // full before the last tenth brings the rage.
            ring.Player.AddRageGuage(0.9f);
            ring.Run(0.2f);
            ring.Player.AddRageGuage(0.1f);
            Throw(ring, ring.Player, Hook_L);
            Throw(ring, ring.Enemy, Hook_L);
            // Waits for the end of the rage, so that what its end brings is heard in this scene as
            // well.
            ring.Until(() => !ring.Player.isRage);
        }, [403, 404, 406, 407, 507, 516]),
        ("his mega punch", ring =>
        {
            ring.Player.AddRageGuage(1);
            ring.Player.Command(MegaPunch);
            // Both have to be true, for the punch may be over before the round goes on.
            ring.Until(() => !ring.Player.IsPlayingMegaPunch && GameManager.rounding);
            ring.Rest();
        }, [520]),
        ("hurt and out of breath", ring =>
        {
            (ring.Player.curHP, ring.Player.curDP, ring.Player.staminaSystem!.staminaGauge) = (1800, 300, 0.2f);
            // A jab, a guard held for 2 s and a rest follow each other, so a skill can show itself
            // in what a punch costs, in the guard or in the breath regained.
            ring.Player.Command(Jab_L);
            ring.Run(0.6f);
            ring.Player.Command(Block);
            ring.Run(2);
            ring.Player.LetGoOfGuard();
            ring.Rest();
        }, [405, 503, 521]),
        ("a clinch", ring => Hold(ring, ring.Player), [512]),
        ("he is held", ring => Hold(ring, ring.Enemy), [512]),
        ("he falls", ring =>
        {
            ring.Player.curDP = 20;
            ring.Enemy.Command(Hook_L);
            // With 20 left the hook should fell him, but a skill may keep him on his feet. So the
            // wait ends either when he stands idle or when his recovery has begun, and only a
            // boxer who is down is then helped up. Waiting for the recovery alone would not end
            // for one who never falls.
            ring.Until(() => ring.Enemy.curState != BoxerState.Attack && (ring.Player.curState == BoxerState.Idle || ring.Player.downRecoverySystem!.isRecovering));
            if (ring.Player.isDown)
                ring.Player.ApplyForceDownRecovery(false, false);
            ring.Until(() => GameManager.rounding);
            // Takes 500 away after he is up, so that whatever restores it during the next 3 s has
            // room to do so.
            ring.Player.curDP -= 500;
            ring.Run(3);
        }, [402]),
    ];

    [Test]
    public void EachSkillHelpsInItsMoment()
    {
        using var ring = new WholeRing { isLucky = true };
        var notes = new BoutNotes(ring);
        ring.Hide();
        // Heard once with no skill but the 901 that Play adds. The order is that of _moments, so
        // plain[moment.Index] is the same scene without the skill.
        var plain = _moments.Select(moment => Play(moment.deed)).ToArray();
        notes.Tell("Without any", _moments.Zip(plain, (moment, heard) => $"{moment.name}: {string.Join("; ", heard)}"));
        // The && binds before the ||: a clan skill is let in by the last condition alone, even if
        // its type is MEGAPUNCH or its category INVALID.
        foreach (var skill in SkillTable.Items.Values.Where(skill => skill.Skill_Type != SkillType.MEGAPUNCH && skill.Category != SkillCategoryType.INVALID || skill.IsClanSkill()))
        {
            // What follows on another one needs it, and a style needs its stance. No ability can stand in for its neighbour, for each has a level of its own.
            BaseSkillItem[] known = [.. (skill.Skill_Type == SkillType.ACQUIRE ? skill.Parent_Skill_IDs : skill.Skill_ID == 528 ? [601, 203] : []).Append(skill.Skill_ID)
                .Select(id => new BaseSkillItem { Skill_ID = id, AbilityLevel_2 = 1, AbilityLevel_3 = 2 })];
            // A lazy query, so the scenes are played only when it is read for the notes below.
            // Skill 201 is listed with one scene, "his hook lands", and is played in that one
            // alone.
            var changes = _moments.Index().Where(moment => moment.Item.skills.Contains(skill.Skill_ID)).Select(moment =>
                $"{moment.Item.name}: {string.Join("; ", Changes(plain[moment.Index], Play(moment.Item.deed, known)))}");
            notes.Tell($"{skill.Skill_ID} {StringTable.Instance.GetItem(skill.Name)}: {string.Join(", ", AbilitiesOf(skill))}", changes);
        }
        notes.Compare("skills");

        string[] Play(Action<WholeRing> deed, params BaseSkillItem[] skills)
        {
            // The enemy is cleared too, since some scenes give him skills. The new ones are added
            // before Refresh, so this counts on Refresh leaving skills in place, and what the last
            // scene gave has to be removed by hand.
            foreach (var boxer in new[] { ring.Player, ring.Enemy })
                boxer.skillSystem!.RemoveAll();
            ring.Player.skillSystem!.AddSkills(eSkillGroup.Default, skills.Append(new() { Skill_ID = 901 }));
            ring.Refresh();
            // Called after the skills are in place, so that those which act at the start of a
            // round do so, and before Hear, so that only the scene itself is noted.
            ring.Player.OnRoundStart();
            return notes.Hear(() => deed(ring), tellsTimes: false);
        }
    }

    /// <summary>One frees whoever clinches of what the other's gear has done to him.</summary>
    [Test]
    public void AClinchClearsTheHead()
    {
        using var ring = new WholeRing([513]) { isLucky = true };
        // Takes the first debuff that Target_Weapons_Buff marks, whatever its id, so the test
        // depends on a kind of buff and not on one entry.
        var burden = SkillTable.Instance.Buffs.First(buff => buff is { BuffType: BuffType.Debuff, Target_Weapons_Buff: true });
        Character[] boxers = [ring.Player, ring.Enemy];
        foreach (var boxer in boxers)
            boxer.skillSystem!.AddBuff(burden, 0);
        Hold(ring, ring.Player);
        // The enemy is the control. His burden must outlast the clinch, else the player's might
        // just have run out.
        Assert.That(boxers.Select(boxer => boxer.CheckBuffActivated(burden.MainAbilityType)), Is.EqualTo(new[] { false, true }));
    }

    /// <summary>Whatever has come over two boxers, and with whatever skills: when it is over, both can do all again, and get their breath back.</summary>
    [Test]
    public void NobodyIsBoundForEver()
    {
        using var ring = new WholeRing();
        ring.Hide();
        // The measure for all that follows: what both boxers can do when nothing has happened
        // before.
        var free = TryAll(static _ => { });
        // Six punches, two owners and four answers make 48 scenes. Idle stands for no answer at
        // all, and the empty list means that Meets hands out the skill by itself.
        var megaPunches = from punch in new[] { 901, 902, 903, 904, 905, 906 } from isOwn in new[] { true, false }
            from answer in new[] { Idle, Evade_L, Block, Hook_L }
            select ($"{(isOwn ? "his own" : "the other's")} {punch} meets {answer}", Meets(punch, isOwn, answer), Array.Empty<int>());
        // Goes on after a scene that fails, so one run names all the scenes that bind somebody.
        Assert.Multiple(() =>
        {
            foreach (var (name, deed, skills) in _moments.Concat(megaPunches))
                Assert.That(TryAll(deed, skills), Is.EqualTo(free), name);
        });

        string[] TryAll(Action<WholeRing> deed, params int[] skills)
        {
            ring.Refresh();
            ring.Player.skillSystem!.AddSkills(eSkillGroup.Default, skills.Select(id => new BaseSkillItem { Skill_ID = id }));
            deed(ring);
            List<string> done = [];
            foreach (var boxer in new[] { ring.Player, ring.Enemy })
            {
                // The skills have done their work in the scene. Left in place, they could change
                // what the commands below do, and the comparison with free would fail for that
                // reason alone.
                boxer.skillSystem!.RemoveAll();
                foreach (var command in new[] { Evade_L, Evade_R, Evade_B, Block, Jab_L, Hook_R, Uppercut_L })
                {
                    // Filled before each command, so that a refusal can't come from a lack of
                    // breath.
                    boxer.staminaSystem!.staminaGauge = 1;
                    boxer.Command(command);
                    // Read straight after the command, before the ring runs on: the state tells
                    // whether the command was taken up.
                    done.Add($"{command}: {boxer.curState}");
                    ring.Run(0.1f);
                    boxer.LetGoOfGuard();
                    ring.Rest();
                }
                boxer.staminaSystem!.staminaGauge = 0.2f;
                ring.Run(2);
                // One decimal is enough for the comparison and hides small differences: 0.61 and
                // 0.64 both read 0.6.
                done.Add($"breath {boxer.staminaGauge:0.0}, {(boxer.groggyRecoverable ? "shakes off a stun" : "can't shake off a stun")}");
            }
            return [.. done];
        }

        static Action<WholeRing> Meets(int punch, bool isOwn, CommandID answer) => ring =>
        {
            var hitter = isOwn ? ring.Player : ring.Enemy;
            hitter.skillSystem!.AddSkill(eSkillGroup.Default, new BaseSkillItem { Skill_ID = punch });
            hitter.AddRageGuage(1);
            hitter.Command(MegaPunch);
            // Lets the punch begin. Right after the command the round may still be going on, and
            // the wait below would then end too early, with the answer given before there is
            // anything to answer.
            ring.Run(0.1f);
            ring.Until(() => GameManager.rounding);
            hitter.opponent!.Command(answer);
            ring.Until(() => !hitter.IsPlayingMegaPunch && GameManager.rounding);
            // One of the answers is a guard, which would otherwise be held on into the commands
            // that TryAll tries next.
            hitter.opponent.LetGoOfGuard();
            ring.Rest();
        };
    }

    [Test]
    public void EachBuffChangesTheFight()
    {
        using var ring = new WholeRing([901]) { isLucky = true };
        var notes = new BoutNotes(ring);
        ring.Hide();
        // Two measures, one without rage and one with rage and a mega punch at the end.
        var (plain, raging) = (Play(null), Play(null, rages: true));
        notes.Tell("Without any", raging);
        foreach (var buff in SkillTable.Instance.Buffs)
        {
            // Only some have to do with rage and its punch.
            var rages = Array.Exists(["MEGA", "RAGE", "HYPER"], $"{buff.MainAbilityType}".Contains);
            // A buff is compared with the measure of the same length, else the whole mega punch
            // would pass for its work. Changes compares sets of lines, so order and repetition
            // don't count, and a line that is gone is told only if it holds no digit: from "falls"
            // and "loses 40" to "loses 50" it yields "loses 50" and "no falls".
            notes.Tell($"{buff.BuffID} {StringTable.Instance.GetItem(buff.BuffName)}", Changes(rages ? raging : plain, Play(buff, rages)));
        }

        // A further one of the same kind makes more of it.
        foreach (var buff in SkillTable.Instance.Buffs.Where(buff => buff.SubAbilityIDs.Split(',')
            .Any(id => int.TryParse(id, out var ability) && SkillTable.Instance.GetSkillAbilityItemData(ability, 0)?.AbilityType == SkillAbilityType.BUFFSUB_STACKCOUNT)))
            notes.Tell($"three of {buff.BuffID} {StringTable.Instance.GetItem(buff.BuffName)}", Changes(Play(buff, rages: true), Play(buff, rages: true, times: 3)));
        notes.Compare("buffs");

        string[] Play(BuffItemData? buff, bool rages = false, int times = 1)
        {
            ring.Refresh();
            return notes.Hear(() =>
            {
                (ring.Player.curHP, ring.Player.curDP, ring.Player.staminaSystem!.staminaGauge) = (2000, 1500, 0.6f);
                // For the measure, buff is null and is still handed over once, so the plain play
                // relies on AddBuff taking null without effect.
                for (var time = 0; time < times; time++)
                    ring.Player.skillSystem!.AddBuff(buff, 0);
                // In this exchange both boxers throw and guard, and the player dodges once. A step
                // added here changes the measures and each buff's play together, and with them the
                // text they are compared with.
                Throw(ring, ring.Player, Jab_L);
                ring.Enemy.Command(Hook_L);
                ring.Run(0.35f);
                ring.Player.Command(Evade_R);
                ring.Rest();
                Guard(ring, ring.Enemy, Hook_R, 0);
                Throw(ring, ring.Enemy, Jab_R);
                Throw(ring, ring.Player, Uppercut_R);
                Throw(ring, ring.Enemy, Uppercut_L);
                Guard(ring, ring.Player, Hook_L, 0);
                if (!rages)
                    return;

                ring.Player.AddRageGuage(1);
                ring.Player.Command(MegaPunch);
                ring.Until(() => !ring.Player.IsPlayingMegaPunch && GameManager.rounding);
                ring.Rest();
            }, tellsTimes: false);
        }
    }

    /// <summary>What comes, and what comes no more.</summary>
    static IEnumerable<string> Changes(string[] before, string[] now) =>
        now.Except(before).Concat(before.Except(now).Where(line => !line.Any(char.IsDigit)).Select(line => $"no {line}"));

    /// <summary>
    /// Gives each ability with its value at level 0 and, where it differs, at its highest level: 5
    /// and 15 read "5 to 15", two equal values just "5". Missing lists count as empty, and an
    /// ability without an entry for level 0 is left out.
    /// </summary>
    static IEnumerable<string> AbilitiesOf(SkillItemData skill) =>
        from id in new[] { skill.listAbilityId_1, skill.listAbilityId_2, skill.listAbilityId_3 }.SelectMany(ids => ids ?? [])
        let most = SkillTable.Instance.GetAbilityMaxLevel(id)
        where SkillTable.Instance.GetSkillAbilityItemData(id, 0) != null
        let first = SkillTable.Instance.GetSkillAbilityItemData(id, 0)
        let last = SkillTable.Instance.GetSkillAbilityItemData(id, most)
        select $"{first.AbilityType} {first.AbilityValue:0.##}{(last != null && last.AbilityValue != first.AbilityValue ? $" to {last.AbilityValue:0.##}" : "")}";

    /// <summary>Somebody who has been hurt, and may win something back.</summary>
    static Action<WholeRing> Lands(CommandID blow) => ring =>
    {
        (ring.Player.curHP, ring.Player.curDP) = (2000, 1000);
        Throw(ring, ring.Player, blow);
    };

    /// <summary>A clinch of whoever could use some help.</summary>
    static void Hold(WholeRing ring, Character boxer)
    {
        (boxer.curHP, boxer.curDP) = (1800, 900);
        // Comes before the command, so that the clinch doesn't hang on how the bout has gone so
        // far.
        boxer.ClinchEnable();
        boxer.Command(Clinch);
        ring.Run(0.5f);
        ring.Rest();
    }

    /// <param name="chance">To break it.</param>
    static void Guard(WholeRing ring, Character hitter, CommandID blow, float chance)
    {
        // The rate lies in a table that all scenes share, so the usual value is kept and put back.
        // With 0 the guard holds; the scenes that want it broken pass 0.0018 or 1.
        var usual = ConstantTable.Items[ConstantsType.DefaultRateOfHookBlockbreak];
        ConstantTable.Items[ConstantsType.DefaultRateOfHookBlockbreak] = chance;
        hitter.opponent!.Command(Block);
        Throw(ring, hitter, blow);
        ConstantTable.Items[ConstantsType.DefaultRateOfHookBlockbreak] = usual;
    }

    /// <summary>
    /// Throws one blow and sees it through. Guard relies on the LetGoOfGuard here to end the Block
    /// it has begun, which is why the guard falls only after the attack is over. If the hitter
    /// never gets into Attack, the wait ends at once.
    /// </summary>
    static void Throw(WholeRing ring, Character hitter, CommandID blow)
    {
        hitter.Command(blow);
        ring.Until(() => hitter.curState != BoxerState.Attack);
        hitter.opponent!.LetGoOfGuard();
        ring.Rest();
    }
}
