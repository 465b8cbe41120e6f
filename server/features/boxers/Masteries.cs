namespace Server;

/// <summary>What boxers learn by fighting. A mission or a price opens a mastery, and a boxer uses one of each level.</summary>
public sealed class Masteries : IFeature, IHearsDeeds
{
    static readonly Dictionary<(Deed, MatchType), PlayLogType> counters = new()
    {
        [(Deed.PlayMatch, MatchType.CHALLENGER)] = PlayLogType.PLAY_LEAGUE_MODE, [(Deed.WinMatch, MatchType.CHALLENGER)] = PlayLogType.WIN_LEAGUE_MODE,
        [(Deed.PlayMatch, MatchType.RIVAL_LEAGUE)] = PlayLogType.PLAY_RIVAL_MODE, [(Deed.WinMatch, MatchType.RIVAL_LEAGUE)] = PlayLogType.WIN_RIVAL_MODE,

        // Whoever is in the master league can't fight in the other one, and finds his rivals there.
        [(Deed.PlayMatch, MatchType.MASTER_LEAGUE)] = PlayLogType.PLAY_RIVAL_MODE, [(Deed.WinMatch, MatchType.MASTER_LEAGUE)] = PlayLogType.WIN_RIVAL_MODE,
        [(Deed.PlayMatch, MatchType.KNOCKOUT)] = PlayLogType.PLAY_KNOCKOUT_MODE, [(Deed.WinMatch, MatchType.KNOCKOUT)] = PlayLogType.WIN_KNOCKOUT_MODE,
        [(Deed.PlayMatch, MatchType.CLANBATTLE)] = PlayLogType.PLAY_CLAN_BATTLE_MODE, [(Deed.WinMatch, MatchType.CLANBATTLE)] = PlayLogType.WIN_CLAN_BATTLE_MODE,
    };

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestMasteryInfo, request => request.Tell("MASTERY_LIST", request.Account.Get<Mastered>().Masteries));
        table.On(ZRServiceAddress.url_requestMasteryPlayLog, request => request.Tell("PLAY_LOG_LIST", request.Account.Get<Mastered>().Fights));
        table.On(ZRServiceAddress.url_requestMasterySet, Open);
        table.On(ZRServiceAddress.url_requestMasteryEquip, Use);
    }

    /// <summary>A fight counts for the boxer who fought.</summary>
    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        if (deed is Deed.PlayMatch or Deed.WinMatch && counters.TryGetValue((deed, (MatchType)detail), out var counter) && account.Fighter() is { } boxer)
            account.Change<Mastered>().Count(counter, (short)boxer.Character_id);
    }

    /// <summary>How far the boxer is with what opens a mastery.</summary>
    public static long ProgressOf(Account account, CharacterMasteryMissionData mission) => mission.MissionType switch
    {
        PlayLogType.GET_GYM_STAT => account.Get<Boxers>().Stats.GetValueOrDefault(mission.TargetCharacterID)?.Values.Sum(stat => stat.STAT_LEVEL) ?? 0,
        PlayLogType.GET_COSTUME => account.Get<CostumeLevels>().Lists.GetValueOrDefault(mission.MissionSubCondition),
        PlayLogType.GET_STAR_POINT_SUBSTROY => account.Get<StoryStars>().CountOf(mission.MissionSubCondition),
        _ => account.Get<Mastered>().Fights.GetValue(log => log.Type == mission.MissionType && log.Subtype == mission.TargetCharacterID),
    };

    static void Open(Request request)
    {
        var mastery = Find(request);
        var known = request.Account.Change<Mastered>();
        if (!known.Has(mastery))
        {
            if (request.Get("SKIP", false))
            {
                request.Require(known.IsOpen(mastery), "The level before is not finished yet");
                request.Account.Pay(mastery.SkipPriceType, mastery.SkipLevelPrice);
            }
            else
            {
                var mission = CharacterMasteryTable.Instance.GetCharacterMasteryMissionData(mastery.MasteryMissionID);
                request.Require(mission != null && ProgressOf(request.Account, mission) >= mission.MissionValue, "The boxer is not that far yet", ExceptionCodes.STILL_CLOSED);
            }

            known.Masteries.Add(new() { character_id = mastery.CharacterID, mastery_id = mastery.CharacterMasteryId });
        }

        Tell(request, known);
    }

    /// <summary>The first of a level costs nothing, a change does.</summary>
    static void Use(Request request)
    {
        var mastery = Find(request);
        var known = request.Account.Change<Mastered>();
        request.Require(known.Has(mastery) && known.IsOpen(mastery), "The boxer does not master this yet");
        var before = known.Masteries.Find(info => info.equip && info.character_id == mastery.CharacterID
            && CharacterMasteryTable.Instance.Get(info.mastery_id)?.MasteryLevel == mastery.MasteryLevel);
        if (before != null && before.mastery_id != mastery.CharacterMasteryId)
        {
            request.PayGold(mastery.ChangeLevelPrice);
            before.equip = false;
        }

        known.Masteries.Find(info => info.mastery_id == mastery.CharacterMasteryId)!.equip = true;
        request.Account.Did(Deed.EquipMastery);
        Tell(request, known);
    }

    static CharacterMasteryData Find(Request request)
    {
        var mastery = CharacterMasteryTable.Instance.Get(request.Int("MASTERY_ID"));
        request.Require(mastery != null && request.Account.Get<Boxers>().Find(mastery.CharacterID) != null, "No boxer of the player learns that");
        return mastery!;
    }

    static void Tell(Request request, Mastered known) => request.Tell("MASTERY_LIST", known.Masteries);
}

/// <summary>The masteries that are open, and the fights that lead to others.</summary>
public sealed class Mastered
{
    [JsonAttrib] public List<CharacterMasteryInfo> Masteries { get; set; } = [];

    /// <summary>By kind of match and boxer.</summary>
    [JsonAttrib] public List<PlayLog> Fights { get; set; } = [];

    public bool Has(CharacterMasteryData mastery) => Masteries.Exists(info => info.mastery_id == mastery.CharacterMasteryId);

    /// <summary>A level opens once all of the one before are.</summary>
    public bool IsOpen(CharacterMasteryData mastery) =>
        CharacterMasteryTable.Items.Values.Where(row => row.CharacterID == mastery.CharacterID && row.MasteryLevel == mastery.MasteryLevel - 1).All(Has);

    public void Count(PlayLogType counter, short boxer)
    {
        if (Fights.Find(log => log.Type == counter && log.Subtype == boxer) is not { } log)
            Fights.Add(log = new() { Type = counter, Subtype = boxer });
        log.Value++;
    }
}
