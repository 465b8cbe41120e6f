namespace Game.Features.Gear;

/// <summary>Requests about chips. The answers tell all chips of the player.</summary>
public sealed class BioGearService : ServiceBase
{
    /// <param name="charId">0 takes the chip out.</param>
    public static void RequestBioEquip(int charId, int bioGearId, Action<QuorinsResult>? callback) =>
        Do(ZRServiceAddress.Bio.url_requestBioEquip, Body(("BIO_ID", bioGearId), ("CHARACTER_ID", charId)), callback);

    /// <summary>Spends copies and gold on the next level.</summary>
    public static void RequestBioUpgrade(int bioGearId, Action<QuorinsResult>? callback) =>
        Do(ZRServiceAddress.Bio.url_requestBioUpgrade, Body(("BIO_ID", bioGearId)), callback);
}
