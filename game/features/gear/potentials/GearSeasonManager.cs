namespace Game.Features.Gear.Potentials;

/// <summary>The season that favours some potentials: their gear grows faster, opens them earlier, and has missions of its own.</summary>
public sealed class GearSeasonManager : MonoSingleton<GearSeasonManager>, IAnswerReader
{
    public static readonly IntentKey<List<GearPotentialSeasonInfo>> GEAR_POTENTIAL_SEASON_ACHIEVEMENT_LIST = new();
    public static readonly IntentKey<List<GearPotentialSeasonMissionInfo>> GEAR_POTENTIAL_SEASON_MISSION_LIST = new();

    public static readonly IntentKey<GearPotentialPowerSeasonData> GEAR_POTENTIAL_SCHEDULE = new();

    public const string ICON_POTENTIALSEASON_BENEFIT1 = "icon_PotentialSeason_Benefits1", ICON_POTENTIALSEASON_BENEFIT2 = "icon_PotentialSeason_Benefits2",
        ICON_POTENTIALSEASON_BENEFIT3 = "icon_PotentialSeason_Benefits3";

    /// <summary>The last season that the player has seen, on this device.</summary>
    const string GEAR_SEASON_ENTER_CHECKING_KEY = "SavedLastSeasonId";

    const string GEAR_SEASON_3D_OBJECT_PATH = "Prefabs/effects/{0}";
    const int EMPTY_SEASON_ID = 0;

    /// <summary>What the season is about, as it stands in the room where one dresses.</summary>
    SceneObject? _seasonObject;

    /// <summary>Missions of a group moved on.</summary>
    event Action<int>? _onRefresh;

    /// <summary>The season last heard of; it may be over.</summary>
    [Runtime] public GearPotentialPowerSeasonData? GearPotentialPowerSeasonData { get; private set; }

    [Runtime] public IReadOnlyList<GearSeasonMissionGroup> GearSeasonMissionGroups { get; private set; } = [];

    public bool IsGearPotentialPowerSeasonOn => GearPotentialPowerSeasonData is { } season && season.EndDate > CommonUtil.UTCNow;

    public int CurrentGearSeasonID => IsGearPotentialPowerSeasonOn ? GearPotentialPowerSeasonData!.GearSeasonID : EMPTY_SEASON_ID;

    /// <summary>In percent.</summary>
    public int SeasonGearExpUp => GearPotentialPowerSeasonData?.SeasonGearExpUp ?? 0;

    public int GetSeasonGearUnlockLevel(int level) => level - (GearPotentialPowerSeasonData?.SeasonGearUnlockLevelDown ?? 0);

    public GearSeasonMissionGroup? GetSeasonMissionGroup(int missionGroupId) => GearSeasonMissionGroups.FirstOrDefault(group => group.GearSeasonMissionGroupID == missionGroupId);

    /// <summary>The season favours a group of potentials, with these missions.</summary>
    public bool IsSeasonSetList(int gearPotentialPowerGroupId, out int gearSeasonMissionGroupId)
    {
        var group = IsGearPotentialPowerSeasonOn ? GearSeasonMissionGroups.FirstOrDefault(group => group.GearPotentialPowerGroupID == gearPotentialPowerGroupId) : null;
        gearSeasonMissionGroupId = group?.GearSeasonMissionGroupID ?? 0;
        return group != null;
    }

    /// <summary>The season is new to the player.</summary>
    /// <param name="setKey">He sees it now.</param>
    public bool CheckFirstEnterInThisSeason(bool setKey)
    {
        if (!IsGearPotentialPowerSeasonOn)
        {
            RemoveSeasonEnterInfo();
            return false;
        }

        if (CommonUtil.GetInt(GEAR_SEASON_ENTER_CHECKING_KEY) == CurrentGearSeasonID)
            return false;

        if (setKey)
        {
            CommonUtil.SetInt(GEAR_SEASON_ENTER_CHECKING_KEY, CurrentGearSeasonID);
            foreach (var group in GearSeasonMissionGroups)
                NotificationManager.GearPotentialSeason.SetAlertMissionGroup(group.GearSeasonMissionGroupID);
        }

        return true;
    }

