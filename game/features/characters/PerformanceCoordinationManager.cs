namespace Game.Features.Characters;

/// <summary>Victory moves, taunts and other shows of the boxers.</summary>
public sealed class PerformanceCoordinationManager : NormalSingleton<PerformanceCoordinationManager>
{
    static readonly string[] _kindLabels =
        ["Common_RewardIcon_VictoryMotion_Name", "Common_RewardIcon_ProvokeMotion_Name", "Common_RewardIcon_RageEffect_Name", "Common_RewardIcon_GloveCostume_Name"];

    /// <summary>How a show item looks in lists.</summary>
    /// <param name="ItemIconDesc">Key of what its kind is called.</param>
    public sealed record ShowItem(int ItemID, MotionType ItemMotionType, string ItemIconImage, string ItemIconDesc);

    /// <summary>Looks again which of them the player owns and uses.</summary>
    public void UpdateOwnInfos()
    {
    }

    public void Init(Intent it)
    {
    }

    public bool IsPerformanceCoordinationItem(int itemID) => GetViewModel(itemID) != null;

    public GameItemCategory? GetCategory(int itemID) => GetViewModel(itemID)?.ItemMotionType switch
    {
        MotionType.VICTORY => GameItemCategory.VICTORY,
        MotionType.PROVOKE => GameItemCategory.PROVOKE,
        MotionType.RAGE => GameItemCategory.RAGE,
        MotionType.GLOVE_COSTUME => GameItemCategory.GLOVE_COSTUME,
        _ => null,
    };

    public ShowItem? GetViewModel(int itemID)
    {
        if (VictoryMotionItemTable.Instance.Get(itemID) is { } victory)
            return Show(MotionType.VICTORY, victory.Icon);
        if (ProvokeMotionItemTable.Instance.Get(itemID) is { } taunt)
            return Show(MotionType.PROVOKE, taunt.Icon);
        if (RageEffectItemTable.Instance.Get(itemID) is { } rage)
            return Show(MotionType.RAGE, rage.Icon);
        return GloveCostumeTable.Instance.Get(itemID) is { } gloves ? Show(MotionType.GLOVE_COSTUME, gloves.Icon) : null;

        ShowItem Show(MotionType kind, string icon) => new(itemID, kind, icon, _kindLabels[(int)kind]);
    }
}
