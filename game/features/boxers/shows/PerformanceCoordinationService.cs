namespace Game.Features.Boxers.Shows;

/// <summary>Tells the server what boxers show.</summary>
public sealed class PerformanceCoordinationService : ServiceBase
{
    /// <param name="itemID">0 takes off what the boxer has of that kind.</param>
    public static void RequestPerformanceEquip(int charID, MotionType type, int itemID, Action<QuorinsResult>? onResult)
    {
        var body = GetInputJsonData();
        body["ITEM_ID"] = itemID;
        body["MOTION_TYPE"] = (int)type;
        body["CHARACTER_ID"] = charID;
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestMotionEquip, body, (result, _, answer) =>
        {
            if (!result.isSuccess && ErrorCheck(result))
                return;

            // The answer names all boxers of the player, so one whom it leaves out shows nothing.
            if (result.isSuccess && answer.ToObject<List<MotionSlotItem>>("PRESET_EQUIPPED_MOTIONS") is { } slots)
                AccountDataManager.UserData?.InitCharactersPerformance(AccountPlayerDataBuilder.ConvertMotionSlotListToDict(slots));
            onResult?.Invoke(result);
        });
    }

    /// <summary>Tells the player. True when the game can't go on.</summary>
    public static bool ErrorCheck(QuorinsResult result) => UIPopupShortcut.CreateServerRequestFailed(result);
}
