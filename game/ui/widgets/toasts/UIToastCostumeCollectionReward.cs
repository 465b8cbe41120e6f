namespace Velmora.UI;

/// <summary>A toast that tells whom a collection is for and what it brings.</summary>
public sealed class UIToastCostumeCollectionReward : ToastView<ToastCollection>
{
    const string _audioNameKey = "Global_UI_Skill_Unlock";
    const string _charNameFormat = "ToastPopup_CostumeCollectionList_RewardTargetName";
    const string _rewardEffectNameAndLv = "ToastPopup_CostumeCollectionList_RewardEffectNameAndLv";

    public UILabelHelper? _charName, _effectDesc;

    public override void Set(ToastCollection toast)
    {
        SetSound(toast.audioName, _audioNameKey);
        _charName?.SetTextWithId(_charNameFormat, [StringTable.Instance.GetItem(toast.characterName)]);
        _effectDesc?.SetTextWithId(_rewardEffectNameAndLv, [toast.effectInformation, toast.effectValue]);
    }
}
