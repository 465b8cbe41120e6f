namespace Game.Features.Gear;

/// <summary>The season of potential powers.</summary>
public sealed class GearSeasonManager : MonoSingleton<GearSeasonManager>
{
    public List<GearPotentialSeasonInfo> seasonAchievements { get; private set; } = [];

    public List<GearPotentialSeasonMissionInfo> seasonMissions { get; private set; } = [];

    public override void Init(Intent it)
    {
        seasonAchievements = it.GetValue<List<GearPotentialSeasonInfo>>("GEAR_POTENTIAL_SEASON_ACHIEVEMENT_LIST") ?? [];
        seasonMissions = it.GetValue<List<GearPotentialSeasonMissionInfo>>("GEAR_POTENTIAL_SEASON_MISSION_LIST") ?? [];
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
