namespace Server.Features.Matches.Master;

/// <summary>A player and the master league.</summary>
public sealed class MasterRun
{
    /// <summary>0 while he has not come to the season that runs.</summary>
    [JsonAttrib] public int Season { get; set; }

    /// <summary>Which of the leagues he is in, or sees.</summary>
    [JsonAttrib] public int Band { get; set; }

    /// <summary>The one of the season before.</summary>
    [JsonAttrib] public int LastBand { get; set; }

    /// <summary>He takes part.</summary>
    [JsonAttrib] public bool IsIn { get; set; }

    /// <summary>Both teams. From one season to the next he keeps them until he sets others.</summary>
    [JsonAttrib] public List<MasterSlot> Slots { get; set; } = [];

    /// <summary>Days of the final on which others have come to his defenders, or nobody had to.</summary>
    [JsonAttrib] public int GuestDays { get; set; }

    /// <summary>On which day their attacks were.</summary>
    [JsonAttrib] public DateTime Day { get; set; }

    /// <summary>The place of the attacker whose match runs.</summary>
    [JsonAttrib] public int Fights { get; set; }

    /// <summary>The boxer whom he fights.</summary>
    [JsonAttrib] public int Against { get; set; }

    /// <summary>How the last season ended in which he took part; 0 when he did not.</summary>
    [JsonAttrib] public int LastSeason { get; set; }
    [JsonAttrib] public int LastRank { get; set; }
    [JsonAttrib] public int LastScore { get; set; }
}

/// <summary>A place in a team.</summary>
public sealed class MasterSlot
{
    public const int Attack = 1, Defence = 2;

    [JsonAttrib] public int TeamType { get; set; }

    /// <summary>From 1.</summary>
    [JsonAttrib] public int Order { get; set; }
    [JsonAttrib] public int CharacterId { get; set; }

    /// <summary>The boxer as he fights in this season; empty until the preliminary begins.</summary>
    [JsonAttrib] public string Boxer { get; set; } = "";

    /// <summary>His attack of the day.</summary>
    [JsonAttrib] public long Target { get; set; }
    [JsonAttrib] public int TargetBoxer { get; set; }
    [JsonAttrib] public bool IsWon { get; set; }

    public MasterLeagueMemberPresetInfo ToPreset() => new()
    {
        TeamType = TeamType, Order = Order, CharacterId = CharacterId, target_member_idx = Target, target_character_id = TargetBoxer, win = IsWon,
    };
}

/// <summary>The season as a player finds it now.</summary>
sealed record MasterView(Account Account, Season Season, MasterRun Run, MasterCup Cup)
{
    static readonly (int Team, int Size)[] _teams = [(MasterSlot.Attack, 3), (MasterSlot.Defence, 2)];

    /// <summary>Saved boxers outlive the season, since others may still see them.</summary>
    const int DaysOfBoxers = 30;

    /// <summary>Whom one hunts is a little better than oneself.</summary>
    const double Above = 1.05;

    public eMasterLeagueState State => Season.StateAt(Account.Now);

    /// <summary>Whom the player may attack today, also those whom he has attacked.</summary>
    public IEnumerable<long> Targets => Run.IsIn ? Cup.TargetsOf(Account.MemberIdx, State) : [];

    /// <summary>None for who only watches.</summary>
    public MasterPlayer? Player => Cup.Players.Find(one => one.Member == Account.MemberIdx);

    /// <summary>The season before, which everybody finds when he comes.</summary>
    public MasterCup Last => MasterCup.Of(Account.Home, MasterDays.Season(Season.Number - 1), Run.LastBand);

    /// <summary>Leads the player into the season that runs. Whoever reaches the best grade of the rival league takes part as long as the preliminary is not over.</summary>
    public static MasterView Of(Account account)
    {
        var season = MasterDays.Season(account.Now);
        if (account.Get<MasterRun>().Season != season.Number)
        {
            var began = account.Change<MasterRun>();
            var (wasHere, band) = (Math.Max(began.Season, began.LastSeason) == season.Number - 1, MasterCup.BandOf((long)(Above * StarpointRoad.FormOf(account))));
            began.Season = season.Number;
            began.LastBand = wasHere ? began.Band : band;
            began.Band = band;
            began.IsIn = false;
            began.Fights = 0;
            began.GuestDays = 0;
            began.Slots.ForEach(slot => (slot.Boxer, slot.Target, slot.TargetBoxer, slot.IsWon) = ("", 0, 0, false));
        }

        var cup = MasterCup.Of(account.Home, season, account.Get<MasterRun>().Band);
        if (!account.Get<MasterRun>().IsIn && season.StateAt(account.Now) <= eMasterLeagueState.PRELIMINARY_PLAY
            && RivalLeagueTable.Instance.MasterGrade is > 0 and var master && account.Get<RivalRun>().Grade == master)
        {
            account.Home.ChangeWorld<MasterCups>();
            cup.Players.Add(new() { Member = account.MemberIdx });
            account.Change<MasterRun>().IsIn = true;
            account.TellClan(ClanMessageType.ScenePanelChatMessage_System_MasterLeague_Enter, "");
        }

        var view = new MasterView(account, season, account.Get<MasterRun>(), cup);
        if (view.Run.IsIn)
            view.PrepareTeams();
        return view;
    }

    /// <summary>Who forgot his teams fights with his best. Each day everybody can attack again.</summary>
    void PrepareTeams()
    {
        var boxers = Account.Get<Boxers>();
        List<int> best = [.. boxers.Presets.OrderByDescending(one => one.Main).ThenByDescending(one => boxers.Stats.GetValueOrDefault(one.Character_id)?.Values.Sum(stat => stat.STAT_LEVEL) ?? 0)
            .Select(one => one.Character_id)];
        if (Run.Slots.Count == 0 || Run.Slots.Exists(slot => slot.CharacterId > 0 && boxers.Find(slot.CharacterId) == null))
        {
            Account.Change<MasterRun>().Slots =
                [.. from team in _teams from place in Enumerable.Range(0, team.Size) select new MasterSlot { TeamType = team.Team, Order = place + 1, CharacterId = best.ElementAtOrDefault(place) }];
        }

        if (State >= eMasterLeagueState.PRELIMINARY_PLAY && Run.Slots.Exists(slot => slot is { CharacterId: > 0, Boxer.Length: 0 }))
        {
            var slots = Account.Change<MasterRun>().Slots;

            // Somebody who was hired since the last season takes a place that is still empty: it is an attack a day. Whom the player lets defend alone stays alone.
            foreach (var free in slots.Where(slot => slot is { TeamType: MasterSlot.Attack, CharacterId: 0 }))
                free.CharacterId = best.Find(boxer => !slots.Exists(slot => slot.TeamType == free.TeamType && slot.CharacterId == boxer));
            foreach (var slot in slots.Where(slot => slot is { CharacterId: > 0, Boxer.Length: 0 }))
                slot.Boxer = Account.SaveBoxer(slot.CharacterId, DaysOfBoxers);
        }

        if (Run.Day != Account.Now.Date)
        {
            var run = Account.Change<MasterRun>();
            run.Day = Account.Now.Date;
            run.Slots.ForEach(slot => (slot.Target, slot.TargetBoxer, slot.IsWon) = (0, 0, false));
        }
    }
}
