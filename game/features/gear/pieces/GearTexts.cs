namespace Game.Features.Gear.Pieces;

/// <summary>Places for gear, in the order of <see cref="GearSlotType"/>.</summary>
public enum eGearSlotName
{
    MainGlove = 0, SubGlove1, SubGlove2, MouthGuard, Protector,
}

/// <summary>How designs of gear are named beside their own name.</summary>
public static class GearTexts
{
    static readonly Dictionary<eGearSlotName, string> _gearSlotNames = new()
    {
        [eGearSlotName.MainGlove] = "Common_GearGlovesSlotname01", [eGearSlotName.SubGlove1] = "Common_GearGlovesSlotname02", [eGearSlotName.SubGlove2] = "Common_GearGlovesSlotname03",
        [eGearSlotName.MouthGuard] = "Common_GearProtectSlotname01", [eGearSlotName.Protector] = "Common_GearProtectSlotname02",
    };

    const float TooltipFade = 0.1f;

    /// <summary>Tells what a material is, while one points at it.</summary>
    public static void Explain(this UICommonToolTipHelper about, Func<GameItemData?> material)
    {
        about.onOpen = () =>
        {
            if (material() is { } row)
                UICommonToolTip.OnTooltipStart(about.sceneObject, StringTable.Instance.Format("Tooltip_StockParts_StockPartsName", StringTable.Instance.GetItem(row.nameID)),
                    StringTable.Instance.Format("Tooltip_StockParts_StockPartsDesc", StringTable.Instance.GetItem(row.descID)), TooltipFade);
        };
        about.onClose = UICommonToolTip.OnToolTipEnd;
    }

    /// <summary>A place on a boxer.</summary>
    public static string Place(GearSlotType place) => StringTable.Instance.GetItem(_gearSlotNames[(eGearSlotName)(place - GearSlotType.GLOVE_SLOT1)]);

    public static string Grade(int rarity) =>
        UIPresetDataContainer.instance.GetGearIconStyle((Rarity)rarity) is { } style ? StringTable.Instance.GetItem(style.stringId) : "";

    /// <summary>Of a place that opens past a level: no piece gets there before it has a grade that grows so far.</summary>
    public static string NotOpen(int level)
    {
        var grade = Enumerable.Range((int)Rarity.Common, (int)Rarity.Legendary).First(grade => grade == (int)Rarity.Legendary || CommonLogicFunc.GetGearCurMaxUpgradeLevel(grade) > level);
        return StringTable.Instance.Format("Popup_GlovesInfo_GlovesStatsValue_Hide", level, Grade(grade)) ?? "";
    }

    /// <summary>Its grade and what it is for.</summary>
    public static string Kind(GearItemData row) => StringTable.Instance.Format("Scene_Gear_Kind", Grade(row.rarity), StringTable.Instance.GetItem(row.mainOptionTypeString)) ?? "";

    /// <summary>What it is like, and how one comes by it.</summary>
    public static string Origin(GearItemData row) => $"{StringTable.Instance.GetItem(row.descID)} {StringTable.Instance.GetItem(row.acquisitionPath)}";

    /// <summary>Its own level and the last one. What the boxer's sponsor adds stands apart: it goes beyond the last one, too.</summary>
    public static string Level(GearItem gear, int charId) => StringTable.Instance.Format(
        gear.GetBrandLevel(charId) > 0 ? "Scene_Gear_LevelWithSponsor" : "Popup_GlovesInfo_LevelGuide", gear.level, gear.MaxLevel, gear.GetBrandLevel(charId)) ?? "";

    /// <summary>The way to its next level. After the last one the bar stays full.</summary>
    public static void ShowExp(GearItem gear, UILabelHelper count, ProgressBar bar)
    {
        var full = (int)ConstantTable.Instance[ConstantsType.GloveUpgradeMaxExp];
        var exp = gear.IsMaxLevel ? full : gear.Exp;
        count.DoRefresh([exp, full]);
        bar.value = exp / (float)full;
    }
}
