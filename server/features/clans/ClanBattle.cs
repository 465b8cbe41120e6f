namespace Server.Features.Clans;

/// <summary>
/// A battle of a clan that has players against one of the gym. Each fighter sends three boxers to defend, and attacks three times, with another
/// boxer each time. Who was hurt stays hurt until the end.
/// </summary>
public sealed class ClanBattle
{
    [JsonAttrib] public long Number { get; set; }
    [JsonAttrib] public long Clan { get; set; }
    [JsonAttrib] public long Enemy { get; set; }

    /// <summary>Fighters on each side.</summary>
    [JsonAttrib] public int Size { get; set; }

    /// <summary>When the clans meet, when the first attack may begin, and when the last one must have ended.</summary>
    [JsonAttrib] public DateTime Meets { get; set; }
    [JsonAttrib] public DateTime Begins { get; set; }
    [JsonAttrib] public DateTime Ends { get; set; }

    /// <summary>Of both clans; until they meet only the own ones.</summary>
    [JsonAttrib] public List<ClanMatchVersusMember> Fighters { get; set; } = [];
    [JsonAttrib] public List<ClanAttack> Attacks { get; set; } = [];

    /// <summary>When those whom nobody plays attack, the next one first.</summary>
    [JsonAttrib] public List<ClanPlan> Plans { get; set; } = [];

    /// <summary>Documents with the defenders, as they were when somebody first looked at them: by member and slot.</summary>
    [JsonAttrib] public Dictionary<string, string> Saved { get; set; } = [];

    /// <summary>Attacks on boxers of players, which are fought right now.</summary>
    [JsonAttrib] public List<ClanBout> Bouts { get; set; } = [];

    [JsonAttrib] public bool HasBegun { get; set; }

    public ClanMatchState State => Enemy == 0 ? ClanMatchState.QUEUE : HasBegun ? ClanMatchState.MATCHING : ClanMatchState.WAITING;

    public ClanMatchVersusMember? Find(long member) => Fighters.Find(fighter => fighter.MemberIdx == member);

    public IEnumerable<ClanMatchVersusMember> SideOf(long clan) => Fighters.Where(fighter => fighter.ClanIdx == clan);

    public int PointsOf(long clan) => SideOf(clan).Sum(fighter => fighter.get_point);

    /// <summary>A boxer of the other clan still stands.</summary>
    public bool HasTarget(ClanMatchVersusMember attacker) => Fighters.Exists(other => other.ClanIdx != attacker.ClanIdx && other.GetLoseCount() < ClanMatchVersusMember.clan_match_max_count);

    /// <summary>Counts an attack.</summary>
    /// <param name="health">What the defender has left, in percent.</param>
    /// <returns>Points that it brought.</returns>
    public int Count(ClanAttack attack, int health)
    {
        var (by, at) = (Find(attack.By)!, Find(attack.At)!);
        var defender = at.Defender(attack.Slot);
        Use(by, attack.Boxer);
        by.attack_count++;
        attack.Number = Attacks.Count + 1;
        Attacks.Add(attack);

        // Somebody else was quicker while this one still fought: the attack is used, and brings nothing.
        if (defender.LoseRound != 0)
            return 0;

        defender = defender with
        {
            Attacks = defender.Attacks + 1, PlaysUntil = default, SeenBy = defender is { Attacks: 0, SeenBy: "" } && attack.Slot > 0 ? by.name : defender.SeenBy,
            Health = attack.IsWon ? 0 : Math.Clamp(health, 1, defender.Health),
        };
        if (!attack.IsWon)
        {
            at.SetDefender(attack.Slot, defender with { Held = defender.Held + 1 });
            at.def_count++;
            return 0;
        }

        at.SetDefender(attack.Slot, defender with { LoseRound = attack.IsKo ? attack.Round : (int)eLoseRound.roundtko, BeatenBy = by.name });
        var points = PointsOfRound(attack.Round);
        switch (attack.Round)
        {
            case 1: by.won_1r__count++; break;
            case 2: by.won_2r__count++; break;
            default: by.won_3r__count++; break;
        }

        if (at.GetLoseCount() == 3)
        {
            by.allkill_count++;
            points += Constant(ConstantsType.ClanBattleWinPoint_AllKill);
        }

        by.get_point += points;
        return points;
    }

    public static int PointsOfRound(int round) => Constant(round switch
    {
        1 => ConstantsType.ClanBattleWinPoint_1R,
        2 => ConstantsType.ClanBattleWinPoint_2R,
        _ => ConstantsType.ClanBattleWinPoint_3R,
    });

    /// <summary>Each boxer attacks once.</summary>
    public static void Use(ClanMatchVersusMember by, int boxer)
    {
        if (by.attack_character_id_1 == 0)
            by.attack_character_id_1 = boxer;
        else if (by.attack_character_id_2 == 0)
            by.attack_character_id_2 = boxer;
        else
            by.attack_character_id_3 = boxer;
    }

