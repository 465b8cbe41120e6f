namespace Game.Features.Guides.Steps;

/// <summary>Words of the overlay beside a widget: as wide as they may be, or as high.</summary>
public sealed class UITutorialToolTip : SceneComponent
{
    public SceneObject fixedWidthObject = null!, fixedHeightObject = null!;
    public UILabel fixedWidthLabel = null!, fixedHeightLabel = null!;
    public UISprite fixedWidthSprite = null!, fixedHeightSprite = null!;
    public RenderPanel panel = null!;

    public static UITutorialToolTip? OnCreate(string stringID, bool isFixedWidth, int depth, int fixedSize)
    {
        var tip = TutorialUI.instance?.transform.AttatchObject<UITutorialToolTip>("prefabs/ui/uiitems/TutorialToolTip");
        tip?.InitTooltip(stringID, isFixedWidth, depth, fixedSize);
        return tip;
    }

    public void InitTooltip(string stringID, bool isFixedWidth, int depth, int fixedSize)
    {
        panel.depth = depth;
        (fixedWidthObject.active, fixedHeightObject.active) = (isFixedWidth, !isFixedWidth);
        if (isFixedWidth)
            fixedWidthSprite.width = fixedSize;
        else
            fixedHeightSprite.height = fixedSize;
        (isFixedWidth ? fixedWidthLabel : fixedHeightLabel).SetTextWithId(stringID);
    }
}
