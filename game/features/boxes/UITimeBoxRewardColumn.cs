namespace Game.Features.Boxes;

/// <summary>One kind of thing that may be in a box, and how much of it.</summary>
public sealed class UITimeBoxRewardColumn : SceneComponent
{
    public UISprite image = null!;
    public UILabel value = null!;

    /// <summary>Hidden without a picture.</summary>
    public void SetRewardColumn(BoxInfoGroupData? groupData)
    {
        sceneObject.active = groupData is { image.Length: > 0 };
        image.SetSprite(groupData?.image);
        value.text = string.IsNullOrEmpty(groupData?.amountId) ? "" : StringTable.Instance.GetItem(groupData.amountId);
    }
}
