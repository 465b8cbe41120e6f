namespace Game.Features.Matches.Practice;

/// <summary>What the player's last blow was, and what it took. A click slides it aside, so that only its edge stays; another brings it back.</summary>
public sealed class UIAttackInfoTooltip : SceneComponent
{
    const string Decision = "Scene_SkillPractice_LastDamageBox_DecisionGuide_";
    const float SlideSeconds = 0.3f, SlideWay = 212;

    bool _isAside;
    Vector3? _place;

    readonly InGameEars _ears = new();

    public UILabel attackResultValue = null!, totalDamageValue = null!;

    /// <summary>Shows where a click slides it.</summary>
    public UISprite arrow = null!;

    public void Enter()
    {
        sceneObject.active = false;
        _ears.On<eInGameEvent.OnAttackResult>(blow => SetAttackResult(blow.Result));
    }

    public void Exit() => _ears.Clear();

    public void OnSlideAttackInfo()
    {
        var place = _place ??= transform.localPosition;
        _isAside = !_isAside;
        arrow.flip = _isAside ? Flip.None : Flip.Horizontally;
        Tweens.Move(transform, _isAside ? place - new Vector3(SlideWay, 0, 0) : place, SlideSeconds).Play();
    }

    public void SetAttackResult(AttackResult result)
    {
        if (!GameManager.IsPlayer(result.hitter) || result.isClinch)
            return;

        sceneObject.active = true;
        attackResultValue.SetTextWithId(result.type == AttackResultType.MegaPunch ? "Details_GameResult_MegaPunch"
            : Decision + (result.isBlock ? "Blocked" : result.isMiss ? "Missed" : result.isCounterHit ? "Counter" : result.isCritical ? "Critical" : "Normal"));

        // A dummy feels nothing.
        var damage = result.damageHP + result.damageDP;
        totalDamageValue.text = damage > 0 ? $"{damage:N0}" : "";
    }
}
