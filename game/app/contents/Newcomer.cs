namespace Game.App.Contents;

/// <summary>Somebody who has just begun. Less is told to him at once, and some of it is done for him.</summary>
public static class Newcomer
{
    /// <summary>From this level on he knows his way.</summary>
    const int Ends = 5;

    public static bool isHere => AccountDataManager.UserData is not { Level: >= Ends };
}
