namespace Game.Features.Matches.Eventmodes.Screens;

/// <summary>An event mode in which the player may choose whom he meets.</summary>
public sealed class UIEventModeMainTypeAPanel : UIEventModeMainPanel
{
    /// <summary>The first stands lowest.</summary>
    public UIEventModeMainTypeATarget[] _targetList = [];

    protected override MatchType Match => MatchType.EVENTMODE_TYPE_A;

    protected override GameSceneType WaitScene => GameSceneType.EventModeWaitModeTypeA;

    /// <summary>A stage that was just won gives way to the next.</summary>
    protected override void InitValues(EventModeViewModel mode)
    {
        var all = mode.CurEventModeNode.StageGroupList;
        for (var i = 0; i < _targetList.Length; i++)
            _targetList[i].SetItemInfo(all.ElementAtOrDefault(i), mode, OnEventSelectTarget);
        Select(all.Find(stage => stage.Index == Manager.SELECTED_STAGENUMBER_IN_GROUP && !mode.IsCleared(stage.Index))
            ?? all.Find(stage => !mode.IsCleared(stage.Index)) ?? all.LastOrDefault());
    }

    protected override bool IsOpen(EventModeViewModel mode, EventModeStageGroup stage) => true;

    protected override void Select(EventModeStageGroup? stage)
    {
        base.Select(stage);
        foreach (var target in _targetList)
            target.IsSelected = target.Stage == stage;
    }

    void OnEventSelectTarget(int selectedIndex) => Select(_viewModel?.CurEventModeNode.FindStage(selectedIndex));
}
