namespace Game.Features.Clans.Battle;

/// <summary>Calling a battle off costs some time. Asks once more.</summary>
public sealed class UIClanBattlePenaltyPopup : UIPopupActivity
{
    public const string PREFAB_NAME = "ClanBattlePenaltyPopup";

    public UILabelHelper about = null!;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        about.DoRefresh([TimeSpan.FromSeconds((double)ConstantTable.Instance[ConstantsType.ClanBattleMatchingCancelPenaltyTimeSec]).ToString(2)]);
    }

    public override void OnClose() { }

    public void OnClickConfirm() => ClanManager.instance.SendRequestClanMatchCancel(OnOK);
}

/// <summary>How a battle goes, beginning with the part that the clan is in.</summary>
public sealed class UIClanBattleHelpPopup : UIPopupActivity
{
    public const string PREFAB_NAME = "ClanBattleHelpPopup";

    /// <summary>The whole, the preparation, the fight and the end.</summary>
    public UITabButton[] tabs = [];
    public UILabelHelper page = null!;

    public override void OnCreate(Intent it)
    {
        for (var n = 0; n < tabs.Length; n++)
        {
            var tab = n;
            tabs[n].onTrigger = _ => SetTab(tab);
        }
        SetTab(ClanManager.instance.ClanBattleMatchState switch { ClanMatchState.WAITING => 1, ClanMatchState.MATCHING => 2, _ => 0 });
    }

    public override void OnClose() { }

    void SetTab(int index)
    {
        for (var n = 0; n < tabs.Length; n++)
            tabs[n].isChecked = n == index;
        page.SetTextWithId($"Popup_ClanBattleHelp_{index + 1}", [ConstantTable.Instance[ConstantsType.ClanBattleWinPoint_1R], ConstantTable.Instance[ConstantsType.ClanBattleWinPoint_2R],
            ConstantTable.Instance[ConstantsType.ClanBattleWinPoint_3R], ConstantTable.Instance[ConstantsType.ClanBattleWinPoint_AllKill]]);
    }
}
