namespace Game.Features.Story.Telling;

/// <summary>The way from the lobby into the stories: one of them has something new, or pays.</summary>
public sealed class UIStoryModeButton : SceneComponent
{
    public SceneObject _noti_NEW = null!, _noti_MARK = null!;

    /// <summary>What is new comes first.</summary>
    protected override void Enabled()
    {
        _noti_NEW.active = ContentsUnlock.IsUnlock("Story") && (SubStoryModeManager.instance.FindNewModeOpen() || SubStoryModeManager.instance.FindNewChapterOpen());
        _noti_MARK.active = !_noti_NEW.active;
    }
}
