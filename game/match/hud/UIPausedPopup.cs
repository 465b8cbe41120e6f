namespace Game.Match.Hud;

/// <summary>The match stands: give up or go on. It tells how often the player may still pause, which keys there are, and what the buffs do.</summary>
public sealed class UIPausedPopup : UIPopupActivity
{
    public static readonly IntentKey<string> RED_BTN = new();
    public static readonly IntentKey<bool> SKIP_LIMIT_GUIDE = new();

    /// <summary>The player didn't ask for this pause, so it isn't counted.</summary>
    public static readonly IntentKey<bool> IS_FREE = new();

    List<BuffItemData> playerBuffList = [], enemyBuffList = [];
    bool _isFree;
    (int, bool) _picture;

    public UILabel labelRedBtn = null!;
    public UILabelHelper labelHelperGuideTip = null!, labelHelperLimitCount = null!;
    public UICustomButton tooltipBtn = null!;

    /// <summary>How fine it is, and whether it fills the screen.</summary>
    static (int, bool) Picture => (Core.Options.quality, WindowPlace.fullScreen);

    public override void OnCreate(Intent it)
    {
        _picture = Picture;
        SetOnOK(it);
        SetOnCancel(it);
        if (it.Get(RED_BTN) is { Length: > 0 } caption)
            labelRedBtn.text = caption;

        _isFree = it.Get(IS_FREE) || GameManager.isPauseFree;
        var left = GameManager.RemainPauseCount - (_isFree ? 0 : 1);
        var isLimited = !it.Get(SKIP_LIMIT_GUIDE) && GameManager.RemainPauseCountMax >= 0;
        (labelHelperGuideTip.sceneObject.active, labelHelperLimitCount.sceneObject.active) = (isLimited, isLimited);
        labelHelperGuideTip.DoRefresh([GameManager.RemainPauseCountMax]);
        labelHelperLimitCount.SetTextWithId(left < 1 && !_isFree ? "Popup_Quit_Pause_CountZero" : "Popup_Quit_Pause_LimitCount", [Math.Max(left, 0)]);

        var hud = UIPanelManager.instance.current as UIRoundPanel;
        (playerBuffList, enemyBuffList) = (RowsOf(hud?.playerBuffList), RowsOf(hud?.enemyBuffList));
        tooltipBtn.sceneObject.active = playerBuffList.Count + enemyBuffList.Count > 0;
    }

    public override void OnOK()
    {
        InputManager.OnButtonPressed();
        base.OnOK();
    }

    public override void OnCancel()
    {
        InputManager.OnButtonPressed();
        base.OnCancel();
    }

    public void OnClickBuffInfoButton() =>
        UIPopupUtil.ShowPopup(UIBuffInfoPopup.POPUP_NAME, new() { { UIBuffInfoPopup.PLAYER_BUFF_LIST, playerBuffList }, { UIBuffInfoPopup.EMEMY_BUFF_LIST, enemyBuffList } });

    public override void OnClose()
    {
        // Whoever changed the picture had no rest by it.
        if (!_isFree && _picture == Picture)
            GameManager.RemainPauseCount--;
        BoxerHud.Tell(hud => hud.OnEventUpdatePauseButtonState());
    }

    /// <summary>Only buffs that have something to read.</summary>
    static List<BuffItemData> RowsOf(List<UIBuffItem>? icons) => [.. (icons ?? [])
        .Select(icon => icon.baseBuff?.buffItemData).OfType<BuffItemData>()
        .Where(row => row is { BuffName.Length: > 0, BuffDesc.Length: > 0 })];
}
