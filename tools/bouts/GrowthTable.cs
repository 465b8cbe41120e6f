/*
 * Compares ways of strengthening a boxer by playing the same seeds with each of them. Fight stores
 * the extra levels in a static field, picks the ways by name and prints a row for each. Play
 * builds a plain profile with Boxer, lets the chosen action from the dictionary change it, and
 * only then makes a corner of it, since the bout is fought with what the corner took over. The
 * opponent's profile stays plain, so the row "nothing" is the measure for the others.
 */
namespace Bouts;

/// <summary>What each way of growing is worth: a player against a computer boxer, with one thing more each time.</summary>
static class GrowthTable
{
    const string Style = "reader:250:15";

    /// <summary>Levels more on what a boxer has trained.</summary>
    static int _more;

    /// <summary>
    /// Their order fixes the places in both Skills and SkillSlots, one stance, one special punch
    /// and one mega punch, and Learn relies on that.
    /// </summary>
    static readonly short[] _skills = [601, 101, 901];

    /// <summary>Stances, special punches and mega punches: each takes the place of the one of its kind, and is learned so far.</summary>
    static readonly short[] _learned = [601, 602, 603, 604, 101, 102, 103, 104, 105, 201, 202, 203, 204, 205, 301, 302, 303, 304, 305, 901, 902, 903, 904, 905, 906];

    const byte Learned = 5;

    /// <summary>
    /// The skill ways come from the list and the initializer adds the named ones. Each action
    /// changes a fresh profile in place, so no way carries over into another bout.
    /// </summary>
    static readonly Dictionary<string, Action<MatchUserProfile>> _ways = new(
        _learned.Select(skill => KeyValuePair.Create<string, Action<MatchUserProfile>>($"skill {skill}", profile => Learn(profile, skill))))
    {
        ["nothing"] = _ => { },
        ["all stats"] = profile =>
        {
            // The first range is the one that Boxer fills as well; the second runs from the first
            // slowing stat to the last breaking one.
            Train(profile, StatType.POWER_JAB, StatType.RECOVERY);
            Train(profile, StatType.SPEED_DOWN_JAB, StatType.COMBINATION_DOWN_UPPERCUT);
        },
        ["power"] = profile => Train(profile, StatType.POWER_JAB, StatType.POWER_UPPERCUT),
        ["speed"] = profile => Train(profile, StatType.SPEED_JAB, StatType.SPEED_UPPERCUT),
        ["combinations"] = profile => Train(profile, StatType.COMBINATION_JAB, StatType.COMBINATION_UPPERCUT),
        ["defence"] = profile => Train(profile, StatType.RESIST_JAB, StatType.RESIST_UPPERCUT),
        ["health"] = profile => Train(profile, StatType.HEALTH, StatType.HEALTH),
        ["recovery"] = profile => Train(profile, StatType.RECOVERY, StatType.RECOVERY),
        ["slowing"] = profile => Train(profile, StatType.SPEED_DOWN_JAB, StatType.SPEED_DOWN_UPPERCUT),
        ["breaking"] = profile => Train(profile, StatType.COMBINATION_DOWN_JAB, StatType.COMBINATION_DOWN_UPPERCUT),
        ["fast hands"] = profile => Spar(profile, 1),
        ["thick skin"] = profile => Spar(profile, 2),
        ["good eye"] = profile => Spar(profile, 3),
        ["heavy hands"] = profile => Spar(profile, 4),
        ["sponsor of jabs"] = profile => Wear(profile, 50001),
        ["sponsor of hooks"] = profile => Wear(profile, 50002),
        ["sponsor of uppercuts"] = profile => Wear(profile, 50003),
        ["sponsor of mega punches"] = profile => Wear(profile, 50004),
        ["no skills"] = profile => profile.SkillSlots = [],
    };

    /// <param name="Lost">Points of defence, by his blows and by all that stays.</param>
    public sealed record Fought(string Way, bool Wins, bool IsKnockOut, float Seconds, bool IsHelped, float Lost, float OthersLost);

    /// <summary>What a boxer loses in a bout, whatever comes back.</summary>
    sealed class Losses
    {
        /// <summary>
        /// Starts at 0, so the first sight of a boxer gives a negative difference and counts as no
        /// loss.
        /// </summary>
        float _before;

        public float Sum { get; private set; }

        public void Watch(Character? boxer)
        {
            // Only drops are added, and recovery merely moves the mark: 100, 80, 90, 70 makes 20 +
            // 20 = 40, though he ends just 30 lower. Without a boxer the difference is 0 and the
            // mark stays.
            Sum += Math.Max(0, _before - (boxer?.curDP ?? _before));
            _before = boxer?.curDP ?? _before;
        }
    }

