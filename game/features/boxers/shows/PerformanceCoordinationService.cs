namespace Game.Features.Boxers.Shows;

/// <summary>Tells the server what boxers show.</summary>
public sealed class PerformanceCoordinationService : ServiceBase
{
    /// <param name="itemID">0 takes off what the boxer has of that kind.</param>
    public static void RequestPerformanceEquip(int charID, MotionType type, int itemID, Action<QuorinsResult>? onResult)
    {
        var body = Body(("ITEM_ID", itemID), ("MOTION_TYPE", (int)type), ("CHARACTER_ID", charID));
        Ask<List<MotionSlotItem>>(ZRServiceAddress.url_requestMotionEquip, body, "PRESET_EQUIPPED_MOTIONS", (result, slots) =>
        {
            // The answer names all boxers of the player, so one whom it leaves out shows nothing.
            if (slots != null)
                AccountDataManager.UserData?.InitCharactersPerformance(AccountPlayerDataBuilder.ConvertMotionSlotListToDict(slots));
            onResult?.Invoke(result);
        });
    }
}
