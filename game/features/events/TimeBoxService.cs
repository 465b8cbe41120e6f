/*
 * Keeps the last time box record from the server in one static property, which a successful
 * request replaces and the slot check reads.
 */
namespace Game.Features.Events;

/// <summary>The boxes that open after some hours.</summary>
public sealed class TimeBoxService : ServiceBase
{
    /// <summary>None until the server told.</summary>
    public static PlayerTimeBox? TimeBoxData { get; private set; }

    public static void Init(Intent it) => RequestTimeBoxInfo(null);

    /// <summary>
    /// A box_id of 0 marks an empty slot. Before the first record has come the answer is false.
    /// </summary>
    public static bool IsExistEmptySlot() => TimeBoxData?.GetTimeBoxList().Exists(box => box.box_id == 0) ?? false;

    public static void RequestTimeBoxInfo(Action<QuorinsResult, PlayerTimeBox?>? callback) =>
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestTimeBoxInfo, GetInputJsonData(), (result, _, answer) =>
        {
            // On a refusal, or an answer without this key, the earlier record stays, and the
            // callback gets it together with the result.
            if (result.isSuccess && answer!.ContainsKey("TIMEBOX_INFO"))
                TimeBoxData = JsonMapper.ToObject<PlayerTimeBox>(answer!["TIMEBOX_INFO"]!.ToJson());
            callback?.Invoke(result, TimeBoxData);
        });
}
