namespace Game.UI;

public enum FilterType
{
    None = 0,
    Common = 1,
    Username = 2,
}

/// <summary>Which characters names and texts may hold. Whoever never chose a language may write everything.</summary>
public static class FilterExtension
{
    public static bool CheckPermission(char ch, FilterType filter) =>
        QuorinsLocale.GetSelectedLanguage() == LangId.None || filter switch
        {
            FilterType.Common => !char.IsControl(ch) && !char.IsSymbol(ch),
            FilterType.Username =>
                !char.IsControl(ch) && !char.IsPunctuation(ch) && !char.IsSeparator(ch) && !char.IsSymbol(ch) && !char.IsWhiteSpace(ch),
            _ => true,
        };
}
