namespace Game.Features.Clans.Battle;

/// <summary>How a battle ended, and what it brought. Told once.</summary>
public sealed class UIClanBattleResultPopup : UIPopupActivity
{
    public const string PREFAB_NAME = "ClanBattleResultPopup";

    public static readonly IntentKey<ClanMatchResultSimple> RESULT = new();

    public UILabel _myClanName = null!, _opponentClanName = null!;
    public UILabelHelper outcome = null!, score = null!, _basicRewardCoin = null!, _resultRewardPoint = null!;
    public UIResourceTexture _myClanMark = null!, _opponentClanMark = null!;
    public SceneObject won = null!, coins = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(RESULT) is not { } result)
        {
            OnCancel();
            return;
        }

        var clan = ClanManager.instance.clanInfo;
        (_myClanName.text, _opponentClanName.text) = (clan?.Name ?? "", result.enemy_name);
        (_myClanMark.textureAssetPath, _opponentClanMark.textureAssetPath) = (ClanManager.ClanMarkPath + clan?.SymbolMarkId, ClanManager.ClanMarkPath + result.enemy_symbol_mark_id);
        won.active = result.clan_point > result.enemy_clan_point;
        outcome.SetTextWithId(won.active ? "Clan_Battle_Won" : result.clan_point < result.enemy_clan_point ? "Clan_Battle_Lost" : "Clan_Battle_Drawn");
        score.DoRefresh([result.clan_point, result.enemy_clan_point]);
        var sum = result.reward_basic_coin + result.reward_play_coin;
        coins.active = sum > 0;
        _basicRewardCoin.DoRefresh([sum]);
        _resultRewardPoint.SetTextWithId(sum > 0 ? "Clan_Battle_Fought" : "Clan_Battle_Watched");
    }

    public override void OnClose() { }
}
