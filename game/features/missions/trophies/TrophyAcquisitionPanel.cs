namespace Game.Features.Missions.Trophies;

/// <summary>Shows the trophy that was just won, then its name, then the way on.</summary>
public sealed class TrophyAcquisitionPanel : UIPanelActivity
{
    const float NameAfter = 0.8f, NextAfter = 1.8f;

    public SceneObject _trophyName = null!, _nextButtonObj = null!;
    public UILabel title = null!, words = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        (_trophyName.active, _nextButtonObj.active) = (false, false);
        title.SetTextWithId(TrophyCase.Won?.Name ?? "");
        words.SetTextWithId(TrophyCase.Won?.Desc ?? "");
        CallLater(nameof(ShowName), NameAfter);
        CallLater(nameof(ShowNext), NextAfter);
    }

    public void OnClickNext() => GameManager.Goto(GameSceneType.TrophyCaseMode);

    void ShowName() => _trophyName.active = true;

    void ShowNext() => _nextButtonObj.active = true;
}
