namespace Game.Features.Shop.Club;

/// <summary>One thing that the club brings.</summary>
public sealed class UIQVRASubscriptionBenefitListItem : SceneComponent
{
    public UISprite icon = null!;
    public UILabelHelper caption = null!, desc = null!;

    public void SetUI(BenefitListData entry)
    {
        icon.SetSprite(entry.BenefitIcon);
        caption.SetTextWithId(entry.BenefitTitle);
        desc.SetTextWithId(entry.BenefitDesc);
    }
}
