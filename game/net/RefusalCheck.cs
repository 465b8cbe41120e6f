namespace Game.Net;

/// <summary>Nobody is refused without words: each code of the server has a text in all languages that the game speaks.</summary>
public sealed class RefusalCheck : IContentCheck
{
    public IEnumerable<string> Faults() =>
        from code in Enum.GetValues<ExceptionCodes>()
        from language in new[] { LangId.en_US, LangId.ko_KR }
        where code != ExceptionCodes.SUCCESS && !StringTable.Instance.IsExist($"Server_ErrorCode_{(int)code}", language)
        select $"ExceptionCodes.{code}: there is no text 'Server_ErrorCode_{(int)code}' in {language}";
}
