namespace Game.Features.Clans.Battle;

/// <summary>Who has attacked somebody in a duel, and how that went. What was recorded can be watched.</summary>
public sealed class UIClanWarRecordPopup : UIPopupActivity
{
    public const string NAME = "ClanWarRecordPopup";

    public static readonly IntentKey<ClanWarStageInfo> STAGE = new();

    public UILabelHelper about = null!;
    public UIClanBattleRecordCurrentEventInfo attacks = null!;

    public static void Show(ClanWarStageInfo stage) => UIPopupUtil.ShowPopup(NAME, new() { { STAGE, stage } });

    public override void OnCreate(Intent it)
    {
        if (it.Get(STAGE) is not { } stage)
        {
            OnCancel();
            return;
        }

        about.SetTextWithId(stage.AttackMemberIdx != 0 ? "Clan_Duel_Record_Fell" : "Clan_Duel_Record_Holds", [stage.MemberName, stage.DefenceCount]);
        ClanManager.instance.GetStageBattleList(stage, attacks.ShowReplayEventsList);
    }
}
