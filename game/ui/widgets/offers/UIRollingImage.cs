namespace Velmora.UI;

/// <summary>Shows pictures one after another: to the last one, and back.</summary>
public sealed class UIRollingImage : SceneComponent
{
    const string Item = "prefabs/ui/listitems/RollUpListItem";

    readonly List<UIResourceTexture> rollingList = [];
    int currentID, addValue = 1;

    /// <summary>Seconds that a picture stays, and that it takes to leave.</summary>
    public float delayTime = 4, moveDuration = 0.3f;

    /// <summary>Holds the pictures side by side and moves.</summary>
    public SceneObject grid = null!;

    /// <summary>Does nothing while there are pictures: they go when the banner is hidden.</summary>
    public void Create(List<string> list, bool isShuffle)
    {
        if (rollingList.Count > 0)
            return;

        if (isShuffle)
            for (var i = 0; i < list.Count - 1; i++)
            {
                var other = RandomSource.looks.Range(i, list.Count);
                (list[i], list[other]) = (list[other], list[i]);
            }

        foreach (var name in list.Where(name => name.Length > 0))
        {
            if (grid.transform.AttatchObject<UIResourceTexture>(Item) is not { } picture)
                continue;

            picture.textureAssetPath = name;
            var item = grid.transform[grid.transform.childCount - 1];
            item.localPosition = new(item.sceneObject.Get<Widget>()!.width * rollingList.Count, 0, 0);
            rollingList.Add(picture);
        }

        if (sceneObject.isShown)
            StartRoutine(Roll());
    }

    protected override void Enabled() => StartRoutine(Roll());

    protected override void Disabled()
    {
        foreach (var item in grid.transform)
            item.sceneObject.Destroy();
        rollingList.Clear();
        (currentID, addValue) = (0, 1);
        Tweens.KillAll(grid.transform);
        grid.transform.localPosition = Vector3.Zero;
    }

    IEnumerator Roll()
    {
        while (rollingList.Count >= 2)
        {
            yield return new WaitFor.Seconds(delayTime);
            if (currentID >= rollingList.Count - 1)
                addValue = -1;
            else if (currentID < 1)
                addValue = 1;
            currentID += addValue;
            Tweens.Move(grid.transform, new(-grid.transform[currentID].localPosition.X, 0, 0), moveDuration);
            yield return new WaitFor.Seconds(moveDuration);
        }
    }
}
