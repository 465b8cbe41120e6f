namespace Game.Features.Clans.Hub;

/// <summary>Everyday business of the clan, in its hall. That grows with the clan.</summary>
[Mode(GameType.ClanGrowthMode), Mode(GameType.ClanDonationMode), Mode(GameType.ClanVehicleMode)]
public sealed class ClanHallMode : ScreenMode
{
    /// <summary>As it looks now; none before the clan is known.</summary>
    public static string? Hall => ClanHubProductionTable.Instance.GetProductionBG_ByQVRALv(ClanManager.instance.GetClanSponTypeToLevel(ClanSponsorType.QVRA))?.ProductionBG;

    public override string GetBackgroundName(GameSceneData? scene) => Hall ?? base.GetBackgroundName(scene);
}
