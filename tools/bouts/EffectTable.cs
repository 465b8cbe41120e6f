namespace Bouts;

/// <summary>Whether what a boxer brings along does anything: the same bouts with and without it. What changes none of them has lost its trigger, or never had one.</summary>
static class EffectTable
{
    /// <summary>Long enough for a second round, where some things begin.</summary>
    const float Seconds = 150;

    const int Boxer = 1001, Other = 1006, Rank = 5;

    /// <summary>Each has a stance and a mega punch. The other also stuns, burdens and opens guards, for what protects from that.</summary>
    static readonly short[] _own = [601, 901], _others = [603, 902, 201, 301];

    /// <summary>Gear can build upon special punches of each kind, upon what they leave, and upon a boxer's own buffs. He has room for two; each bout brings others.</summary>
    static readonly short[][] _special = [[101, 104], [201, 204], [301, 303], [401, 408], [102, 203], [103, 202]];

    /// <summary>They are worn with each option that is tried.</summary>
    const int Gloves = 21106;

    /// <summary>The group of those that change from piece to piece.</summary>
    const int ChangingOptions = 100;

    /// <param name="Needs">What it builds upon; 0 for nothing.</param>
    sealed record Thing(string Name, short Skill, short Needs, int Mastery = 0, int Chip = 0, GearOption? Option = null);

    public sealed record Tried(string Name, bool Changes, List<int> Buffs);

    /// <param name="things">How their names begin, with commas between them; all when there are none.</param>
    public static async Task<int> Tell(int times, string things)
    {
        var bouts = await Helpers.Ask<Tried>(Environment.ProcessorCount, "--effects", $"{times}", things);
        Console.WriteLine("what           changed  buffs that came of it");
        foreach (var thing in bouts.GroupBy(bout => bout.Name).OrderBy(thing => thing.Key, StringComparer.Ordinal))
        {
            var changed = thing.Count(bout => bout.Changes);
            var buffs = string.Join(", ", thing.SelectMany(bout => bout.Buffs).Distinct().Order());
            Console.WriteLine($"{thing.Key,-14} {changed,3}/{thing.Count(),-3}  {buffs}{(changed == 0 ? "   <-- nothing" : "")}");
        }
        return bouts.Count > 0 ? 0 : 1;
    }

    public static void Play(string folder, int share, int of, int times, string things)
    {
        Helpers.LoadTables(folder);
        var plain = new Dictionary<(string needs, int seed), (ulong fingerprint, List<int> buffs)>();
        var tries = Things().Where(thing => things.Split(',').Any(thing.Name.StartsWith)).SelectMany(thing => Enumerable.Repeat(thing, times)).Select((thing, n) => (thing, n));
        foreach (var (thing, n) in tries.Where(one => one.n % of == share))
        {
            var seed = 1 + n % times;
            short[] needed = [.. _own.Where(own => own / 100 != thing.Skill / 100 && own != thing.Needs), .. thing.Needs > 0 ? [thing.Needs] : Array.Empty<short>(),
                .. thing.Option != null ? _special[n % times % _special.Length] : []];
            var gear = thing.Option != null ? new[] { (Gloves, 1) } : null;
            if (!plain.TryGetValue((string.Join(' ', needed), seed), out var without))
                plain[(string.Join(' ', needed), seed)] = without = Watch(new(Boxer, Rank, Skills: needed, Gear: gear));
            short[] skills = thing.Skill > 0 ? [.. needed, thing.Skill] : needed;
            var (fingerprint, buffs) = Watch(new(Boxer, Rank, Skills: skills, BioGear: thing.Chip, Masteries: thing.Mastery > 0 ? [thing.Mastery] : null,
                Gear: gear) { Options = thing.Option != null ? [thing.Option] : [] });
            Helpers.Answer(new Tried(thing.Name, fingerprint != without.fingerprint, [.. buffs.Except(without.buffs)]));

            (ulong, List<int>) Watch(Corner player)
            {
                var (seen, isListening) = (new HashSet<int>(), false);
                var it = BoutRun.Play(folder, seed, player, new(Other, Rank, Skills: _others), seconds: Seconds, watch: () =>
                {
                    if (!isListening)
                        InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnBuffChange>(e => seen.Add(e.Buff.BuffID));
                    isListening = true;
                });
                return (it.Fingerprint, [.. seen]);
            }
        }
    }

    /// <summary>What counts in clan fights only is left out.</summary>
    static IEnumerable<Thing> Things() =>
    [
        .. from skill in SkillTable.Instance.Skills
           where skill.Skill_ID is < 800 or > 900
           select new Thing($"skill {skill.Skill_ID}", (short)skill.Skill_ID, (short)skill.Parent_Skill_IDs.FirstOrDefault()),
        .. from mastery in CharacterMasteryTable.Items.Values
           where mastery.CharacterID == Boxer
           select new Thing($"mastery {mastery.CharacterMasteryId}", 0, 0, Mastery: mastery.CharacterMasteryId),
        .. from option in GearOptionTable.Instance.GetOptions(ChangingOptions) ?? []
           where option.Type != GearOptionType.STAT_LEVEL
           select new Thing($"option {option.ID}", 0, 0, Option: option),
        .. from chip in BioGearTable.Instance.BioGearItemDataDict.Values select new Thing($"chip {chip.BioGearItemID}", 0, 0, Chip: chip.BioGearItemID),
    ];
}
