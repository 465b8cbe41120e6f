namespace Game.Features.Training.Sponsors;

/// <summary>One kind of help, and how much of it the player has.</summary>
public sealed class UISponsorBenefitDescGroup : SceneComponent
{
    Action? _onToggle;

    public UILabel _nameLabel = null!, _valueLabel = null!;
    public SceneObject _open = null!;

    public void Init(eBenefitType type, UserSponsorOption option, bool isOpen, Action<eBenefitType> onToggle)
    {
        sceneObject.active = type != eBenefitType.ClanDonationUp || GameSceneManager.IsOpen("ClanDonationMode");
        (_open.active, _onToggle) = (isOpen, () => onToggle(type));
        _nameLabel.SetTextWithId($"Common_VIPBenefitDetail_Name_{(int)type + 1}", StringTable.Instance.GetItem(option.Name));
        _valueLabel.SetTextWithId($"Common_VIPBenefitDetail_Value_{(int)type + 1}", option.OptionData[type]);
    }

    public void OnToggle() => _onToggle?.Invoke();
}