    /// <param name="ways">How their names begin, with commas between them; all when there are none.</param>
    public static int Fight(int level, int other, int times, int more, string ways)
    {
        // Has to be set before the bouts begin, because Train reads it when a way is applied and
        // not when the dictionary is built.
        _more = more;
        var asked = Arguments.Named(ways, _ways.Keys, way => way);
        return Helpers.Fight([.. from seed in Enumerable.Range(1, times) from way in asked select (way, seed)], bout => Play(bout.way, bout.seed, level, other), bouts =>
        {
            // Knock-outs count only where the player won, but as a share of all bouts. The last
            // column divides sums, not averages of single bouts: 300 points lost by the other and
            // 150 by the player give 2.00. A divisor below 1 is raised to 1, so a player who lost
            // nothing causes no division by zero.
            Console.WriteLine($"{level} against {other}, {more} more of  won  by knock-out  seconds  sponsor helps  the other loses for each own point");
            foreach (var these in bouts.GroupBy(bout => bout.Way))
                Console.WriteLine($"{these.Key,-28} {Figures.Percent(these, bout => bout.Wins),3}% {Figures.Percent(these, bout => bout.Wins && bout.IsKnockOut),12}%"
                    + $" {these.Average(bout => bout.Seconds),8:0} {Figures.Percent(these, bout => bout.IsHelped),13}%"
                    + $" {these.Sum(bout => bout.OthersLost) / Math.Max(1, these.Sum(bout => bout.Lost)),10:0.00}");
        });
    }

    static Fought Play(string way, int seed, int level, int other)
    {
        var own = Boxer(1001, level);
        _ways[way](own);
        var player = Fingers.Of(Style, seed);
        var (isHelped, losses, othersLosses) = (false, new Losses(), new Losses());
        var it = BoutRun.Play(Helpers.Folder, seed, Corner.Of(own, 0), Corner.Of(Boxer(1006, other), 0), watch: () =>
        {
            player.Frame();
            losses.Watch(GameManager.player);
            othersLosses.Watch(GameManager.enemy);
            // Stays true once the sponsor's option was active in any frame. While a link of the
            // chain is null the comparison is false, so early frames do no harm.
            isHelped |= GameManager.player?.skillSystem?.vipOptionSystem.active == true;
        });
        return new(way, it.PlayerWins, it.IsKnockOut, it.Seconds, isHelped, losses.Sum, othersLosses.Sum);
    }

    static MatchUserProfile Boxer(int id, int level)
    {
        var profile = new MatchUserProfile
        {
            UserLevel = (short)level, Character_preset_data = new() { Character_id = id, Main = true },
            Costumes = CharacterBuildUtility.GetDefaultCostumes(id), StatData = new(), CharacterStatData = new(),
            Skills = [.. _skills.Select(skill => new BaseSkillItem { Skill_ID = skill, AbilityLevel_1 = 1, AbilityLevel_2 = 1, AbilityLevel_3 = 1 })],
            SkillSlots = [.. _skills.Select((skill, n) => new SkillSlotItem { Character_id = id, SlotIdx = (byte)(n + 1), EquippedSkillId = skill })],
        };
        // The boxer's level goes into StatData for the whole range of the enum. Train writes to
        // CharacterStatData instead, so what a way adds stays apart from this base.
        for (var type = StatType.POWER_JAB; type <= StatType.RECOVERY; type++)
            profile.StatData.UpdateStat(type, level, 0);
        return profile;
    }

    static void Learn(MatchUserProfile profile, short skill)
    {
        // Finds the skill whose place the new one takes: the same hundred, or any special punch
        // for another, as those all lie below 400. So 604 replaces 601 at place 0, 203 replaces
        // 101 at place 1, and 905 replaces 901 at place 2. A skill of another hundred, such as
        // 401, would find -1 and the next line would throw.
        var place = profile.Skills!.FindIndex(one => one.Skill_ID / 100 == skill / 100 || one.Skill_ID < 400 && skill < 400);
        profile.Skills[place] = new() { Skill_ID = skill, AbilityLevel_1 = Learned, AbilityLevel_2 = Learned, AbilityLevel_3 = Learned };
        // The slot must change together with the skill, or it would still name one that the
        // profile no longer has.
        profile.SkillSlots![place].EquippedSkillId = skill;
    }

    /// <summary>Brings him into one of the forms that sparring gives.</summary>
    static void Spar(MatchUserProfile profile, int form) =>
        (profile.Character_preset_data!.SPR_Buff_ID, profile.Character_preset_data.SPR_Buff_expired_date) = (form, DateTime.MaxValue);

    /// <summary>A sponsor who has come to know him well.</summary>
    static void Wear(MatchUserProfile profile, int sponsor) =>
        (profile.Character_preset_data!.equip_vipid, profile.EquppiedVIP) = (sponsor, new() { VIPID = sponsor, VIPLevel = 10 });

    /// <summary>
    /// Both ends belong to the range, so the same stat twice trains just that one. The stats
    /// between them depend on the order of the enum.
    /// </summary>
    static void Train(MatchUserProfile profile, StatType first, StatType last)
    {
        for (var type = first; type <= last; type++)
            profile.CharacterStatData!.UpdateStat(type, _more, 0);
    }
}
