namespace Game.Features.Clans.Battle;

/// <summary>While an attack loads: the defender at home with what he came with, for whom he stands there, and what is left of him.</summary>
public sealed class UIClanBattleInGameLoadingPanel : UIInGameLoadingPanel
{
    public UILabel _userClanName = null!, _userReply = null!;
    public UILabelHelper health = null!;
    public UIResourceTexture _userClanMark = null!;
    public UISprite vehicle = null!;

    /// <summary>Him at home, over the picture that everybody has of such a vehicle.</summary>
    public UITexture _home = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        _home.enabled = false;
        if (GameManager.match is ClanBattleFightMode { Attack: { OPPONENT_MATCHUSERPROFILE: var opponent } attack } && ClanManager.instance is { OpponentClanInfoViewModel: { } clan } clans)
            InitOpponentCharacterInformationData(opponent, clan, clans.FindFighter(opponent.MemberIdx)?.clanMemberVehicleId ?? 0, attack.OPPONENT_HP_PERCENT);
    }

    public override void OnExit()
    {
        _home.mainTexture = null;
        base.OnExit();
    }

    void InitOpponentCharacterInformationData(MatchUserProfileHub opponent, ClanBattlePlayClanInfoViewModel clan, int vehicleId, int percent)
    {
        (_userClanName.text, _userClanMark.textureAssetPath, _userReply.text) = (clan.clanName, clan.clanMarkPath, opponent.IntroMsg ?? "");
        health.SetTextWithId(percent < 100 ? "Clan_Battle_Loading_Wounded" : "Clan_Battle_Loading_Fresh", [percent]);
        vehicle.sceneObject.active = ClanManager.FindClanBattleVehicleIconName(vehicleId, icon => vehicle.SetSprite(icon), isOpponent: true);
        if (GameManager.searchedPlayerData is not { } defender)
            return;

        var picture = _home.sceneObject.Get<ClanHomePicture>()!;
        picture.VehicleId = vehicleId;
        picture.CaptureScreen(defender, 2 * _home.width, 2 * _home.height, ShowHome);
    }

    void ShowHome(Texture picture) => (_home.mainTexture, _home.enabled) = (picture, true);
}
