namespace Game.Features.Shop.Offers;

/// <summary>Looks for offers that say for what one gets them, and another number than their condition: "among the top three", and the fifth has it, too.</summary>
public sealed class OfferWordCheck : LawCheck
{
    protected override IEnumerable<string> Find() =>
        from row in CRMProductTable.Items.Values
        let condition = CRMConditionTable.Instance.Get(row.productID)
        where condition != null && StringTable.Instance.IsExist(row.CRMDesc, LangId.en_US)
        let text = StringTable.Instance.GetItem(row.CRMDesc, LangId.en_US)
        from number in NumberWords.InEnglish(text)
        where !Says(condition.MinValue, number) && !Says(condition.MaxValue, number)
        select $"CRMProductTable {row.productID}: says '{text}', and nobody gets it for {number}";

    /// <summary>The achievement 10020 is level 20.</summary>
    static bool Says(int limit, double number) => limit == number || limit > 10_000 && limit % 1000 == number;
}
