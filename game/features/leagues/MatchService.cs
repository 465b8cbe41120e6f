namespace Game.Features.Leagues;

/// <summary>Requests that every kind of match sends.</summary>
public sealed class MatchService : ServiceBase
{
    /// <summary>Pays for getting up at once.</summary>
    /// <param name="curImmediatelyCount">How often the player did so in this match.</param>
    /// <param name="ad">For a film that he watches after the match, not for money.</param>
    public static void DownRecovery(int curImmediatelyCount, bool ad, Action<QuorinsResult> onResult)
    {
        var body = GetInputJsonData();
        body["CURRENT_IMMEDIATELY_COUNT"] = curImmediatelyCount;
        if (ad)
            body["AD_ID"] = AdTable.Instance.Get(GameManager.RecoveryAd)?.ID ?? 0;
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_DownRecoveryAction, body, (result, _, answer) =>
        {
            if (result.isSuccess)
            {
                AccountDataManager.instance.ResetData(answer);
                AdManager.instance.Refresh(answer);
            }
            onResult(result);
        });
    }

    /// <summary>Tells what both corners did in the break. Nobody waits for an answer.</summary>
    public static void SendBreakTimeResult(string url, int playerChoice, int enemyChoice)
    {
        var body = GetInputJsonData();
        body["ENEMY_MEMBER_IDX"] = GameManager.searchedPlayerData?.MemberIDX ?? 0;
        body["ENEMY_CHOICE"] = enemyChoice;
        body["MY_CHOICE"] = playerChoice;
        QuorinsKitController.Instance.SendPacket(url, body, (_, _, _) => { });
    }
}
