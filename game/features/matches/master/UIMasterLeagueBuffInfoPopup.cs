namespace Game.Features.Matches.Master;

/// <summary>The conditions of a round: what attackers get or may not do, and what helps defenders.</summary>
public sealed class UIMasterLeagueBuffInfoPopup : UIPopupActivity
{
    public static readonly IntentKey<eMasterLeagueState> MASTERLEAGUE_STATE = new();

    public const string NAME = "MasterLeagueBuffInfoPopup";

    public MasterLeagueBuffListItem[] _attackers = [], _defenders = [];
    public MasterLeagueBuffTooltip _toolTip = null!;

    public override void OnCreate(Intent it)
    {
        var isFinal = it.Get(MASTERLEAGUE_STATE) is eMasterLeagueState.FINAL_READY or eMasterLeagueState.FINAL_PLAY;
        _toolTip.HideItemTooltip();
        Show(_attackers, MasterLeagueBuffManager.GetBuffs(isAttacker: true, isFinal));
        Show(_defenders, MasterLeagueBuffManager.GetBuffs(isAttacker: false, isFinal));
    }

    public override void OnClose()
    {
    }

    void Show(MasterLeagueBuffListItem[] rows, List<MLBuffConfigList> buffs)
    {
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].sceneObject.active = i < buffs.Count;
            if (i < buffs.Count)
                rows[i].SetInfo(buffs[i], _toolTip);
        }
    }
}
