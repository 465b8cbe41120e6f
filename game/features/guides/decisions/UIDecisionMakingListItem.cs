namespace Game.Features.Guides.Decisions;

/// <summary>An answer to the question of a guide.</summary>
public sealed class UIDecisionMakingListItem : SceneComponent
{
    DecisionMenuData? _menu;
    Action<DecisionMenuData>? _onClick;

    public UILabel menuName = null!;
    public UISprite menuImage = null!;

    /// <summary>Its colour tells answers apart.</summary>
    public UICustomButton menuButton = null!;

    public void SetMenuItem(DecisionMenuData menu, eMenuButtonColor buttonStyle, Action<DecisionMenuData> onClick)
    {
        (_menu, _onClick) = (menu, onClick);
        menuName.SetTextWithId(menu.MenuNameString);
        menuImage.SetSprite(menu.MenuImage);
        ButtonStyleController.ChangeButtonStyle($"{buttonStyle}", menuButton);
    }

    public void OnClickMenuItem()
    {
        if (_menu != null)
            _onClick?.Invoke(_menu);
    }
}
