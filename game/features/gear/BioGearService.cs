namespace Game.Features.Gear;

/// <summary>Requests about chips. The answers tell all chips of the player.</summary>
public sealed class BioGearService : ServiceBase
{
    /// <param name="charId">0 takes the chip out.</param>
    public static void RequestBioEquip(int charId, int bioGearId, Action<QuorinsResult>? callback) =>
        Send("Bio/RequestBioEquip", charId, bioGearId, callback);

    /// <summary>Spends copies and gold on the next level.</summary>
    public static void RequestBioUpgrade(int bioGearId, Action<QuorinsResult>? callback) =>
        Send("Bio/RequestBioUpgrade", 0, bioGearId, callback);

    static void Send(string path, int charId, int bioGearId, Action<QuorinsResult>? callback)
    {
        var body = GetInputJsonData();
        (body["BIO_ID"], body["CHARACTER_ID"]) = (bioGearId, charId);
        QuorinsKitController.Instance.SendPacket(path, body, (result, _, answer) =>
        {
            if (result.isSuccess)
                AccountDataManager.instance.ResetData(answer);
            callback?.Invoke(result);
        });
    }
}
