namespace Server;

/// <summary>Which parts of the game a player has opened, by the same rows as the client asks.</summary>
public static class OpenContents
{
    /// <summary>Refuses what the client does not offer yet.</summary>
    public static void NeedOpen(this Request request, string part) =>
        request.Require(request.Account.IsOpen(part), $"{part} is still closed to the player", ExceptionCodes.STILL_CLOSED);

    public static bool IsOpen(this Account account, string part) => ContentsUnlockTable.Instance.GetUnlockData(part) is { } row
        && row.AchvIdList.TrueForAll(id => id < 0 || AchievementTable.Instance.Get(id) is { } achievement && AchievementProgress.IsReached(account, achievement));
}