    static int Constant(ConstantsType type) => (int)ConstantTable.Instance[type];
}

/// <summary>An attack that is over.</summary>
public sealed class ClanAttack
{
    [JsonAttrib] public int Number { get; set; }
    [JsonAttrib] public long By { get; set; }
    [JsonAttrib] public int Boxer { get; set; }
    [JsonAttrib] public long At { get; set; }

    /// <summary>Which of his three defenders, from 0.</summary>
    [JsonAttrib] public int Slot { get; set; }
    [JsonAttrib] public bool IsWon { get; set; }
    [JsonAttrib] public bool IsKo { get; set; }
    [JsonAttrib] public int Round { get; set; }

    /// <summary>Of all rounds.</summary>
    [JsonAttrib] public int Seconds { get; set; }
    [JsonAttrib] public DateTime When { get; set; }

    /// <summary>The id of its record; empty without one.</summary>
    [JsonAttrib] public string Replay { get; set; } = "";
}

/// <summary>When somebody whom nobody plays attacks. Whom, he decides then.</summary>
public sealed class ClanPlan
{
    [JsonAttrib] public long By { get; set; }
    [JsonAttrib] public DateTime When { get; set; }

    /// <summary>Whom a player attacks in a duel; 0 for a plan.</summary>
    [JsonAttrib] public long At { get; set; }
}

/// <summary>An attack on a player's boxer that is being fought.</summary>
public sealed class ClanBout
{
    [JsonAttrib] public long By { get; set; }
    [JsonAttrib] public int Boxer { get; set; }
    [JsonAttrib] public long At { get; set; }
    [JsonAttrib] public int Slot { get; set; }
    [JsonAttrib] public int Seed { get; set; }
    [JsonAttrib] public DateTime When { get; set; }
}

/// <summary>All that a clan with players has fought.</summary>
public sealed class ClanCampaign
{
    [JsonAttrib] public long Clan { get; set; }

    /// <summary>None while none runs.</summary>
    [JsonAttrib] public ClanBattle? Battle { get; set; }

    /// <summary>The last one that was fought to its end, with the boxers as they were.</summary>
    [JsonAttrib] public ClanBattle? Last { get; set; }

    /// <summary>The newest first.</summary>
    [JsonAttrib] public List<ClanMatchBattleInfo> Log { get; set; } = [];
    [JsonAttrib] public int Fought { get; set; }
    [JsonAttrib] public int Won { get; set; }
    [JsonAttrib] public int Attacks { get; set; }

    /// <summary>Battles won in a row; below 0 those lost.</summary>
    [JsonAttrib] public int Streak { get; set; }

    /// <summary>Until then no other one can be started, since one was called off.</summary>
    [JsonAttrib] public DateTime Penalty { get; set; }

    /// <summary>Points of the clan by season.</summary>
    [JsonAttrib] public Dictionary<int, int> Seasons { get; set; } = [];

    /// <summary>Points of each member in <see cref="PointsSeason"/>.</summary>
    [JsonAttrib] public List<ClanGift> Members { get; set; } = [];
    [JsonAttrib] public int PointsSeason { get; set; }
}

/// <summary>The campaigns of all clans that have players.</summary>
public sealed class ClanCampaigns
{
    [JsonAttrib] public List<ClanCampaign> All { get; set; } = [];

    /// <summary>The number of the last battle.</summary>
    [JsonAttrib] public long Battles { get; set; }
}

/// <summary>What a player brings to the battles of his clan, and what he knows of them.</summary>
public sealed class ClanFighter
{
    [JsonAttrib] public ClanMatchPresetInfo Preset { get; set; } = new();

    /// <summary>With what he defends in duels; empty while he does so as he is.</summary>
    [JsonAttrib] public ClanWarDefenceInfo Defence { get; set; } = new();

    /// <summary>The last battle whose end he has seen, or finds below.</summary>
    [JsonAttrib] public long Seen { get; set; }

    /// <summary>Battles that he fought in, and whose end he has not seen: the oldest first, with the coins that wait for him.</summary>
    [JsonAttrib] public List<ClanMatchResultSimple> Ends { get; set; } = [];

    /// <summary>The attack that he makes.</summary>
    [JsonAttrib] public ClanBout? Attack { get; set; }

    /// <summary>The season in which he fought last, and for which clan; 0 once it is over.</summary>
    [JsonAttrib] public int Season { get; set; }
    [JsonAttrib] public long Clan { get; set; }

    /// <summary>Which prizes that season has.</summary>
    [JsonAttrib] public int Prizes { get; set; }

    /// <summary>The last season that he was paid for.</summary>
    [JsonAttrib] public int Paid { get; set; }
}
