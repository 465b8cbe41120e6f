namespace Game.App.Contents;

/// <summary>Whether somebody plays who has just begun.</summary>
public static class Newcomer
{
    public static bool isHere => AccountDataManager.UserData is not { Level: >= NewPlayers.Until };
}
