namespace Game.Features.Bosses;

/// <summary>Requests about bosses.</summary>
public sealed class BossBattleService : ServiceBase
{
    /// <summary>Takes the reward of the last fight once more, without fighting.</summary>
    public static void RequestClanBossQuickResult(int bossIndex, Action onSuccess) =>
        Do(ZRServiceAddress.url_requestClanBossQuickResult, Body(("BOSS_IDX", bossIndex)), result =>
        {
            if (result.isSuccess)
                onSuccess();
        });
}
