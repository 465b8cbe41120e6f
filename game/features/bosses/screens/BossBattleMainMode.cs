using Game.Match.Waiting;

namespace Game.Features.Bosses.Screens;

/// <summary>Before a boss: he waits in his hall.</summary>
[Mode(GameType.BossBattleMainMode)]
public sealed class BossBattleMainMode : MatchWaitMode
{
    public override void Initialization()
    {
        BossBattleManager.instance.ChooseDefault();
        base.Initialization();
    }

    /// <summary>The hall is asked for before anybody comes in.</summary>
    public override string GetBackgroundName(GameSceneData? scene)
    {
        BossBattleManager.instance.ChooseDefault();
        return base.GetBackgroundName(scene);
    }
}

/// <summary>The same before the boss of the clan.</summary>
[Mode(GameType.ClanBossBattleMainMode)]
public sealed class ClanBossBattleMainMode : MatchWaitMode
{
    public override void Initialization()
    {
        BossBattleManager.instance.ChooseClanBoss();
        base.Initialization();
    }

    public override string GetBackgroundName(GameSceneData? scene)
    {
        BossBattleManager.instance.ChooseClanBoss();
        return base.GetBackgroundName(scene);
    }
}
