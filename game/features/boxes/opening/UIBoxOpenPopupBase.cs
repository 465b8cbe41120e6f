namespace Game.Features.Boxes.Opening;

/// <summary>
/// Opens a box: it stands there closed, then shows what is in it piece by piece, and at last everything together. The player has it
/// all already.
/// </summary>
public abstract class UIBoxOpenPopupBase : UIPopupActivity
{
    /// <summary>Room for so many rewards at the end.</summary>
    public sealed class GridType
    {
        /// <summary>The number.</summary>
        public string name = "";
        public SceneObject? openGrid;

        /// <summary>Its lines.</summary>
        public List<ChildLayout> grids = [];

        public int room => int.TryParse(name, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    public static readonly IntentKey<List<GameItemReward>> REWARD_LIST = new();
    public static readonly IntentKey<OnClickAction> ACTION = new();
    public static readonly IntentKey<int> BOX_ID = new();

    const string IconTemplate = "Prefabs/UI/UIItems/CommonRewardIcon";

    BoxContents _contents = new([]);
    NewMarks _marks = null!;
    OnClickAction? _endAction;
    int _currentRewardIndex;
    bool _playing;

    protected BoxData? _boxData;

    public UILabel? labelBoxName, labelItemName;

    /// <summary>Which one of how many it is.</summary>
    public UILabel? labelPlace;
    public UISprite? spriteBox;

    /// <summary>The stages, of which one shows.</summary>
    public SceneObject? closedBox, singleResult, allRewards;

    /// <summary>Takes all touches until the end.</summary>
    public SceneObject? tapPanel;
    public SceneObject? skipButton;

    /// <summary>Does what a tap does, and makes room for the other at the end.</summary>
    public SceneObject? nextButton, takeButton;
    public UILabel? nextCaption;
    public UICommonRewardIcon? resultIcon;
    public List<GridType> gridTypes = [];

    /// <summary>A copy of it holds each reward of the end.</summary>
    public SceneObject slotTemplate = null!;

    public override void OnCreate(Intent it)
    {
        _contents = new(it.Get(REWARD_LIST));
        _marks = new();
        _endAction = it.Get(ACTION);

        _boxData = BoxTable.Instance.GetBoxData(it.Get(BOX_ID));
        labelBoxName?.text = _boxData == null ? "" : StringTable.Instance.GetItem(_boxData.BoxName);
        spriteBox.SetSprite(_boxData?.BoxImage);
        if (_boxData is { BGM.Length: > 0 } box)
            Sounds.Play(box.BGM);

        slotTemplate.active = false;
        Show(closedBox);
        tapPanel?.active = false;
        skipButton?.active = false;
    }

    public override void OnClose()
    {
    }

    /// <summary>The box has appeared: it can be opened.</summary>
    public void EndBoxOpen() => tapPanel?.active = true;

    /// <summary>A tap anywhere: it opens the box, and then goes on to the next piece.</summary>
    public void OnTap()
    {
        if (closedBox is { active: true })
            OnNextTapTouchOpenBox();
        else if (singleResult is { active: true })
            OnNextTapTouchOpenResult();
    }

    public void OnNextTapTouchOpenBox()
    {
        if (_boxData is { BGM.Length: > 0 } box)
            Sounds.Stop(box.BGM);
        if (_contents.InOrder.Count == 0)
        {
            OnSkip();
            return;
        }

        skipButton?.active = _contents.InOrder.Count > 1;
        Show(singleResult);
        DoPlayReward(_currentRewardIndex);
    }

    /// <summary>The first tap ends the show of a piece, the second goes on.</summary>
    public void OnNextTapTouchOpenResult()
    {
        if (_playing && singleResult != null && IsMoving(singleResult))
        {
            CompleteTweens(singleResult);
            _playing = false;
            return;
        }

        if (++_currentRewardIndex < _contents.InOrder.Count)
        {
            _playing = true;
            DoPlayReward(_currentRewardIndex);
        }
        else
            OnSkip();
    }

    /// <summary>Everything together.</summary>
    public virtual void OnSkip()
    {
        if (allRewards is { active: true })
            return;
        _marks.Restart();
        skipButton?.active = false;
        tapPanel?.active = false;
        Show(allRewards);
        Sounds.Play("UI_BoxItem_spread");
        FillGrid(_contents.Stacked);
    }

    /// <summary>The button at the end.</summary>
    public virtual void OnPopupCancel()
    {
        UIPopupManager.instance.ClosePopup();
        _endAction?.Invoke();
    }

    /// <summary>The back key first shows what is in the box.</summary>
    public override void OnBackButton()
    {
        if (allRewards is { active: true })
            OnPopupCancel();
        else
            OnSkip();
    }

    protected virtual void DoPlayReward(int currentIndex)
    {
        var reward = _contents.InOrder[currentIndex];
        var item = ItemTable.Instance.Get(reward.ID);
        Sounds.Play(item == null ? "Global_UI_Coin_Increase" : item.SFX.Length > 0 ? item.SFX : "UI_BoxItem_good");
        labelItemName?.text = GameItemTable.Instance.GetItemData(reward.OriginalItemId != 0 ? reward.OriginalItemId : reward.ID) is { } row
            ? StringTable.Instance.GetItem(row.nameID) : reward.GetDesc();
        labelPlace?.text = $"{currentIndex + 1} / {_contents.InOrder.Count}";
        resultIcon?.Init(reward, showNew: _marks.IsNew(reward), showPremiumFx: true);
        if (singleResult != null)
            Tweens.RestartAll(singleResult);
    }

    void Show(SceneObject? stage)
    {
        foreach (var one in new[] { closedBox, singleResult, allRewards })
            one?.active = one == stage;
        nextButton?.active = stage != allRewards;
        takeButton?.active = stage == allRewards;
        nextButton?.GetAbove<ButtonRow>()?.repositionNow = true;
        nextCaption?.SetTextWithId(stage == closedBox ? "Popup_Box_Open" : "Popup_Box_Next");
    }

    /// <summary>In the smallest grid that has room; its lines share the rewards.</summary>
    void FillGrid(List<GameItemReward> rewards)
    {
        foreach (var grid in gridTypes)
            grid.openGrid?.active = false;
        if ((gridTypes.Where(grid => grid.room >= rewards.Count).MinBy(grid => grid.room) ?? gridTypes.MaxBy(grid => grid.room)) is not { grids.Count: > 0 } chosen)
            return;

        chosen.openGrid?.active = true;
        var (share, rest) = Math.DivRem(rewards.Count, chosen.grids.Count);
        var next = 0;
        for (var line = 0; line < chosen.grids.Count; line++)
        {
            for (var i = 0; i < share + (line < rest ? 1 : 0); i++)
                AddSlot(chosen.grids[line].transform, rewards[next++]);
            chosen.grids[line].repositionNow = true;
        }
    }

    void AddSlot(Transform line, GameItemReward reward)
    {
        var slot = slotTemplate.Copy(line);
        slot.active = true;
        slot.Get<UIRewardDetailViewButton>()?.Set(reward);
        var icon = slot.GetBelow<UICommonRewardIcon>(hiddenToo: true) ?? slot.transform.AttatchObject<UICommonRewardIcon>(IconTemplate);
        icon?.Init(reward, _marks.IsNew(reward), showPremiumFx: true);
    }

    static bool IsMoving(SceneObject stage) => stage.AllBelow<Transform>().Exists(t => Tweens.Playing(t.sceneObject).Count > 0);

    static void CompleteTweens(SceneObject stage)
    {
        foreach (var t in stage.AllBelow<Transform>())
            Tweens.CompleteAll(t.sceneObject);
    }
}
