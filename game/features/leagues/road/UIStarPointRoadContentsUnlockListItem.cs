namespace Game.Features.Leagues.Road;

/// <summary>Something that opens at a spot of the road.</summary>
public sealed class UIStarPointRoadContentsUnlockListItem : SceneComponent
{
    public UISprite image = null!;
    public UILabel contentsName = null!, desc = null!;

    public void SetContentsUnlockInfo(UnlockContentsData? data)
    {
        sceneObject.active = data != null;
        if (data == null)
            return;

        image.SetSprite(data.UnlockContentsImage);
        contentsName.SetTextWithId(data.UnlockContentsName);
        desc.SetTextWithId(data.UnlockContentsDesc);
    }
}
