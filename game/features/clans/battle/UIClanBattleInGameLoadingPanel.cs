namespace Game.Features.Clans.Battle;

/// <summary>While an attack loads: for whom the defender stands there, what he came with, and what is left of him.</summary>
public sealed class UIClanBattleInGameLoadingPanel : UIInGameLoadingPanel
{
    public UILabel _userClanName = null!, _userReply = null!;
    public UILabelHelper health = null!;
    public UIResourceTexture _userClanMark = null!;
    public UISprite vehicle = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        if (ClanManager.instance is { OPPONENT_MATCHUSERPROFILE: { } opponent, OpponentClanInfoViewModel: { } clan } clans)
            InitOpponentCharacterInformationData(opponent, clan, clans.FindFighter(opponent.MemberIdx)?.clanMemberVehicleId ?? 0, clans.OPPONENT_HP_PERCENT);
    }

    void InitOpponentCharacterInformationData(MatchUserProfileHub opponent, ClanBattlePlayClanInfoViewModel clan, int vehicleId, int percent)
    {
        (_userClanName.text, _userClanMark.textureAssetPath, _userReply.text) = (clan.clanName, clan.clanMarkPath, opponent.IntroMsg ?? "");
        vehicle.sceneObject.active = ClanManager.FindClanBattleVehicleIconName(vehicleId, icon => vehicle.SetSprite(icon), isOpponent: true);
        health.SetTextWithId(percent < 100 ? "Clan_Battle_Loading_Wounded" : "Clan_Battle_Loading_Fresh", [percent]);
    }
}
