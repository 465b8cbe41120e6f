namespace Game.Features.Matches.Practice;

/// <summary>What the player's last blow was, and what it took. Whoever wants to see the ring slides it aside.</summary>
public sealed class UIAttackInfoTooltip : SceneComponent
{
    const string Decision = "Scene_SkillPractice_LastDamageBox_DecisionGuide_";

    /// <summary>Seconds of a way, and what stays in sight at the edge.</summary>
    const float SlideSeconds = 0.3f, Edge = 28;

    readonly InGameEars _ears = new();

    bool _isAside;

    public SceneObject box = null!;
    public UILabel attackResultValue = null!, totalDamageValue = null!;
    public UISprite angle = null!;

    public void Enter()
    {
        sceneObject.active = false;
        _ears.On<eInGameEvent.OnAttackResult>(blow => SetAttackResult(blow.Result));
    }

    public void OnSlideAttackInfo()
    {
        _isAside = !_isAside;
        angle.flip = _isAside ? Flip.Horizontally : Flip.None;
        Tweens.Move(box.transform, new(_isAside ? Edge - (box.Get<Widget>()?.width ?? 0) : 0, 0, 0), SlideSeconds);
    }

    public void Exit() => _ears.Clear();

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
