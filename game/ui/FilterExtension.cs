namespace Game.UI;

public enum FilterType
{
    None = 0,
    Common = 1,
    Username = 2,
}

/// <summary>Which characters names and texts may hold. The server decides by the same rules.</summary>
public static class FilterExtension
{
    /// <param name="ch">Of a letter that takes two, any half is fine.</param>
    public static bool CheckPermission(char ch, FilterType filter) => !Rune.TryCreate(ch, out var letter) || filter switch
    {
        FilterType.Common => ch == '\n' || !PlayerTexts.IsHidden(letter),
        FilterType.Username => PlayerNames.CanHold(letter),
        _ => true,
    };

    /// <summary>For screens on which players write: only there the words are needed that <see cref="PlayerTexts.Clean"/> masks.</summary>
    public static void Prepare()
    {
        if (BannedWordTable.Instance.Count == 0 && ContainerLoader.available)
            ContainerLoader.instance.Load(BannedWordTable.Instance, null);
    }
}
