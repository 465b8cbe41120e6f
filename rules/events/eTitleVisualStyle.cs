namespace Rules.Events;

/// <summary>The look of the title of a public target.</summary>
public enum eTitleVisualStyle
{
    None = -1, BorderBlack, BorderRed, BorderPurple, BorderGreen, TopRight1, TopRight2, Max,
}
