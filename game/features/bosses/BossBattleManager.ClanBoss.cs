namespace Game.Features.Bosses;

public sealed partial class BossBattleManager
{
    void ForgetClanBoss()
    {
    }
}
