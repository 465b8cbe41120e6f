namespace Game.Features.Matches.Master;

/// <summary>The conditions of a round: what attackers get or may not do, and what helps defenders.</summary>
public sealed class UIMasterLeagueBuffInfoPopup : UIPopupActivity
{
    public static readonly IntentKey<eMasterLeagueState> MASTERLEAGUE_STATE = new();

    public const string NAME = "MasterLeagueBuffInfoPopup";

    public MasterLeagueBuffListItem[] _attackerBuffList = [], _defenderBuffList = [];
    public MasterLeagueBuffTooltip _toolTip = null!;

    public override void OnCreate(Intent it)
    {
        var isFinal = it.Get(MASTERLEAGUE_STATE).IsFinal();
        _toolTip.HideItemTooltip();
        _attackerBuffList.Fill(MasterLeagueBuffManager.GetBuffs(isAttacker: true, isFinal), (row, buff) => row.SetInfo(buff, _toolTip));
        _defenderBuffList.Fill(MasterLeagueBuffManager.GetBuffs(isAttacker: false, isFinal), (row, buff) => row.SetInfo(buff, _toolTip));
    }
}
