namespace Game.Features.Events.Modes.Screen;

/// <summary>A stage that can be chosen: its rule, who waits there, and how well he was beaten.</summary>
public sealed class UIEventModeMainTypeATarget : SceneComponent
{
    Action<int>? OnEventClickTarget;

    public UILabel number = null!, stageName = null!, rule = null!, grade = null!;
    public UISprite portrait = null!;
    public SceneObject chosen = null!, won = null!;

    [Runtime] public EventModeStageGroup? Stage { get; private set; }

    public bool IsSelected { set => chosen.active = value; }

    public void SetItemInfo(EventModeStageGroup? node, EventModeViewModel mode, Action<int> onClick)
    {
        (Stage, OnEventClickTarget) = (node, onClick);
        sceneObject.active = node != null;
        if (node == null)
            return;

        number.text = $"{node.Index}";
        stageName.SetTextWithId(node.NameKey);
        rule.text = StringTable.Instance.GetItem($"{node.NameKey}_Short");
        portrait.SetPortrait(node.OPPONENT_PLAYER_DATA);
        won.active = mode.IsCleared(node.Index);

        // Each gift is a grade.
        var taken = mode.GiftsOf(node).Count(gift => gift.IsRewarded);
        grade.text = taken > 0 ? $"{MatchResultGrade.C + taken}" : "";
    }

    public void OnClickToggle()
    {
        if (Stage != null)
            OnEventClickTarget?.Invoke(Stage.Index);
    }
}
