namespace Game.Features.Story.Telling;

/// <summary>The stories over the map.</summary>
public sealed class UIStoryModeReplayPopup : UIPopupActivity
{
    public const string NAME = "StoryModeReplayPopup";

    /// <summary>The one of the side stories.</summary>
    public const string SEASONS = "SeasonReplayPopup";

    public static readonly IntentKey<int> REPLAY_GROUP_ID = new();

    public UIStoryReplays replays = null!;

    public override void OnCreate(Intent it) => replays.RefreshTabButtons(it.Get(REPLAY_GROUP_ID));
}
