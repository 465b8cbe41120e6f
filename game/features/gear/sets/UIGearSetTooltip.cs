namespace Game.Features.Gear.Sets;

/// <summary>What a set of gloves gives, and where the player is with each of its three, while one points at it. There is one at a time.</summary>
public sealed class UIGearSetTooltip : SceneComponent
{
    const string Template = "Prefabs/UI/UIItems/UIGearSetTooltip";

    static UIGearSetTooltip? _instance;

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
        Hide();
        _instance = ScreenRoot.all.FirstOrDefault() is { } screen ? screen.transform.AttatchObject<UIGearSetTooltip>(Template) : null;
        if (_instance == null)
            return;

        _instance.SetInfo(set, option, selected);
        _instance.SetTargetGears(set, charId);
        _instance._box.Place(target.transform.position, above: 36);
    }

    public static void Hide() => _instance.OrNull()?.sceneObject.Destroy();

    protected override void Destroyed() => _instance = _instance == this ? null : _instance;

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
