namespace Game.Features.Clans.Battle;

/// <summary>Who leads a clan that the own one meets, and what he has to say.</summary>
public sealed class UIClanProfilePopup : UIPopupActivity
{
    public const string NAME = "ClanProfilePopup";

    ClanProfileInfo? _clan;

    public UILabel clanName = null!, notice = null!, masterName = null!, greeting = null!;
    public UILabelHelper about = null!;
    public UIResourceTexture clanMark = null!;
    public UIProfileIcon masterIcon = null!;
    public UISprite flag = null!;

    public static void Show(long clanIdx) => ClanManager.instance.GetClanProfileInfo(clanIdx, static (result, _) =>
    {
        if (result.isSuccess && !UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME);
    });

    public override void OnCreate(Intent it)
    {
        _clan = ClanManager.instance.lastClanProfileInfo;
        if (_clan is not { } clan)
        {
            OnCancel();
            return;
        }

        (clanName.text, notice.text, clanMark.textureAssetPath) = (clan.ClanName, clan.Notice, ClanManager.ClanMarkPath + clan.SymbolMarkId);
        about.DoRefresh([clan.Level, clan.MemberCount, clan.ClanPoint]);
        (masterName.text, greeting.text) = (clan.MasterMemberName, clan.MasterIntroduction);
        masterIcon.Set(clan.MasterMemberThumbnailUrl, clan.MasterMemberIdx, 0);
        flag.SetFlagImage(clan.MasterMemberCountry);
    }

    public void OnClickMembers()
    {
        OnCancel();
        UIClanInfoPopup.Show(_clan!.ClanIdx);
    }
}
