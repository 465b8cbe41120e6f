namespace Game.Features.Bosses;

/// <summary>Requests about bosses.</summary>
public sealed class BossBattleService : ServiceBase
{
    /// <summary>Takes the reward of the last fight once more, without fighting.</summary>
    public static void RequestClanBossQuickResult(int bossIndex, Action onSuccess)
    {
        var body = GetInputJsonData();
        body["BOSS_IDX"] = bossIndex;
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestClanBossQuickResult, body, (result, _, _) =>
        {
            if (result.isSuccess)
                onSuccess();
            else
                UIPopupShortcut.CreateServerRequestFailed(result);
        });
    }
}
