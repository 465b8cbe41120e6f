namespace Game.Features.Bosses;

/// <summary>The bosses that can be fought now.</summary>
public sealed class BossBattleManager : MonoSingleton<BossBattleManager>
{
    public static readonly IntentKey<List<BossBattleInfo>> BOSS_BATTLE_INFO_LIST = new();

    public List<BossBattleInfo> bossBattles { get; private set; } = [];

    public override void Init(Intent it)
    {
        bossBattles = it.Get(BOSS_BATTLE_INFO_LIST) ?? [];
    }
}
