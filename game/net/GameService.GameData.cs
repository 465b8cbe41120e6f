using static QuorinsKit.Consts.ClientErrorResultCode;

namespace Game.Net;

/// <summary>Fetching all that the player owns.</summary>
public sealed partial class GameService
{
    const string TrackingIndicatorsKey = "TrackingIndicators", UnheardKey = "Unheard";

    /// <summary>Paths that the player last asked in vain, until he hears of them after all. If he goes to the title then, or ends the program, a match that
    /// began so has not begun for him.</summary>
    public static string Unheard
    {
        private get => CommonUtil.GetString(UnheardKey);
        set => CommonUtil.SetString(UnheardKey, value);
    }

    /// <summary>How the fetching ended, and the values for the managers' initialisation.</summary>
    public delegate void OnLoadGameData(QuorinsResult result, Intent it);

    /// <summary>After a login. Tells the server also who invited the player, and which advert brought them.</summary>
    public static void LoadGameData(long invitefriendidx, Attribution? attribution, OnLoadGameData? callback)
    {
        var body = GetInputJsonData();
        if (CommonUtil.GetString(TrackingIndicatorsKey) is { Length: > 0 } trace)
            body["TRACKING_INDICATOR"] = trace;

        if (Unheard is { Length: > 0 } unheard)
            body["UNHEARD"] = unheard;

        body["GAME_VERSION"] = BuildVersion.Version;
        if (invitefriendidx > 0)
            body["INVITE_FRIEND_IDX"] = invitefriendidx;

        attribution?.AddTo(body);
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestGameData, body, (result, sent, answer) =>
        {
            var it = new Intent(answer);
            if (result.isSuccess)
                result = Check(it);
            if (result.isSuccess && sent.ContainsKey("TRACKING_INDICATOR"))
                CommonUtil.SetString(TrackingIndicatorsKey, "");
            if (result.isSuccess)
                Unheard = "";

            callback?.Invoke(result, it);
        });
    }

    /// <summary>The game does not start on half a player. What only one feature needs may be missing, or damaged: then that feature stays empty.</summary>
    static QuorinsResult Check(Intent it)
    {
        try
        {
            it.Require(AccountDataManager.USER_DATA, QuorinsInventory.USER_INVENTORY, QuorinsInventory.GEAR_LIST, AccountPlayerDataBuilder.TRAINING_DATA,
                AccountPlayerDataBuilder.EQUIPPED_GEAR_SLOT);
            return QuorinsResult.CreateSuccess();
        }
        catch (Exception e)
        {
            Log.Error("The game data can't be read", e);
            return QuorinsResult.CreateError(DeserializingError, e.Message);
        }
    }
}
