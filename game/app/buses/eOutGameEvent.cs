namespace Game.App.Buses;

/// <summary>What happens outside the matches.</summary>
public enum eOutGameEvent
{
    None = -1, ChangeScene, Click_Button, Popup_OpenClose, UpdatePublicTarget, RivalLeagueSceneController, PreloadingDone,
    ActiveNotificationState, BuyFriendInviteItem, SceneControllerCreate, Max,
}
