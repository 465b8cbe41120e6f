using Game.Resources.Pictures;

namespace Game.Features.Matches.Eventmodes.Screens;

/// <summary>A stage that can be chosen: its rule, who waits there in person, and how well he was beaten.</summary>
public sealed class UIEventModeMainTypeATarget : SceneComponent
{
    Action<int>? OnEventClickTarget;

    public UILabel number = null!, stageName = null!, rule = null!, grade = null!;
    public SimpleRenderTexture boxer = null!;
    public SceneObject chosen = null!, won = null!;

    [Runtime] public EventModeStageGroup? Stage { get; private set; }

    /// <summary>Whoever is chosen shows what he can.</summary>
    public bool IsSelected
    {
        set
        {
            if (chosen.active == value)
                return;

            chosen.active = value;
            boxer.PlayAnimationHelper((value ? Stage?.OpponentSelectAnimationName : Stage?.OpponentIdleAnimationName) ?? "");
        }
    }

    public void SetItemInfo(EventModeStageGroup? node, EventModeViewModel mode, Action<int> onClick)
    {
        (Stage, OnEventClickTarget) = (node, onClick);
        sceneObject.active = node != null;
        if (node == null)
            return;

        number.text = $"{node.Index}";
        stageName.SetTextWithId(node.NameKey);
        rule.text = StringTable.Instance.GetItem($"{node.NameKey}_Short");
        if (node.OPPONENT_PLAYER_DATA is { } opponent)
            boxer.Attach(opponent, node.OpponentIdleAnimationName);
        won.active = mode.IsCleared(node.Index);

        // Each gift is a grade, also one that still waits.
        var earned = mode.GiftsOf(node).Count(gift => gift.IsRewarded || gift.IsWaiting);
        grade.text = earned > 0 ? $"{MatchResultGrade.C + earned}" : "";
    }

    public void OnClickToggle()
    {
        if (Stage != null)
            OnEventClickTarget?.Invoke(Stage.Index);
    }
}
