namespace Game.Features.Boxes.Opening;

/// <summary>Opens a box with gear, goods and whatever else boxes hold. Each piece is named as it comes out.</summary>
public sealed class UIRewardBoxOpenPopup : UIBoxOpenPopupBase
{
    public const string PREFAB_NAME = "RewardBoxOpenPopup";

    /// <summary>Light behind a piece, in the colour of its grade.</summary>
    public UISprite? glow;

    /// <summary>By grade; the first also for what has none.</summary>
    public Color[] _bgColor = [];

    /// <summary>A full hand is a good moment to ask.</summary>
    public override void OnPopupCancel()
    {
        base.OnPopupCancel();
        UIFacebookConnectPopup.Offer();
    }

    protected override void DoPlayReward(int currentIndex)
    {
        base.DoPlayReward(currentIndex);
        var grade = resultIcon?.gearUI is { sceneObject.isShown: true, ItemData: { } gear } ? gear.rarity : 1;
        if (_bgColor.Length > 0)
            glow?.color = _bgColor[Math.Clamp(grade - 1, 0, _bgColor.Length - 1)];
    }
}
