namespace Game.Features.Training.Sponsors;

/// <summary>Requests about sponsors.</summary>
public sealed class VipService : ServiceBase
{
    /// <summary>Puts a badge on. Whoever asks tells of a refusal.</summary>
    /// <param name="vipId">0 takes it off.</param>
    public static void RequestEquip(int charId, int vipId, Action<QuorinsResult> done) =>
        Ask(ZRServiceAddress.url_requestEquipVip, Body(("CHARACTER_ID", charId), ("VIPID", vipId)), (result, _) =>
        {
            if (result.isSuccess && AccountDataManager.UserData is { } player)
                player.InitAllVipInfo(player.PlayerVip);
            done(result);
        }, quiet: true);

    /// <param name="done">Only called on success.</param>
    public static void RequestLevelUp(int vipId, Action done) => Ask(ZRServiceAddress.url_requestVipLevelUp, Body(("VIP_ID", vipId)), (result, _) =>
    {
        if (result.isSuccess)
            done();
    });
}
