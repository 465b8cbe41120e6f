namespace Game.Features.Boxers.Masteries;

/// <summary>Requests about masteries. Each answer brings the whole list.</summary>
public sealed class CharacterMasteryService : ServiceBase
{
    const string List = "MASTERY_LIST";

    public delegate void OnMasteryInfo(QuorinsResult result);

    /// <param name="result">Hears of a refusal, too.</param>
    public static void RequsetMasteryInfoData(OnMasteryInfo? result) => Ask(ZRServiceAddress.url_requestMasteryInfo, null, (answer, body) =>
    {
        if (answer.isSuccess)
        {
            Apply(body);
            AchievementManager.OnMasteryEquip();
        }

        result?.Invoke(answer);
    });

    /// <param name="isSkip">Pays in place of the mission. Without, nobody waits for the answer, and a refusal is no news.</param>
    public static void RequestOpenMastery(int masteryID, bool isSkip, OnMasteryInfo? result) =>
        Ask(ZRServiceAddress.url_requestMasterySet, Body(("MASTERY_ID", masteryID), ("SKIP", isSkip)), (answer, body) =>
        {
            if (!answer.isSuccess)
                return;

            Apply(body);
            result?.Invoke(answer);
        }, quiet: !isSkip);

    /// <param name="isCash">Diamonds in place of gold, if there is something to pay.</param>
    public static void RequestEquipMastery(int masteryID, bool isCash, OnMasteryInfo? result) =>
        Ask(ZRServiceAddress.url_requestMasteryEquip, Body(("MASTERY_ID", masteryID), ("PRICE_IS_CASH", isCash)), (answer, body) =>
        {
            if (!answer.isSuccess)
                return;

            Apply(body);
            AchievementManager.OnMasteryEquip();
            result?.Invoke(answer);
        });

    static void Apply(JsonData? answer)
    {
        CharacterMasteryManager.instance.SetInfos(answer.ToObject<List<CharacterMasteryInfo>>(List));
        UICharacterMasteryPanel.LookAgain();
    }
}
