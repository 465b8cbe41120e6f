namespace Game.Features.Missions.Trophies;

/// <summary>Names the trophy that was just won, and leads to the others. The stage behind it says when.</summary>
public sealed class UITrophyAcquisitionPanel : UIPanelActivity
{
    /// <summary>The name comes in with a tween of its own.</summary>
    public SceneObject _trophyName = null!, _nextButtonObj = null!;
    public UILabel title = null!, words = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        (_trophyName.active, _nextButtonObj.active) = (false, false);
        SetTrophyNameText(TrophyCase.Won?.Name ?? "");
        words.SetTextWithId(TrophyCase.Won?.Desc ?? "");
    }

    public void SetTrophyNameText(string id) => title.SetTextWithId(id);

    public void PlayTweenAnimation() => _trophyName.active = true;

    public void SetNextButtonActive(bool active) => _nextButtonObj.active = active;

    public void OnClickNext() => GameManager.Goto(GameSceneType.TrophyCaseMode);
}
