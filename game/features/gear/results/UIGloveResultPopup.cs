namespace Game.Features.Gear.Results;

/// <summary>A piece of gear that the player has just got, and the one that went into it.</summary>
public sealed class UIGloveResultPopup : GloveActionResult
{
    public UIGearItem mainGlove = null!, subGlove = null!;
    public UILabel gloveName = null!, gradeName = null!;

    /// <summary>The second piece and what joins the two.</summary>
    public SceneObject[] subGloveObjects = [];

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        Show(mainGlove, it.Get(MAIN_GLOVE));
        var hasSource = Show(subGlove, it.Get(SUB_GLOVE));
        subGloveObjects.SafeSetActives(hasSource);
        if (mainGlove.ItemData is not { } row)
            return;
        gloveName.SetTextWithId(row.nameID);
        gradeName.SetTextWithId(UIPresetDataContainer.instance.GetGearIconStyle((Rarity)row.rarity)?.stringId ?? "");
    }

    /// <summary>Nobody knows yet.</summary>
    protected override GearItem? BeforeOf(Intent it) => null;

    static bool Show(UIGearItem view, GearItem? gear)
    {
        if (gear != null)
            view.Set(gear, AccountDataManager.UserData?.MainCharacterID ?? 0);
        return gear != null;
    }
}
