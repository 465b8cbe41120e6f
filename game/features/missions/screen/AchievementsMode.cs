namespace Game.Features.Missions.Screen;

/// <summary>The missions. Whoever was sent to the trophies or the collection goes on to them.</summary>
[Mode(GameType.AchievementsMode)]
public sealed class AchievementsMode() : ScreenMode(LastBack.AsksToQuit)
{
    /// <summary>The screen of the trophies or of the costumes, when that is where the player wants to go.</summary>
    public static readonly IntentKey<GameSceneType> SELECT_SCENE_TYPE = new();

    Intent? _sceneChangeContext;

    public override void OnEnterMode()
    {
        base.OnEnterMode();
        _sceneChangeContext = GameManager.GetContext();
        if (_sceneChangeContext != null)
            GameManager.onSceneChangeEnd += OnSceneChangeEnd;
    }

    /// <summary>Boxers go on with what they do.</summary>
    public override void OnLeaveMode()
    {
    }

    void OnSceneChangeEnd(GameSceneData scene)
    {
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
        if (_sceneChangeContext?.Get(SELECT_SCENE_TYPE) is (GameSceneType.TrophyCaseMode or GameSceneType.CostumeCollectionMode) and var goal)
            GameManager.Goto(goal);
        _sceneChangeContext = null;
    }
}
