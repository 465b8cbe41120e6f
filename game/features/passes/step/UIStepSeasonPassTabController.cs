namespace Game.Features.Passes.Step;

/// <summary>All passes of this kind, each with its steps below it.</summary>
public sealed class UIStepSeasonPassTabController : SceneComponent
{
    readonly Dictionary<int, UIStepSeasonPassTabSubButton> _subTabBtnDic = [];

    public ScrollView scroll = null!;
    public ListItemHelper passes = null!;

    public void MakeTabButtons()
    {
        _subTabBtnDic.Clear();
        var models = StepSeasonPassManager.Instance.ModelList.FindAll(model => model.IS_ACTIVCATE);
        passes.onInit = (made, place) =>
        {
            var tab = made.Get<UIStepSeasonPassTabButton>()!;
            tab.SetData(models[place]);
            foreach (var step in tab.GetSubButtons())
                _subTabBtnDic[step.GroupUID] = step;
        };
        passes.SetCount(models.Count);
        scroll.ResetPosition();
    }

    /// <summary>Brings a step into the middle of the view, or as near as the edges let it.</summary>
    public void MoveScrollSubTab(int groupUid)
    {
        if (!_subTabBtnDic.TryGetValue(groupUid, out var tab))
            return;

        scroll.MoveRelative(new(0, -tab.GetHeight() - passes.transform.localPosition.Y - scroll.transform.localPosition.Y, 0));
        scroll.RestrictWithinBounds(true);
    }
}

/// <summary>One pass.</summary>
public sealed class UIStepSeasonPassTabButton : SceneComponent
{
    readonly List<UIStepSeasonPassTabSubButton> _subTabButtons = [];

    StepSeasonPassModel? _data;

    public UILabel caption = null!;
    public SceneObject notice = null!;
    public ListItemHelper steps = null!;

    public IReadOnlyList<UIStepSeasonPassTabSubButton> GetSubButtons() => _subTabButtons;

    public void SetData(StepSeasonPassModel model)
    {
        _data = model;
        caption.text = StringTable.Instance.GetItem(model.Data.TabName);
        _subTabButtons.Clear();
        var open = model.SubTabViewModelList.FindAll(step => step.IS_ACTIVCATE);
        steps.onInit = (made, place) =>
        {
            var tab = made.Get<UIStepSeasonPassTabSubButton>()!;
            tab.SetData(open[place]);
            _subTabButtons.Add(tab);
        };
        steps.SetCount(open.Count);
        UIStepSeasonPassPanel.OnSelectTab -= OnEvent_TabSelected;
        UIStepSeasonPassPanel.OnSelectTab += OnEvent_TabSelected;
    }

    protected override void Destroyed() => UIStepSeasonPassPanel.OnSelectTab -= OnEvent_TabSelected;

    void OnEvent_TabSelected(int groupUid) => notice.active = _data?.IsExist_CanGetReward() == true;
}

/// <summary>One step of it.</summary>
public sealed class UIStepSeasonPassTabSubButton : SceneComponent, IScreenTab
{
    const string Selected = "Scene_StepSeasonPass_SubTabButton_Selected_Color", UnSelected = "Scene_StepSeasonPass_SubTabButton_UnSelected_Color";

    StepSeasonPassSubTabViewModel? _data;

    public SceneObject _on = null!, _off = null!, _lock = null!, _buy = null!, _notice = null!;
    public UILabelHelper caption = null!;

    public int GroupUID => _data?.Key ?? 0;

    public bool isOpen => _on.active;

    public void SetData(StepSeasonPassSubTabViewModel vm)
    {
        _data = vm;
        UIStepSeasonPassPanel.OnSelectTab -= OnEvent_TabSelected;
        UIStepSeasonPassPanel.OnSelectTab += OnEvent_TabSelected;
    }

    public void OnClick_SubTab() => UIStepSeasonPassPanel.OnSelectTab?.Invoke(GroupUID);

    /// <summary>Within the column of all tabs.</summary>
    public float GetHeight() => transform.localPosition.Y + transform.parent!.localPosition.Y + transform.parent.parent!.localPosition.Y;

    protected override void Destroyed() => UIStepSeasonPassPanel.OnSelectTab -= OnEvent_TabSelected;

    void OnEvent_TabSelected(int groupUid)
    {
        if (_data is not { } step)
            return;

        var isSelected = groupUid == GroupUID;
        (_on.active, _off.active) = (isSelected, !isSelected);
        caption.SetTextWithId(isSelected ? Selected : UnSelected, [StringTable.Instance.GetItem(step.Data.GroupData.TapName)]);
        (_lock.active, _buy.active, _notice.active) = (step.IsLocked(), step.IS_PURCHASE && !step.IsLocked(), step.IsExist_CanGetReward());
    }
}
