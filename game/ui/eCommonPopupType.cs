namespace Game.UI;

/// <summary>Which buttons a message popup has.</summary>
public enum eCommonPopupType
{
    OK = 0,
    CANCEL = 1,
    OK_CANCEL = 2,
    YES_NO = 3,

    /// <summary>No button: it closes when the work is done.</summary>
    PROGRESS = 4,

    ONE_TWO = 5,
}
