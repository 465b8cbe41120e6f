namespace Game.Features.Missions.Screen;

/// <summary>Something that a page offers beside its goals.</summary>
public sealed class GoalOfferButton : SceneComponent
{
    GoalOffer? _offer;

    public UICustomButton button = null!;
    public UILabel caption = null!;

    public void Show(GoalOffer? offer)
    {
        _offer = offer;
        sceneObject.active = offer != null;
        button.isEnabled = offer is { IsOpen: true };
        caption.text = offer?.Text ?? "";
    }

    public void TakeOffer() => _offer?.Click();
}
