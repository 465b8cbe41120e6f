namespace Game.UI.Widgets.Texts;

/// <summary>How players wish to be seen.</summary>
public static class UIProfileManagementExtension
{
    /// <summary>The colours that belong to a profile item; a label keeps its own when there is none.</summary>
    public static void ApplyNickNameStyle(this UILabelGradient? label, int itemID)
    {
        if (label == null || ProfileNicknameItemTable.Instance.GetProfileNicknameItemData(itemID) is not { } style)
            return;

        label.applyGradient = style.GradientEnabled;
        label.color = StringUtil.ConvertToColor32(style.BaseColor);
        label.gradientLeftTop = StringUtil.ConvertToColor32(style.GradientColorLT);
        label.gradientLeftBottom = StringUtil.ConvertToColor32(style.GradientColorLB);
        label.gradientRightTop = StringUtil.ConvertToColor32(style.GradientColorRT);
        label.gradientRightBottom = StringUtil.ConvertToColor32(style.GradientColorRB);
    }
}
