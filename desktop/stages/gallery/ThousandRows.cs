using Engine;

namespace Desktop;

/// <summary>Fills the list beside it.</summary>
public sealed class ThousandRows : SceneComponent
{
    protected override void Started() => sceneObject.Get<UIRecyclingScrollView>()!.Initialization(1000, Show);

    static void Show(UIRecyclingListItem row, int index)
    {
        var labels = row.target.AllBelow<UILabel>(hiddenToo: true);
        (labels[0].text, labels[1].text, labels[2].text) = ($"Boxer {index + 1}", $"Division {1 + index / 100}", $"{(1000 - index) * 7:n0}");
    }
}
