namespace Game.Features.Gear.Sets;

/// <summary>What a set of gloves gives, and where the player is with each of its three, while one points at it. There is one at a time.</summary>
public sealed class UIGearSetTooltip : SceneComponent
{
    static readonly SingleTooltip<UIGearSetTooltip> _one = new("Prefabs/UI/UIItems/UIGearSetTooltip");

    public UILabel labelSetName = null!, setOption = null!, labelGearDesc = null!;

    /// <summary>How much of it the boxer wears, and in its place that he wears all.</summary>
    public ProgressBar progressGearSet = null!;
    public SceneObject toggleGearSetActive = null!;

    /// <summary>One for each punch.</summary>
    public UIGearItemSetProgress[] listGearItems = [];
    public TooltipBox _box = null!;

    bool gearSetActive
    {
        set => (progressGearSet.sceneObject.active, toggleGearSetActive.active) = (!value, value);
    }

    /// <param name="option">What the set gives the boxer, or would.</param>
    /// <param name="selected">The piece that it is about; none for the set itself.</param>
    public static void Show(SceneObject target, GearSetData set, string option, int charId, GearItem? selected)
    {
        if (_one.Open() is not { } tooltip)
            return;

        tooltip.SetInfo(set, option, selected);
        tooltip.SetTargetGears(set, charId);
        tooltip._box.Place(target.transform.position, above: 36);
    }

    public static void Hide() => _one.Close();

    void SetInfo(GearSetData set, string option, GearItem? selected)
    {
        labelSetName.SetTextWithId(set.NameId);
        setOption.text = option;
        labelGearDesc.SetTextWithId(set.GetTargetDesc(set.GetTargetCategory(selected?.id ?? 0)) ?? set.DescId);
    }

    void SetTargetGears(GearSetData set, int charId)
    {
        var worn = GameItemManager.GetEquipGears(charId);
        progressGearSet.value = set.GetProgress(worn);
        gearSetActive = progressGearSet.value >= 1;
        for (var i = 0; i < listGearItems.Length; i++)
            InitTargetGearItem(i);

        void InitTargetGearItem(int index) => listGearItems[index].Set(set, (TargetCategory)(index + 1), worn);
    }
}
