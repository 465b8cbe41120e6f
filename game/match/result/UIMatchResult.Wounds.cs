namespace Game.Match.Result;

public partial class UIMatchResult
{
    int _coins, _points, _knockoutChallangeBonus, _addMasterLeagueScore, _masterCoins;
    MasterLeagueMatchResultAnalytics? _masterLeagueAnalytics;

    /// <summary>What a victory in the run brought, and how much more it was worth for the rules of the week.</summary>
    public SceneObject knockoutObject = null!, runPoints = null!;
    public UILabel knockoutLabel = null!, runPointsLabel = null!, _knockoutChallangeBonusLabel = null!;

    /// <summary>Where the experience would be.</summary>
    public UIKnockoutHPRecovery hpRecovery = null!;

    /// <summary>The same after a match of the master league, which goes on with nobody; and what it brought.</summary>
    public UIMasterLeagueHPDP _massterLeagueHPDP = null!;
    public UIMasterLeagueMatchResult _masterLeagueMatchResult = null!;

    void KnockoutUI()
    {
        knockoutObject.active = _coins > 0;
        knockoutLabel.text = $"+{_coins}";
        runPoints.active = _points > 0;
        runPointsLabel.text = $"+{_points:N0}";
        _knockoutChallangeBonusLabel.text = _knockoutChallangeBonus > 0 ? Text("Scene_MatchResult_KnockoutBonus", _knockoutChallangeBonus) : "";
        hpRecovery.sceneObject.active = false;
    }

    void MasterLeagueUI()
    {
        _masterLeagueMatchResult.Set(_addMasterLeagueScore, _masterCoins, _masterLeagueAnalytics);
        _massterLeagueHPDP.sceneObject.active = Parts.HasFlag(ResultParts.Health) && GameManager.player != null && GameManager.enemy != null;
        if (_massterLeagueHPDP.sceneObject.active)
            _massterLeagueHPDP.Set(GameManager.player!, GameManager.enemy!);
    }

    /// <summary>Whoever was knocked out doesn't go on.</summary>
    void ShowWounds()
    {
        hpRecovery.sceneObject.active = Parts.HasFlag(ResultParts.Wounds) && GameManager.isPlayerWin;
        if (hpRecovery.sceneObject.active)
            hpRecovery.Play(KnockoutManager.instance.CurrentCharacterInfo?.current_dp ?? 0);
    }
}
