namespace Bouts;

/// <summary>Whether what a boxer brings along does anything: the same bouts with and without it. What changes none of them has lost its trigger, or never had one.</summary>
static class EffectTable
{
    /// <summary>Long enough for a second round, where some things begin.</summary>
    const float Seconds = 150;

    const int Boxer = 1001, Other = 1006, Rank = 5;

    /// <summary>Of both, in turn. Among weak ones a critical counter is worth no more than any other, and the strong ones leave no time for much.</summary>
    static readonly int[] _levels = [10, 150];

    /// <summary>Each has a stance and a mega punch. The other also stuns, burdens and opens guards, for what protects from that.</summary>
    static readonly short[] _own = [601, 901], _others = [603, 902, 201, 301];

    /// <summary>Gear and skills can build upon special punches of each kind, upon what they leave, and upon a boxer's own buffs. Each bout brings others.</summary>
    static readonly short[][] _special = [[101, 104], [201, 204], [301, 303], [401, 408], [102, 203], [103, 202]];

    /// <summary>They are worn with each option that is tried.</summary>
    const int Gloves = 21106;

    /// <summary>The group of those that change from piece to piece.</summary>
    const int ChangingOptions = 100;

    /// <summary>Bouts without anything, which many tries have in common.</summary>
    static readonly Dictionary<(string needs, bool wearsGear, int seed), (ulong fingerprint, List<int> buffs)> _plain = [];

    /// <param name="Needs">What it builds upon; 0 for nothing.</param>
    sealed record Thing(string Name, short Skill, short Needs, int Mastery = 0, int Chip = 0, GearOption? Option = null);

    public sealed record Tried(string Name, bool Changes, List<int> Buffs);

    /// <param name="things">How their names begin, with commas between them; all when there are none.</param>
    public static int Fight(int times, string things) => Helpers.Fight(
        [.. from thing in Arguments.Named(things, Things(), thing => thing.Name) from seed in Enumerable.Range(1, times) select (thing, seed)],
        one => Try(one.thing, one.seed), bouts =>
        {
            Console.WriteLine("what           changed  buffs that came of it");
            foreach (var thing in bouts.GroupBy(bout => bout.Name))
            {
                var changed = thing.Count(bout => bout.Changes);
                var buffs = string.Join(", ", thing.SelectMany(bout => bout.Buffs).Distinct().Order());
                Console.WriteLine($"{thing.Key,-14} {changed,3}/{thing.Count(),-3}  {buffs}{(changed == 0 ? "   <-- nothing" : "")}");
            }
        });

    static Tried Try(Thing thing, int seed)
    {
        // Beside a stance and a mega punch he has room for two, of which a skill takes one.
        var special = _special[(seed - 1) % _special.Length];
        var level = _levels[(seed + (seed - 1) / _special.Length) % _levels.Length];
        short[] needed = [.. _own.Where(own => own / 100 != thing.Skill / 100 && own != thing.Needs), .. thing.Needs > 0 ? [thing.Needs] : Array.Empty<short>(),
            .. thing.Option != null ? special : thing.Needs == 0 && thing.Skill > 0 ? special.Except([thing.Skill]).Take(1) : []];
        var gear = thing.Option != null ? new[] { (Gloves, 1) } : null;
        var without = _plain.GetValueOrDefault((string.Join(' ', needed), gear != null, seed));
        if (without.buffs == null)
            _plain[(string.Join(' ', needed), gear != null, seed)] = without = Watch(new(Boxer, Rank, level, needed, Gear: gear));
        short[] skills = thing.Skill > 0 ? [.. needed, thing.Skill] : needed;
        var (fingerprint, buffs) = Watch(new(Boxer, Rank, level, skills, BioGear: thing.Chip, Masteries: thing.Mastery > 0 ? [thing.Mastery] : null,
            Gear: gear) { Options = thing.Option != null ? [thing.Option] : [] });
        return new(thing.Name, fingerprint != without.fingerprint, [.. buffs.Except(without.buffs)]);

        (ulong, List<int>) Watch(Corner player)
        {
            var (seen, isListening) = (new HashSet<int>(), false);
            var it = BoutRun.Play(Helpers.Folder, seed, player, new(Other, Rank, level, _others), seconds: Seconds, watch: () =>
            {
                if (!isListening)
                    InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnBuffChange>(e => seen.Add(e.Buff.BuffID));
                isListening = true;
            });
            return (it.Fingerprint, [.. seen]);
        }
    }

    /// <summary>What counts in clan fights only is left out.</summary>
    static IEnumerable<Thing> Things() =>
    [
        .. from skill in SkillTable.Instance.Skills
           where skill.isShow && skill.Skill_ID is < 800 or > 900
           let needs = skill.Parent_Skill_IDs.Find(parent => SkillTable.Instance.Get(parent) is { Skill_Type: not SkillType.PASSIVE })
           select new Thing($"skill {skill.Skill_ID}", (short)skill.Skill_ID, (short)needs),
        .. from mastery in CharacterMasteryTable.Items.Values
           where mastery.CharacterID == Boxer
           select new Thing($"mastery {mastery.CharacterMasteryId}", 0, 0, Mastery: mastery.CharacterMasteryId),
        .. from option in GearOptionTable.Instance.GetOptions(ChangingOptions) ?? []
           where option.Type != GearOptionType.STAT_LEVEL
           select new Thing($"option {option.ID}", 0, 0, Option: option),
        .. from chip in BioGearTable.Instance.BioGearItemDataDict.Values select new Thing($"chip {chip.BioGearItemID}", 0, 0, Chip: chip.BioGearItemID),
    ];
}
