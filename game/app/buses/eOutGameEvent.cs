namespace Game.App.Buses;

/// <summary>What happens outside the matches: for each event the record that the bus carries.</summary>
public static class eOutGameEvent
{
    /// <summary>A screen is there; <see cref="GameSceneType.Invalid"/> if it has no type.</summary>
    public readonly record struct ChangeScene(GameSceneType Scene) : IOutGameEvent;

    /// <summary>About what: the menu's id, for instance.</summary>
    public readonly record struct Click_Button(eOutGameEventButtonType Button, int Id = 0) : IOutGameEvent;

    public readonly record struct Popup_OpenClose(bool IsOpen, string Name) : IOutGameEvent;

    /// <summary>The game has looked to which groups the player belongs at this moment: their numbers.</summary>
    public readonly record struct UpdatePublicTarget(List<int> Targets) : IOutGameEvent;

    public readonly record struct ActiveNotificationState(string Key, bool IsActive) : IOutGameEvent;

    public readonly record struct BuyFriendInviteItem : IOutGameEvent;

}
