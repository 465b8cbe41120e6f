namespace Game.Features.Social.Invitations;

/// <summary>Something that an invited friend brings.</summary>
public sealed class UIInviteRewardItem : SceneComponent
{
    public UISprite _itemTexture = null!;
    public UILabel _valueText = null!;

    public void SetUI(RewardItem data)
    {
        _itemTexture.SetSprite(data.GetIconName());
        _valueText.text = $"{data.VALUE}";
    }
}
