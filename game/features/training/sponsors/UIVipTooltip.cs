namespace Game.Features.Training.Sponsors;

/// <summary>What a sponsor does in the ring, over any icon of his. There is one at a time.</summary>
public sealed class UIVipTooltip : SceneComponent
{
    const string Template = "Prefabs/UI/UIItems/UIVipTooltip";

    static UIVipTooltip? _instance;

    public UILabel skillName = null!, skillDesc = null!;
    public TooltipBox _tooltip = null!;

    /// <param name="isPlayer">With what the player's staff makes of it: they work for him alone.</param>
    public static void OnTooltipStart(Vector3 pos, UserSponsorOption userSponsorOption, bool isPlayer)
    {
        if (_instance == null)
            _instance = UITooltipDepthPanel.Attach<UIVipTooltip>(Template);
        if (_instance == null)
            return;

        _instance.skillName.SetTextWithId(userSponsorOption.Name);
        _instance.skillDesc.text = $"{UISponsorInfo.DescOf(userSponsorOption, isPlayer)} {StringTable.Instance.Format("Scene_SponsorDetail_Benefit_OptionChance", userSponsorOption.ExecutionValue)}";
        _instance._tooltip.Place(pos, above: 40);
    }

    public static void OnTooltipEnd() => _instance.OrNull()?.sceneObject.active = false;

    /// <summary>Each one is made anew.</summary>
    protected override void Disabled() => sceneObject.Destroy();

    protected override void Destroyed() => _instance = _instance == this ? null : _instance;
}
