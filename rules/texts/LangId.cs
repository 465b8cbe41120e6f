namespace Rules.Texts;

/// <summary>The languages that texts can be in.</summary>
[Flags]
public enum LangId : uint
{
    None = 0,
    en_US = 1,
    ko_KR = 2,
    ja_JP = 4,
    zh_CN = 8,
    zh_TW = 16,
    th_TH = 32,
    de_DE = 64,
    fr_FR = 128,
    it_IT = 256,
    pt_PT = 512,
    es_ES = 1024,
    ru_RU = 2048,
    ar_AR = 4096,
    ms_MY = 8192,
    id_ID = 16384,
    All = 32767,
}
