namespace Game.Features.Passes.Screen;

/// <summary>A level of a pass with its two gifts.</summary>
public sealed class UISeasonPassRewardListItem : SceneComponent
{
    public UILabel number = null!, aheadNumber = null!;
    public SceneObject reached = null!, ahead = null!;
    public PassGift free = null!, paid = null!;

    public void Show(PassLevel level, Action<Goal> take)
    {
        number.text = aheadNumber.text = $"{level.Number}";
        (reached.active, ahead.active) = (level.IsReached, !level.IsReached);
        free.Show(level.Free, take);
        paid.Show(level.Paid, take);
    }
}

/// <summary>A gift that says what it is, and that is taken with a click once it is ready.</summary>
public sealed class PassGift : SceneComponent
{
    Goal? _gift;
    Action<Goal>? _take;

    public SceneObject lit = null!, taken = null!;
    public UILabel words = null!;
    public UICommonRewardIcon_ScrollListItem icon = null!;

    public void Show(Goal gift, Action<Goal> take)
    {
        (_gift, _take) = (gift, take);
        sceneObject.active = gift.Rewards.Count > 0;
        if (gift.Rewards is not [var first, ..])
            return;

        icon.SetPackage(gift.Number);
        icon.OnClick_SelectEvent = _ =>
        {
            OnClick();
            return gift.IsReady;
        };
        words.text = first.GetName();
        (lit.active, taken.active) = (gift.IsReady, gift.IsTaken);
    }

    public void OnClick()
    {
        if (_gift is { IsReady: true } gift)
            _take?.Invoke(gift);
    }
}

/// <summary>A mission of the pass. A click takes its points, or leads to where it can be done.</summary>
public sealed class PassTaskRow : SceneComponent
{
    Goal? _goal;
    Action<Goal>? _take;

    public UILabel text = null!, state = null!;
    public UISlider bar = null!;
    public SceneObject ready = null!, taken = null!;

    public void Show(Goal? goal, Action<Goal> take)
    {
        (_goal, _take) = (goal, take);
        sceneObject.active = goal != null;
        if (goal == null)
            return;

        text.text = goal.Text;
        state.text = goal.IsTaken ? "" : goal.IsReady ? StringTable.Instance.GetItem("Pass_Take") : $"{goal.Count} / {goal.Target}";
        bar.value = goal.Share;
        (ready.active, taken.active) = (goal.IsReady, goal.IsTaken);
    }

    public void OnClick()
    {
        if (_goal is { IsReady: true } goal)
            _take?.Invoke(goal);
        else if (_goal is { IsTaken: false, Way: > 0 } next)
            DestinationTractionDataManager.instance.DoGuide(next.Way);
    }
}

/// <summary>Chooses a pass, or one of its weeks or steps.</summary>
public sealed class PassTab : SceneComponent, IScreenTab
{
    Action? _click;

    public UILabel on = null!, off = null!;
    public SceneObject chosen = null!, others = null!, badge = null!;

    public bool isOpen => chosen.active;

    public void Show(string? text, bool isChosen, bool hasBadge, Action click)
    {
        _click = click;
        sceneObject.active = text != null;
        on.text = off.text = text ?? "";
        (chosen.active, others.active, badge.active) = (isChosen, !isChosen, hasBadge);
    }

    public void OnClick() => _click?.Invoke();
}
