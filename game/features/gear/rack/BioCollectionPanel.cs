namespace Game.Features.Gear.Rack;

/// <summary>The archive of chips: each level of any chip counts, and at some of them all chips get stronger.</summary>
public sealed class BioCollectionPanel : UIPanelActivity
{
    public UILabelHelper _labelChipBoardLevel = null!, _labelNextChipBoardLevel = null!;
    public UILabel _nextAbility = null!;
    public ProgressBar _slider = null!;
    public SceneObject _next = null!, _done = null!;
    public UIRecyclingScrollView _scrollView = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        var manager = BioGearCollectionManager.instance;
        var (level, next) = (manager.BioChipTotalLevel, manager.GetNextOptionLevel(manager.BioChipTotalLevel));
        var previous = manager.GetPreviousOptionLevel(level);
        _labelChipBoardLevel.DoRefresh([Math.Min(level, manager.BioChipMaxLevel), manager.BioChipMaxLevel]);
        (_next.active, _done.active) = (next > 0, next <= 0);
        _labelNextChipBoardLevel.DoRefresh([next - level]);
        _nextAbility.text = BioCollectionRow.Text(manager.GetAbilityListByCurrentLevel(level), isActive: true);
        _slider.value = next <= 0 ? 1 : (level - previous) / (float)(next - previous);

        var board = BioGearCollectionTable.Instance.GetAllBioChipBoardData().Values.ToList();
        _scrollView.Initialization(board.Count, (entry, index) => entry.GetComponent<BioCollectionRow>()?.Show(board[index], level));
        if (manager.HasNewAbility)
            UIPopupUtil.ShowPopup(BioCollectionRewardPopup.NAME, []);
    }
}

/// <summary>A step of the archive.</summary>
public sealed class BioCollectionRow : SceneComponent
{
    public UILabelHelper _level = null!;
    public UILabel _text = null!;
    public SceneObject _active = null!, _lock = null!;

    public void Show(BioChipBoardData row, int level)
    {
        (_active.active, _lock.active) = (row.ChipBoardLevel <= level, row.ChipBoardLevel > level);
        _level.DoRefresh([row.ChipBoardLevel]);
        _text.text = Text(row.IDAcqList.Select(BioGearCollectionTable.Instance.GetBioGearCollectionAbilityData).OfType<BioGearCollectionAbilityData>(), _active.active);
    }

    public static string Text(IEnumerable<BioGearCollectionAbilityData> abilities, bool isActive) =>
        string.Join(", ", abilities.Select(ability => BioGearCollectionManager.GetAbilityDetailString(ability, isActive)));
}

/// <summary>What the archive has just given.</summary>
public sealed class BioCollectionRewardPopup : UIPopupActivity
{
    public const string NAME = "BioCollectionRewardPopup";

    public UILabelHelper _level = null!;
    public UILabel _abilities = null!;

    public override void OnCreate(Intent it)
    {
        var manager = BioGearCollectionManager.instance;
        _level.DoRefresh([manager.BioChipTotalLevel]);
        _abilities.text = string.Join("\n", manager.NewActiveAbilList.Values.Select(abilities => BioCollectionRow.Text(abilities, isActive: true)));
        manager.AcknowledgeAbilities();
    }

    public override void OnClose()
    {
    }
}
