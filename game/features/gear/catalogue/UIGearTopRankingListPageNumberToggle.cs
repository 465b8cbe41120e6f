namespace Game.Features.Gear.Catalogue;

/// <summary>A dot that stands for a page.</summary>
public sealed class UIGearTopRankingListPageNumberToggle : SceneComponent
{
    const float Off = 128 / 255f;

    public UISprite _pageNavigatorSprite = null!;

    [Runtime]
    public bool IsPageNumberToggleOn
    {
        get;
        set
        {
            field = value;
            _pageNavigatorSprite.alpha = value ? 1 : Off;
        }
    }
}
