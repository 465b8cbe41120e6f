namespace Rules.Houses;

/// <summary>Which deeds of a kind a regular mission asks for. All others have the parameter 0.</summary>
public static class SuperRichMissionParam
{
    public const int PLAYGAME_CHALLENGER = 1, PLAYGAME_KNOCKOUT = 3, PLAYGAME_PROMOTER = 4, PLAYGAME_ARCADE = 5, PLAYGAME_CLANBATTLE = 6, PLAYGAME_EVENT = 7,
        PLAYGAME_REVENGE = 8, PLAYGAME_RIVAL_OR_MASTER = 9;

    public const int BOXOPEN_TIME = 1, BOXOPEN_VICTORY = 2, BOXOPEN_ANY = 4;

    public const int GETGEARITEM_ANY = 0, GETGEARITEM_STINGBEE = 1, GETGEARITEM_WIDESTEP = 2, GETGEARITEM_SHARKJAW = 3, GETGEARITEM_MEGAPUNCH = 4;

    public const int SHOP = 1;
}
