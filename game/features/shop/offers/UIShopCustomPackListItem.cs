namespace Game.Features.Shop.Offers;

/// <summary>A row of packages of which one is taken. A single one is taken already.</summary>
public sealed class UIShopCustomPackListItem : SceneComponent
{
    public List<UICommonRewardIcon_ScrollListItem> icons = [];
    public UILabel _selectedItem = null!;

    /// <summary>The package that is chosen; none before that.</summary>
    [Runtime] public int? SELECTED_INDEX { get; private set; }

    /// <param name="rewards">None hides the row.</param>
    public void Set(List<int> rewards)
    {
        SELECTED_INDEX = null;
        sceneObject.active = rewards.Count > 0;
        _selectedItem.text = StringTable.Instance.GetItem("Offer_Choose_One");
        for (var i = 0; i < icons.Count; i++)
        {
            icons[i].sceneObject.active = i < rewards.Count;
            if (i >= rewards.Count)
                continue;
            icons[i].SetPackage(rewards[i]);
            icons[i].OnClick_SelectEvent = OnEvent_ItemSelect;
        }
        if (rewards.Count == 1)
            OnEvent_ItemSelect(rewards[0]);
    }

    /// <summary>False when it is chosen already: a second press tells what it is.</summary>
    bool OnEvent_ItemSelect(int selectedID)
    {
        if (SELECTED_INDEX == selectedID)
            return false;
        SELECTED_INDEX = selectedID;
        icons.ForEach(icon => icon.SetSelecedImage(selectedID));
        _selectedItem.text = string.Join(", ", (RewardTable.Instance.GetPackageItem(selectedID) ?? []).Select(OfferContents.Describe));
        return true;
    }
}
