namespace Game.Features.Clans.Battle;

/// <summary>Somebody of another clan at home, beside what he came with. The higher his clan stands, the finer its hall.</summary>
public sealed class ClanHomePicture : HomePicture
{
    const string VehicleStand = "Vehicle";

    [Runtime] public int VehicleId { get; set; }

    protected override Vector3 LensPlace => new(6, 10, -38);

    /// <summary>Where those live whom the clan meets.</summary>
    public static string HallOfOpponent => ClanHubProductionTable.Instance.GetProductionBG_ByQVRALv(Math.Max(1, LevelOfOpponent()))?.ClanBattleInGameLoadingBG ?? "";

    protected override string SceneOf(BasePlayerData owner) => HallOfOpponent;

    protected override void Furnish(SceneObject home, BasePlayerData owner)
    {
        if (ClanManager.FindClanBattleVehicleModelName(VehicleId) is { } model && AssetLoader.Load<SceneObject>(model) is { } vehicle
            && home.AllBelow<Transform>(hiddenToo: true).FirstOrDefault(place => place.sceneObject.name == VehicleStand) is { } stand)
            vehicle.Copy(stand);
    }

    static int LevelOfOpponent()
    {
        var clans = ClanManager.instance;
        return clans.ClanBattleVersusTotalInfo?.clangrowth_list.Find(growth => growth.ClanIdx != clans.ClanIdx) is { } growth
            ? ClanLevelTable.Instance.GetClanSponsorLevel_ByExp(growth.QVRA_exp, (int)ClanSponsorType.QVRA) : 0;
    }
}
