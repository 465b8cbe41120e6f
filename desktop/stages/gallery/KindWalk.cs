using Engine;

namespace Desktop;

/// <summary>Shows one kind of screen after another, as a screen finds it before it puts anything in.</summary>
public sealed class KindWalk : SceneComponent
{
    static readonly string[] _kinds =
    [
        "HubScreen", "WorkScreen", "ListScreen", "WearScreen", "ShopScreen", "MapScreen", "LadderScreen", "RankScreen", "VersusScreen", "GoalScreen", "GiftScreen", "RevealScreen", "PeopleScreen",
    ];

    SceneObject? _shown;
    int _at = -1;

    public UILabel? kind;

    protected override void Started() => Next();

    protected override void Disabled() => _shown.OrNull()?.Destroy();

    public void Next()
    {
        _shown.OrNull()?.Destroy();
        _at = (_at + 1) % _kinds.Length;
        kind?.text = _kinds[_at];
        _shown = AssetLoader.Load<SceneObject>($"parts/{_kinds[_at]}")!.Copy(UiCamera.main!.transform, _kinds[_at]);
    }
}
