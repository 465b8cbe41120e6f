namespace Game.Platform;

/// <summary>The few texts that are needed before any table is there. They come with the program.</summary>
public sealed class SystemStringContainer : StringBaseContainer
{
    LangId _language;

    public override LangId Language => _language;

    /// <summary>Their file doesn't say it.</summary>
    public void Set(LangId lang) => _language = lang;
}
