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
        if (ClanManager.instance is not { Fight: { } fight, ClanBattleVersusTotalInfo.versus_info: { } battle })
            return;

        var isFirst = battle.clan_idx_1 == fight.Target.ClanIdx;
        _userClanName.text = isFirst ? battle.clan_Name_1 : battle.clan_Name_2;
        _userClanMark.textureAssetPath = ClanManager.ClanMarkPath + (isFirst ? battle.clan_SymbolMarkId_1 : battle.clan_SymbolMarkId_2);
        _userReply.text = fight.Opponent.IntroMsg ?? "";
        vehicle.SetSprite(ClanVehicles.Find(fight.Target.Vehicle_id)?.Icon);
        health.SetTextWithId(fight.Health < 100 ? "Clan_Battle_Loading_Wounded" : "Clan_Battle_Loading_Fresh", [fight.Health]);
    }
}
