namespace Game.Match.Result;

public partial class UIMatchResult
{
    int _coins, _points, _bonus;

    /// <summary>What a victory in the run brought, and how much more it was worth for the rules of the week.</summary>
    public SceneObject knockoutObject = null!, runPoints = null!;
    public UILabel knockoutLabel = null!, runPointsLabel = null!, _knockoutChallangeBonusLabel = null!;

    /// <summary>Where the experience would be.</summary>
    public UIKnockoutHPRecovery hpRecovery = null!;

    void KnockoutUI()
    {
        knockoutObject.active = _coins > 0;
        knockoutLabel.text = $"+{_coins}";
        runPoints.active = _points > 0;
        runPointsLabel.text = $"+{_points:N0}";
        _knockoutChallangeBonusLabel.text = _bonus > 0 ? Text("Scene_MatchResult_KnockoutBonus", _bonus) : "";
        hpRecovery.sceneObject.active = false;
    }

    void ShowWounds()
    {
        hpRecovery.sceneObject.active = Parts.HasFlag(ResultParts.Wounds);
        if (hpRecovery.sceneObject.active)
            hpRecovery.Play(KnockoutManager.instance.CurrentCharacterInfo?.current_dp ?? 0);
    }
}
