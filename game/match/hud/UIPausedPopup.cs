namespace Game.Match.Hud;

/// <summary>The match stands: give up or go on. It tells how often the player may still pause, which keys there are, and what the buffs do.</summary>
public sealed class UIPausedPopup : UIPopupActivity
{
    List<BuffItemData> playerBuffList = [], enemyBuffList = [];

    public UILabel labelRedBtn = null!;
    public UILabelHelper labelHelperGuideTip = null!, labelHelperLimitCount = null!;
    public UICustomButton tooltipBtn = null!;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        SetOnCancel(it);
        if (it.GetValue<string>("RED_BTN") is { Length: > 0 } caption)
            labelRedBtn.text = caption;

        var left = GameManager.RemainPauseCount - 1;
        var isLimited = !it.GetValue<bool>("SKIP_LIMIT_GUIDE") && GameManager.RemainPauseCountMax >= 0;
        (labelHelperGuideTip.sceneObject.active, labelHelperLimitCount.sceneObject.active) = (isLimited, isLimited);
        labelHelperGuideTip.DoRefresh([GameManager.RemainPauseCountMax]);
        labelHelperLimitCount.SetTextWithId(left < 1 ? "Popup_Quit_Pause_CountZero" : "Popup_Quit_Pause_LimitCount", [Math.Max(left, 0)]);

        (playerBuffList, enemyBuffList) = (RowsOf(it, "PLAYER_BUFF_LIST"), RowsOf(it, "EMEMY_BUFF_LIST"));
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
        UIPopupUtil.ShowPopup(UIBuffInfoPopup.POPUP_NAME, new() { ["PLAYER_BUFF_LIST"] = playerBuffList, ["EMEMY_BUFF_LIST"] = enemyBuffList });

    public override void OnClose()
    {
        GameManager.RemainPauseCount--;
        if (UIPanelManager.available)
            UIPanelManager.instance.BroadcastToPanel(RoundSystem.UIPanelName, "OnEventUpdatePauseButtonState");
    }

    /// <summary>Only buffs that have something to read.</summary>
    static List<BuffItemData> RowsOf(Intent it, string key) => [.. (it[key] as IEnumerable<SceneComponent> ?? [])
        .OfType<UIBuffItem>().Select(icon => icon.baseBuff?.buffItemData).OfType<BuffItemData>()
        .Where(row => row is { BuffName.Length: > 0, BuffDesc.Length: > 0 })];
}
