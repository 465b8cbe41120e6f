namespace Game.Features.Guides.Steps.Actions;

/// <summary>What a lesson may skip for whoever knows it.</summary>
public enum TutorialID { GLOVE_LEVEL_UP = 6, GLOVE_EQUIP = 7, COSTUME = 11 }

/// <summary>Asks whether the player has already done with his main boxer what a lesson teaches.</summary>
public sealed class CheckAreadyClear : GraphAction
{
    [Chief] public TutorialID tutorial;
    public string IsClear = "", NotClear = "";

    static BaseCharacterData? Boxer => AccountDataManager.UserData is { } player ? player.GetCharacterData(player.MainCharacterID) : null;

    static GearItem? Glove => Boxer?.GetEquippedGearItem(GearSlotType.GLOVE_SLOT1);

    public static bool Knows(TutorialID tutorial) => tutorial switch
    {
        TutorialID.GLOVE_EQUIP => Glove is { } glove && glove.id != GameItemManager.DefaultGlove,
        TutorialID.GLOVE_LEVEL_UP => Glove is { level: >= 2 },
        TutorialID.COSTUME => Boxer is { } boxer && boxer.EquippedCostumeDict.GetValueOrDefault(CostumeType.HAIR) is { } hair
            && hair.id != CharacterBuildUtility.GetDefaultItemID(boxer.ID, CostumeType.HAIR),
        _ => false,
    };

    public override void OnEnter()
    {
        Fire(Knows(tutorial) ? IsClear : NotClear);
        Finish();
    }
}
