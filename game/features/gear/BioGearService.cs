namespace Game.Features.Gear;

/// <summary>Requests about chips. The answers tell all chips of the player, which <see cref="BioGearManager"/> takes in.</summary>
public sealed class BioGearService : ServiceBase
{
    /// <summary>Called after a chip has grown.</summary>
    public delegate void OnBioUpgrade(int bioLevel, BioGearItemData bioData);

    /// <summary>Puts a chip in. Whoever asks tells of a refusal.</summary>
    /// <param name="characterID">0 takes it out.</param>
    public static void RequestBioEquip(int characterID, int bioGearID, Action<QuorinsResult>? result) =>
        Do(ZRServiceAddress.Bio.url_requestBioEquip, Body(("BIO_ID", bioGearID), ("CHARACTER_ID", characterID)), result, quiet: true);

    /// <summary>Spends copies, materials and gold on the next level. The first one unlocks the chip.</summary>
    /// <param name="isCash">Diamonds in place of the gold.</param>
    public static void RequsetBioUpgrade(int bioGearID, bool isCash, OnBioUpgrade result) =>
        Ask(ZRServiceAddress.Bio.url_requestBioUpgrade, Body(("BIO_ID", bioGearID), ("PRICE_IS_CASH", isCash)), (_, answer) =>
        {
            if (answer != null && BioGearManager.instance.GetBioGearInfo(bioGearID) is { } grown && BioGearTable.Instance.GetBioGear(bioGearID) is { } row)
                result(grown.item_level, row);
        });
}
