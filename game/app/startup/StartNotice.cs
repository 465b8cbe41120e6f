namespace Game.App.Startup;

/// <summary>What the player has to know before the title goes on: the game can't save, or goes on from a copy.</summary>
/// <param name="messageId">The text, with {0} for <paramref name="file"/> and {1} for <paramref name="date"/>.</param>
/// <param name="ends">The game can't be played, and ends with the message.</param>
public sealed record StartNotice(string titleId, string messageId, string file = "", DateTime date = default, bool ends = false)
{
    /// <summary>Told at the next title, once.</summary>
    public static StartNotice? next { get; set; }

    /// <summary>Whatever the next one depends on, and the title with it.</summary>
    public static Task awaited { get; set; } = Task.CompletedTask;

    public string message => StringTable.Instance.Format(messageId, file, CommonUtil.GetLocalTimeFromUtc(date)) ?? "";
}
