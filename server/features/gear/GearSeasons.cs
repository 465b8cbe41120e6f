namespace Server;

/// <summary>Seasons that favour the potentials of some sets, with missions for them.</summary>
public sealed class GearSeasons : IFeature, IHearsDeeds
{
    /// <summary>What a season gives its gear: experience in percent, and levels that a potential needs less.</summary>
    public const int MoreExperience = 20, LevelsLess = 3;

    static GearPotentialPowerSeasonTable Table => GearPotentialPowerSeasonTable.Instance;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestGearPotentialSeasonMissionReward, ClaimMission);
        table.On(ZRServiceAddress.url_requestGearPotentialSeasonAchievementReward, ClaimStep);
    }

    public void AddGameData(Request request)
    {
        var season = Calendar.At(SeasonKind.Gear, request.Now);
        if (!season.IsOn(request.Now) || Groups(season) is not { Count: > 0 } groups)
            return;

        request.Tell("GEAR_POTENTIAL_SCHEDULE", new GearPotentialPowerSeasonData
        {
            GearSeasonID = season.Number, StartDate = season.Start, EndDate = season.End, GearSeasonMissionGroupIdList = groups,
            TitleText = $"GearSeason_{RowOf(season)}", DescText = "GearSeason_Desc", GearSeasonObject = $"GearSeason_{RowOf(season)}",
            SeasonGearExpUp = MoreExperience, SeasonGearUnlockLevelDown = LevelsLess,
        });
        Tell(request, RunOf(request.Account, request.Now));
    }

    public void AddChanges(Request request)
    {
        if (request.Account.HasChanged<SeasonRun>())
            Tell(request, request.Account.Get<SeasonRun>());
    }

    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        if (TypesOf(deed) is not { Length: > 0 } types || !Calendar.At(SeasonKind.Gear, account.Now).IsOn(account.Now))
            return;

        foreach (var mission in RunOf(account, account.Now).Missions.Where(mission => !mission.reward))
        {
            var row = Table.GetGearSeasonMissionData(mission.id, mission.value);
            if (row == null || mission.progress >= row.SeasonMissionTargetValue || !types.Contains(row.SeasonMissionType) || !Fits(account, row))
                continue;

            mission.progress++;
            if (mission.progress == row.SeasonMissionTargetValue)
                account.Did(Deed.DoPotentialMission);
        }
    }

    /// <summary>A season favours a group of potentials now.</summary>
    public static bool Favours(int potentialGroup, DateTime now)
    {
        var season = Calendar.At(SeasonKind.Gear, now);
        return season.IsOn(now) && Groups(season).Exists(id => Table.GetGearSeasonArchivementMissionDataList(id)!.Exists(row => row.GearPotentialPowerGroupID == potentialGroup));
    }

    /// <summary>What the season adds to the growth of a piece, in percent.</summary>
    public static int ExpUp(DateTime now, GearItem gear) =>
        GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupDataByGearUniqueID(gear.UniqueUpgradeID) is { } group && Favours(group.GearPotentialPowerGroupID, now) ? MoreExperience : 0;

    static void ClaimMission(Request request)
    {
        var (group, order) = (request.Int("GROUP_ID"), request.Int("ORDER"));
        var mission = RunOf(request.Account, request.Now).Missions.Find(mission => (mission.id, mission.value) == (group, order));
        var row = Table.GetGearSeasonMissionData(group, order);
        request.Require(mission is { reward: false } && row != null && mission.progress >= row.SeasonMissionTargetValue, "The mission is not done, or was paid");
        mission!.reward = true;
        Pay(request, row!.intervalRewards);
    }

    static void ClaimStep(Request request)
    {
        var (group, order) = (request.Int("GROUP_ID"), request.Int("ORDER"));
        var run = RunOf(request.Account, request.Now);
        var row = Table.GetGearSeasonAchievementMissionData(group, order);
        request.Require(row != null && !run.Steps.Exists(step => (step.id, step.value) == (group, order))
            && run.Missions.Count(mission => mission.id == group && mission.progress >= Table.GetGearSeasonMissionData(group, mission.value)?.SeasonMissionTargetValue) >= row.Reward_Achievement_Count,
            "That is not reached, or was paid");
        run.Steps.Add(new() { id = group, value = order });
        Pay(request, row!.intervalRewards);
    }

    static void Pay(Request request, List<RewardItem>? rewards)
    {
        request.Tell("REWARD_LIST", (rewards ?? []).SelectMany(reward => request.Account.Give(reward, request.Now)).ToList());
        request.TellAccount();
    }

    static void Tell(Request request, SeasonRun run)
    {
        request.Tell("GEAR_POTENTIAL_SEASON_MISSION_LIST", run.Missions);
        request.Tell("GEAR_POTENTIAL_SEASON_ACHIEVEMENT_LIST", run.Steps);
    }

    /// <summary>A new season begins with nothing done.</summary>
    static SeasonRun RunOf(Account account, DateTime now)
    {
        var season = Calendar.At(SeasonKind.Gear, now);
        var run = account.Change<SeasonRun>();
        if (run.Season == season.Number)
            return run;

        (run.Season, run.Steps) = (season.Number, []);
        run.Missions = [.. Groups(season).SelectMany(id => Table.GetGearSeasonMissionDataList(id) ?? [])
            .Select(row => new GearPotentialSeasonMissionInfo { id = row.GearSeasonMissionGroupID, value = row.Order })];
        return run;
    }

    /// <summary>Missions for a set count only while the boxer wears something of it, those for a piece while he wears that.</summary>
    static bool Fits(Account account, GearSeasonMissionData row)
    {
        List<int>? wanted = row.SeasonMissionType switch
        {
            eGearPotentialSeasonMissionType.PlayOnEquipGroup or eGearPotentialSeasonMissionType.VictoryOnEquipGroup =>
                GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupData(row.SeasonMissionTypeSubCondition)?.GearUniqueIDList ?? [],
            eGearPotentialSeasonMissionType.PlayOnEquipGear or eGearPotentialSeasonMissionType.VictoryOnEquipGear => [row.SeasonMissionTypeSubCondition],
            _ => null,
        };
        if (wanted == null)
            return true;

        var boxer = account.Get<Boxers>().Main?.Character_id;
        return account.Get<Boxers>().GearSlots.Exists(slot => slot.Character_id == boxer
            && account.Get<Bag>().Gear.Find(gear => gear.sn == slot.GloveSn) is { } gear && wanted.Contains(gear.UniqueUpgradeID));
    }

    static eGearPotentialSeasonMissionType[] TypesOf(Deed deed) => deed switch
    {
        Deed.PlayMatch => [eGearPotentialSeasonMissionType.PlayGame, eGearPotentialSeasonMissionType.PlayOnEquipGroup, eGearPotentialSeasonMissionType.PlayOnEquipGear],
        Deed.WinMatch => [eGearPotentialSeasonMissionType.WinGame, eGearPotentialSeasonMissionType.VictoryOnEquipGroup, eGearPotentialSeasonMissionType.VictoryOnEquipGear],
        Deed.LevelUpGlove or Deed.LevelUpArmor => [eGearPotentialSeasonMissionType.GearUpgrade],
        Deed.GradeUpGlove or Deed.GradeUpArmor => [eGearPotentialSeasonMissionType.GearGradeUp],
        Deed.ChangeGearOption => [eGearPotentialSeasonMissionType.GearOptionChange],
        _ => [],
    };

    static int RowOf(Season season) => season.RowOf(
        GearPotentialPowerSeasonTable.Instance.GearSeasonAchievementMissionDataDictionary.Values.SelectMany(rows => rows).Select(row => row.GearSeasonID).Distinct().Count()) + 1;

    static List<int> Groups(Season season) =>
        [.. GearPotentialPowerSeasonTable.Instance.GearSeasonAchievementMissionDataDictionary.Where(group => group.Value[0].GearSeasonID == RowOf(season)).Select(group => group.Key)];
}

/// <summary>What the player has done in a season.</summary>
public sealed class SeasonRun
{
    [JsonAttrib] public int Season { get; set; }
    [JsonAttrib] public List<GearPotentialSeasonMissionInfo> Missions { get; set; } = [];

    /// <summary>Rewards for several missions that were paid.</summary>
    [JsonAttrib] public List<GearPotentialSeasonInfo> Steps { get; set; } = [];
}
