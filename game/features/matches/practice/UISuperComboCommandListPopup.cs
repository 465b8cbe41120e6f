namespace Game.Features.Matches.Practice;

/// <summary>What the pictures of a super combo's commands mean, and their keys.</summary>
public sealed class UISuperComboCommandListPopup : UIPopupActivity
{
    public const string NAME = "SuperComboSkillCommandListPopup";

    static readonly eSuperComboSkillCommandType[] _shown =
    [
        eSuperComboSkillCommandType.LJ, eSuperComboSkillCommandType.RJ, eSuperComboSkillCommandType.LH, eSuperComboSkillCommandType.RH,
        eSuperComboSkillCommandType.LU, eSuperComboSkillCommandType.RU, eSuperComboSkillCommandType.LW, eSuperComboSkillCommandType.RW, eSuperComboSkillCommandType.HG,
    ];

    /// <summary>In the order of the commands.</summary>
    public UISuperComboPreviewToolTipListItem[] _superComboListItems = [];

    public override void OnCreate(Intent it)
    {
        for (var i = 0; i < _superComboListItems.Length; i++)
            _superComboListItems[i].Show(_shown[i]);
    }
}
