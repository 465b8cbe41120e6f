namespace Rules.Texts;

/// <summary>One text of a string file.</summary>
public sealed class StringItem
{
    [Column("ID")] public string Key = "";
    public string Item = "";
}

/// <summary>The texts of one language.</summary>
[Root("Items")]
public abstract class StringBaseContainer : TableContainer
{
    [Rows(null, "Item")] public List<StringItem> Items = [];

    public virtual LangId Language => XmlUtil.GetAttribute<StringOptionAttribute>(GetType())?.Language ?? LangId.None;
}

/// <summary>The texts of every language that was read. It has no file; the files of the languages are put together in it.</summary>
[XmlOption(Client | Server, ignoreSerialize: true)]
public sealed class StringContainer : TableContainer
{
    [NotInFile] public Dictionary<LangId, List<StringItem>> Items = [];
}

/// <summary>The language of a string file. Only the files of the current language are read.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StringOptionAttribute(LangId language) : Attribute
{
    public LangId Language => language;
}

[StringOption(LangId.ko_KR)]
public sealed class ko_KRContainer : StringBaseContainer;

[StringOption(LangId.en_US)]
public sealed class en_USContainer : StringBaseContainer;

[StringOption(LangId.ja_JP)]
public sealed class ja_JPContainer : StringBaseContainer;

[StringOption(LangId.zh_CN)]
public sealed class zh_CNContainer : StringBaseContainer;

[StringOption(LangId.zh_TW)]
public sealed class zh_TWContainer : StringBaseContainer;

[StringOption(LangId.th_TH)]
public sealed class th_THContainer : StringBaseContainer;

[StringOption(LangId.de_DE)]
public sealed class de_DEContainer : StringBaseContainer;

[StringOption(LangId.fr_FR)]
public sealed class fr_FRContainer : StringBaseContainer;

[StringOption(LangId.it_IT)]
public sealed class it_ITContainer : StringBaseContainer;

[StringOption(LangId.pt_PT)]
public sealed class pt_PTContainer : StringBaseContainer;

[StringOption(LangId.es_ES)]
public sealed class es_ESContainer : StringBaseContainer;

[StringOption(LangId.ru_RU)]
public sealed class ru_RUContainer : StringBaseContainer;

[StringOption(LangId.ar_AR)]
public sealed class ar_ARContainer : StringBaseContainer;

[StringOption(LangId.ms_MY)]
public sealed class ms_MYContainer : StringBaseContainer;

[StringOption(LangId.id_ID)]
public sealed class id_IDContainer : StringBaseContainer;
