namespace Game.Features.Matches.Tag;

/// <summary>The way into the laboratory: how long its seasons still run.</summary>
public sealed class UIBattleLaboratoryButton : SceneComponent
{
    public UIRemainTime _remainTimeOnSeason = null!;

    protected override void Enabled()
    {
        _remainTimeOnSeason.Finished += OnEndTime;
        UpdateTime();
    }

    protected override void Disabled() => _remainTimeOnSeason.Finished -= OnEndTime;

    void OnEndTime() => CallLater(nameof(UpdateTime), UIBattleLaboratoryListPanel.AfterEnd);

    void UpdateTime()
    {
        var end = TagMatchManager.instance.GetMinRemainTime();
        _remainTimeOnSeason.sceneObject.active = ContentsUnlock.IsUnlock(NotificationManager.TagMatch.KEY_TAGMATCH) && end < DateTime.MaxValue;
        if (_remainTimeOnSeason.sceneObject.active)
            _remainTimeOnSeason.Set(end);
    }
}
