namespace Game.Features.Boxers.Roster;

/// <summary>The power of a set of gloves that a boxer uses without wearing them. Whoever points at it reads how good the set is and what it does.</summary>
public sealed class UIOmegaMark : SceneComponent
{
    const string OMEGA_OPTION_FORMAT = "{0} {1}", EQUIP_GRADE_FORMAT_KEY = "Common_EquipGrade_{0}";

    public UISprite icon = null!;
    public UICommonToolTipHelper more = null!;

    public void SetOmega(OmegaSet? set)
    {
        var (row, option) = (OmegaLaboratoryTable.Instance.Get(set?.set_id ?? 0), OmegaLaboratoryTable.Instance.GetOmegaSetOption(set));
        sceneObject.active = row != null && option != null;
        if (row == null || option == null)
            return;

        icon.SetSprite(row.OmegaSetImage);
        (more.onOpen, more.onClose) = (() => UICommonToolTip.OnTooltipStart(sceneObject,
            Line(OMEGA_OPTION_FORMAT, StringTable.Instance.GetItem(Line(EQUIP_GRADE_FORMAT_KEY, set!.rarity)), StringTable.Instance.GetItem(row.OmegaSetTitle)),
            Line(OMEGA_OPTION_FORMAT, GearOptionTexts.GetOptionName(option), GearOptionTexts.GetOptionValueString(option, option.GetOptionValueMaxLevel())), 0.1f), UICommonToolTip.OnToolTipEnd);
    }

    static string Line(string format, params object[] about) => string.Format(CultureInfo.InvariantCulture, format, about);
}
