namespace Game.Features.Gear.Potentials;

/// <summary>Opens potentials.</summary>
public sealed class GearPotentialPowerService : ServiceBase
{
    public static void RequestEquipGearPotential(int potentialPowerGroupID, int potentialOptionGroupID, bool isPriceCash, Action? callback)
    {
        var body = GetInputJsonData();
        (body["POTENTIAL_ID"], body["POTENTIAL_OPTION_GROUP_ID"], body["PRICE_IS_CASH"]) = (potentialPowerGroupID, potentialOptionGroupID, isPriceCash);
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_EquipGearPotential, body, (result, _, answer) => GameItemManager.Told(() =>
        {
            OnEquipGearPotential(answer);
            callback?.Invoke();
        })(result));
    }

    static void OnEquipGearPotential(JsonData? answer)
    {
        AccountDataManager.instance.ResetData(answer);
        GearPotentialPowerManager.instance.SetGearPotentialInfosDictionary(answer.ToObject<List<GearPotentialInfo>>("GEAR_POTENTIAL_INFO_LIST"));
    }
}

/// <summary>Claims what a season of potentials pays.</summary>
public sealed class GearPotentialSeasonService : ServiceBase
{
    const string Achievements = "GEAR_POTENTIAL_SEASON_ACHIEVEMENT_LIST", Missions = "GEAR_POTENTIAL_SEASON_MISSION_LIST";

    public static void RequestAchievementReward(int gearSeasonMissionGroupId, int gearSeasonAchievementOrder, Action? callback) =>
        Claim(ZRServiceAddress.url_requestGearPotentialSeasonAchievementReward, gearSeasonMissionGroupId, gearSeasonAchievementOrder, OnResponseAchievementReward, callback);

    public static void RequestMissionReward(int gearSeasonMissionGroupId, int gearSeasonMissionOrder, Action? callback) =>
        Claim(ZRServiceAddress.url_requestGearPotentialSeasonMissionReward, gearSeasonMissionGroupId, gearSeasonMissionOrder, OnResponsegearMissionReward, callback);

    /// <summary>Any answer may tell how far the missions of the season are.</summary>
    public static void VerfiyResultPacket(JsonData? ack)
    {
        if (GearSeasonManager.instance.IsGearPotentialPowerSeasonOn && ack.ContainsKey(Missions))
            GearSeasonManager.instance.RefreshGearPotentialSeasonMissionInfos(ack.ToObject<List<GearPotentialSeasonMissionInfo>>(Missions), callback: true);
    }

    static void OnResponsegearMissionReward(JsonData? answer)
    {
        AccountDataManager.instance.ResetData(answer);
        VerfiyResultPacket(answer);
    }

    static void OnResponseAchievementReward(JsonData? answer)
    {
        OnResponsegearMissionReward(answer);
        if (answer.ContainsKey(Achievements))
            GearSeasonManager.instance.RefreshGearPotentialSeasonInfos(answer.ToObject<List<GearPotentialSeasonInfo>>(Achievements), callback: true);
    }

    static void Claim(string path, int group, int order, Action<JsonData?> onResponse, Action? callback)
    {
        var body = GetInputJsonData();
        (body["GROUP_ID"], body["ORDER"]) = (group, order);
        QuorinsKitController.Instance.SendPacket(path, body, (result, _, answer) => GameItemManager.Told(() =>
        {
            onResponse(answer);
            callback?.Invoke();
        })(result));
    }
}
