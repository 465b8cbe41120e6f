namespace Game.Features.Clans.Battle;

/// <summary>Whoever leads the clan looks after its defenders: what somebody gets in the breaks of a duel.</summary>
public sealed class UIClanDefenceHelpPopup : UIPopupActivity
{
    public const string NAME = "ClanDefenceHelpPopup";

    public static readonly IntentKey<ClanWarStageInfo> STAGE = new();

    public UIProfileIcon face = null!;
    public UILabel who = null!;
    public UIClanDefenceHelps helps = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(STAGE) is not { } stage)
        {
            OnCancel();
            return;
        }

        face.Set(stage.ThumbnailUrl, stage.MemberIdx, 0);
        who.text = stage.MemberName;
        helps.Set(stage);
    }
}
