namespace Game.Features.Clans;

/// <summary>The player's clan.</summary>
public sealed class ClanManager : MonoSingleton<ClanManager>
{
    public static readonly IntentKey<List<ClanLevelExpInfo>> CLAN_LEVEL_TABLE = new();
    public static readonly IntentKey<string> CLAN_BANNERIMG_URL = new();
    public static readonly IntentKey<DateTime> CLANMATCH_SEASON_END_DATE = new();
    public static readonly IntentKey<DateTime> CLANMATCH_MATCH_END_DATE = new();
    public static readonly IntentKey<int> CLANMATCH_SEASON_NUMBER = new();
    public static readonly IntentKey<int> CLANMATCH_SEASON_REWARD_NUMBER = new();
    public static readonly IntentKey<bool> CLANMATCH_SEASON_REWARD_GET = new();
    public static readonly IntentKey<DateTime> CLAN_SHOP_EXPIRED_DATE = new();

    public List<ClanLevelExpInfo> levels { get; private set; } = [];

    public string? BannerImageUrl { get; private set; }

    public DateTime ClanBattleSeasonEndDate { get; private set; }

    public DateTime ClanBattleMatchEndDate { get; private set; }

    public int ClanBattleSeasonNumber { get; private set; }

    public int ClanBattleSeasonRewardNumber { get; private set; }

    public bool IsClanBattleSeasonRewardTaken { get; private set; }

    public DateTime ClanShopExpiredDate { get; private set; }

    /// <summary>0 without a clan.</summary>
    public long ClanIdx { get; private set; }

    public ClanMatchState ClanBattleMatchState { get; private set; } = ClanMatchState.NONE;

    /// <summary>The leader of the clan is among its best.</summary>
    public bool isExistClanMasterinRankers { get; private set; }

    /// <summary>Level of the sponsor of the clan; 0 without one.</summary>
    public int SponsorLevel { get; private set; }

    public override void Init(Intent it)
    {
        levels = it.Get(CLAN_LEVEL_TABLE) ?? [];
        BannerImageUrl = it.Get(CLAN_BANNERIMG_URL);
        ClanBattleSeasonEndDate = it.Get(CLANMATCH_SEASON_END_DATE);
        ClanBattleMatchEndDate = it.Get(CLANMATCH_MATCH_END_DATE);
        ClanBattleSeasonNumber = it.Get(CLANMATCH_SEASON_NUMBER);
        ClanBattleSeasonRewardNumber = it.Get(CLANMATCH_SEASON_REWARD_NUMBER);
        IsClanBattleSeasonRewardTaken = it.Get(CLANMATCH_SEASON_REWARD_GET);
        ClanShopExpiredDate = it.Get(CLAN_SHOP_EXPIRED_DATE);
    }
}
