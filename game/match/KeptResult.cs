namespace Game.Match;

/// <summary>
/// The result of a match lies on the player's disk from the last bell until the server has it, whatever happens to line, server or program. Whoever goes to
/// the title meanwhile, or starts the game again, hands it in with his next login. One for each account: nobody gets to another match before that.
/// </summary>
public static class KeptResult
{
    const string Path = "PATH", Body = "BODY", IsWon = "IS_WON", Key = "RESULT_KEY";

    /// <summary>With these the server says nothing of the match: it may still take it.</summary>
    static readonly ExceptionCodes[] _passing = [ExceptionCodes.STORAGE_FULL, ExceptionCodes.CLOSED_FOR_NOW];

    /// <summary>Names the result of the match that was fought last, so that the server counts it once.</summary>
    static string _key = "";
    static bool _isDraft;

    static string File => System.IO.Path.Combine(Device.userFolder, $"result-{GameService.memberIdx}");

    /// <summary>What became of the match that was handed in; what it brought is missing where the server did not take it.</summary>
    static (bool IsWon, MatchYield? Yield)? _news;

    /// <summary>The player has not heard yet what became of his match.</summary>
    public static bool HasNews => _news != null;

    /// <summary>Writes down a result that is not to leave yet: the winner is still being honoured.</summary>
    /// <param name="report">Sends it.</param>
    public static void Draft(Action report)
    {
        (_key, _isDraft) = ($"{Guid.NewGuid():N}", true);
        try
        {
            report();
        }
        finally
        {
            _isDraft = false;
        }
    }

    /// <summary>Writes a request down if it is a result.</summary>
    /// <returns>Whether it is to leave, too.</returns>
    public static bool Keep(string path, JsonData body)
    {
        if (!ZRServiceAddress.MatchResults.Contains(path))
            return true;

        body[Key] = _key;
        KeptFile.Write(File, WWWUtil.Serialize(new JsonData { [Path] = path, [Body] = body, [IsWon] = GameManager.isPlayerWin }.ToJson()));
        return !_isDraft;
    }

    /// <summary>The server has said something to a request.</summary>
    public static void Hear(string path, QuorinsResult result)
    {
        if (ZRServiceAddress.MatchResults.Contains(path) && result.errorTag != QuorinsResult.ErrorTag.CLIENT && !_passing.Any(result.Equals))
            System.IO.File.Delete(File);
    }

    /// <summary>After a login, before the server takes the match for one that the player has left.</summary>
    /// <param name="then">In every case.</param>
    public static void HandIn(Action then)
    {
        if (Read() is not { } kept)
        {
            then();
            return;
        }

        var (body, isWon) = (kept[Body]!, (bool)kept[IsWon]);
        _key = (string)body[Key];
        QuorinsKitController.Instance.SendPacket((string)kept[Path], body, (result, _, answer) =>
        {
            _news = (isWon, result.isSuccess ? answer.ToObject<MatchYield>("MATCH_YIELD") : null);
            then();
        });
    }

    /// <summary>Tells once how it ended, and what it brought.</summary>
    public static void ShowNews()
    {
        var (isWon, yield) = _news ?? default;
        _news = null;
        if (yield == null)
        {
            UIPopupUtil.ShowCommonPopup(Prompts.Text("Popup_Refused_Title"), Prompts.Text("Popup_KeptResult_Late"));
            return;
        }

        List<string> lines = [Prompts.Text(isWon ? "Popup_KeptResult_Won" : "Popup_KeptResult_Lost")];
        if (yield.Experience > 0)
            lines.Add(StringTable.Instance.Format("Scene_MatchResult_TakeExpValue", yield.Experience) ?? "");
        if (yield.StarPoints != 0)
            lines.Add(StringTable.Instance.Format("Banner_RevengeResult_Desc", yield.StarPoints) ?? "");
        lines.AddRange(yield.Rewards.Select(reward => reward.GetRewardText(commonstring: true)));
        UIPopupUtil.ShowCommonPopup(Prompts.Text("Popup_KeptResult_Title"), string.Join('\n', lines));
    }

    static JsonData? Read()
    {
        if (KeptFile.Read(File) is not { } packed)
            return null;

        try
        {
            if (JsonData.Parse(WWWUtil.Deserialize(packed)) is { IsObject: true } kept && kept.ContainsKey(IsWon) && kept[Body].ContainsKey(Key)
                && ZRServiceAddress.MatchResults.Contains(kept.ToObject<string>(Path) ?? ""))
                return kept;
        }
        catch (Exception fault) when (fault is InvalidDataException or JsonException)
        {
            Log.Warning($"{File} can't be read: {fault.Message}");
        }
        System.IO.File.Delete(File);
        return null;
    }
}
