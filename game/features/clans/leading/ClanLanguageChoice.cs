namespace Game.Features.Clans.Leading;

/// <summary>The language that a clan speaks: any that the game has texts in.</summary>
public sealed class ClanLanguageChoice : SceneComponent
{
    bool _isFilling;

    public DropDownList list = null!;

    /// <summary>The name of a <see cref="LangId"/>.</summary>
    [Runtime] public string Selected { get; private set; } = "";

    /// <summary>The player has chosen another one.</summary>
    public event Action? Changed;

    public static string NameOf(string language) => StringTable.Instance.GetItem($"Scene_OptionPopup_Language_{language}");

    /// <param name="language">Empty for the player's own.</param>
    public void Show(string? language)
    {
        _isFilling = true;
        Selected = string.IsNullOrEmpty(language) ? $"{StringTable.Language}" : language;
        list.Clear();
        foreach (var known in Enum.GetValues<LangId>().Where(known => known is not (LangId.None or LangId.All) && StringTable.CheckSupportLanguage(known)))
            list.AddItem(NameOf($"{known}"), $"{known}");
        list.value = NameOf(Selected);
        _isFilling = false;
    }

    public void OnChoose()
    {
        if (_isFilling || list.data is not string language || language == Selected)
            return;
        Selected = language;
        Changed?.Invoke();
    }
}
