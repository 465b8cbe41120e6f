namespace Game.Features.Matches.Knockout;

/// <summary>Before a match of the run: which opponent it is, how strong both are, and what the last matches have left them.</summary>
public sealed class KnockoutPreview : MatchPreview
{
    public UILabel title = null!, ownHealth = null!, otherHealth = null!, points = null!;
    public ProgressBar ownDp = null!, otherDp = null!, ownRage = null!;
    public OpponentCompare _opponentCompare = null!;

    static KnockoutManager Run => KnockoutManager.instance;

    public override void Init()
    {
        base.Init();
        title.SetTextWithId("Scene_KnockoutInfo_Place", [Run.OpIdx, Constants.instance.KnockoutOppoGroupCount]);
        _opponentCompare.Init();
        var own = Run.CurrentCharacterInfo is { } boxer ? UIKnockoutCharacterInfo.RatioOf(boxer) : 1;
        var other = Run.CurrentOpponentInfo is { } left && GameManager.enemy is { maxHP: > 0 } enemy ? Math.Min(left.current_dp / enemy.maxHP, 1) : 1;
        (ownDp.value, otherDp.value, ownRage.value) = (own, other, (Run.CurrentCharacterInfo?.current_rp ?? 0) / 100f);
        ownHealth.text = $"{(int)MathF.Round(own * 100)} %";
        otherHealth.text = $"{(int)MathF.Round(other * 100)} %";
        points.SetTextWithId("Scene_KnockoutReady_Points", [100 * Run.OpIdx, Run.GetTotalChallengeBonus()]);
    }

    /// <summary>The rules, to be read again.</summary>
    public void OnClickRules() => UIPopupUtil.ShowPopup(UIKnockoutChallengePopup.NAME, new() { { UIKnockoutChallengePopup.INTENT_KEY_SHOW_BUTTON, false } });
}
