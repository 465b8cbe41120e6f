namespace Game.Data;

/// <summary>Looks for texts that say another number in Korean than in English: whoever changed one of them has forgotten the other.</summary>
public sealed class BothNumbersCheck : LawCheck
{
    protected override IEnumerable<string> Find() =>
        from text in StringTable.Instance.GetTable(LangId.en_US) ?? []
        where StringTable.Instance.IsExist(text.Key, LangId.ko_KR)
        let different = string.Join(", ", NumberWords.Differences(text.Value, StringTable.Instance.GetItem(text.Key, LangId.ko_KR)))
        where different.Length > 0
        select $"en_USTable {text.Key}: only one language says {different}: '{text.Value.ReplaceLineEndings(" ")}'";
}