    public bool CheckAllExistingSeasonSetRewards() => IsGearPotentialPowerSeasonOn && GearSeasonMissionGroups.Any(group => group.HasRewardClaim);

    public bool CheckExistingSeasonSetReward(int missionGroupID) => IsGearPotentialPowerSeasonOn && GetSeasonMissionGroup(missionGroupID)?.HasRewardClaim == true;

    public void ActiveSeasonObject()
    {
        if (_seasonObject.OrNull() == null && ObjectGameTag.GetTag(ObjectGameTag.eKey.SEASON_OBJECT_POSITION) is { } place && GearPotentialPowerSeasonData?.GearSeasonObject is { Length: > 0 } name)
            _seasonObject = ResourceManager.LoadPrefab(string.Format(CultureInfo.InvariantCulture, GEAR_SEASON_3D_OBJECT_PATH, name))?.Copy(place.transform, name);
        _seasonObject.OrNull()?.active = true;
    }

    public void DectiveSeasonObject() => _seasonObject.OrNull()?.active = false;

    /// <summary>Nobody hears twice.</summary>
    public void AddRefreshEvent(Action<int> handler)
    {
        _onRefresh -= handler;
        _onRefresh += handler;
    }

    public void RemoveRefreshEvent(Action<int> handler) => _onRefresh -= handler;

    /// <summary>The player has looked at the missions of a group.</summary>
    public void Refresh(int missionGroupId) => _onRefresh?.Invoke(missionGroupId);

    /// <summary>Fights move the missions as well, so any answer may tell how they stand.</summary>
    public static void ReadAnswer(JsonData answer)
    {
        if (!available || !answer.ContainsKey("GEAR_POTENTIAL_SEASON_MISSION_LIST"))
            return;

        instance.RefreshGearPotentialSeasonInfos(answer.ToObject<List<GearPotentialSeasonInfo>>("GEAR_POTENTIAL_SEASON_ACHIEVEMENT_LIST"), callback: true);
        instance.RefreshGearPotentialSeasonMissionInfos(answer.ToObject<List<GearPotentialSeasonMissionInfo>>("GEAR_POTENTIAL_SEASON_MISSION_LIST"), callback: true);
    }

    public override void Init(Intent it)
    {
        OnReset();
        if (it.Get(GEAR_POTENTIAL_SCHEDULE) is { } season)
            SetGearPotentialSeasonDatas(season);
        RefreshGearPotentialSeasonInfos(it.Get(GEAR_POTENTIAL_SEASON_ACHIEVEMENT_LIST), callback: false);
        RefreshGearPotentialSeasonMissionInfos(it.Get(GEAR_POTENTIAL_SEASON_MISSION_LIST), callback: false);
    }

    public override void OnReset() => (GearPotentialPowerSeasonData, GearSeasonMissionGroups) = (null, []);

    public void RefreshGearPotentialSeasonInfos(List<GearPotentialSeasonInfo>? received, bool callback) =>
        Refresh((received ?? []).ToLookup(info => info.id), (group, infos) => group.RefreshAhievedData(infos), callback);

    public void RefreshGearPotentialSeasonMissionInfos(List<GearPotentialSeasonMissionInfo>? received, bool callback) =>
        Refresh((received ?? []).ToLookup(info => info.id), (group, infos) => group.RefreshMissionData(infos), callback);

    void SetGearPotentialSeasonDatas(GearPotentialPowerSeasonData season)
    {
        GearPotentialPowerSeasonData = season;
        GearSeasonMissionGroups = [.. season.GearSeasonMissionGroupIdList.Select(id => new GearSeasonMissionGroup(id))];
    }

    /// <summary>Whatever season comes next is new.</summary>
    static void RemoveSeasonEnterInfo() => CommonUtil.DeleteKey(GEAR_SEASON_ENTER_CHECKING_KEY);

    void Refresh<T>(ILookup<int, T> received, Action<GearSeasonMissionGroup, IEnumerable<T>> refresh, bool callback)
    {
        foreach (var infos in received)
        {
            if (GetSeasonMissionGroup(infos.Key) is { } group)
                refresh(group, infos);
            if (callback)
                _onRefresh?.Invoke(infos.Key);
        }
    }
}
