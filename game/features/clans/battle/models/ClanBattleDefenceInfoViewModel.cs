namespace Game.Features.Clans.Battle;

/// <summary>With whom a member, or an opponent, defends.</summary>
public sealed class ClanBattleDefenceInfoViewModel(long member, long clan)
{
    readonly MatchUserProfileHub?[] _profiles = new MatchUserProfileHub?[ClanMatchVersusMember.clan_match_max_count];
    readonly BasePlayerData?[] _players = new BasePlayerData?[ClanMatchVersusMember.clan_match_max_count];
    DateTime _lastUpdateTime;

    public long clanMemberIndex => member;

    public long clanIndex => clan;

    public string clanMemberName { get; private set; } = "";

    /// <summary>0 while no battle runs.</summary>
    public int clanBattleNumber { get; private set; }

    public int clanMemberTier { get; private set; }

    public string thumbnailUrl { get; private set; } = "";

    public int frameID { get; private set; }

    public int nickNameID { get; private set; }

    public string countryCode { get; private set; } = "";

    public bool isMe => ClanManager.instance.isMe(member);

    public bool isMyClan => ClanManager.instance.isMyClan(clan);

    /// <summary>What was fetched this second is fresh; else others may have changed it.</summary>
    public bool IsNeedUpdatePresetData() => CommonUtil.IsExpired(_lastUpdateTime);

    /// <summary>Takes those that have come. A place that is left out stays as it was.</summary>
    public void UpdatePresetData(params ReadOnlySpan<MatchUserProfileHub?> profiles)
    {
        for (var slot = 0; slot < profiles.Length; slot++)
            if (profiles[slot] is { MemberIdx: > 0 } profile)
                (_profiles[slot], _players[slot]) = (profile, new BasePlayerDataBuilder(profile).Build());
        _lastUpdateTime = CommonUtil.UTCNow;
        if (_profiles.OfType<MatchUserProfileHub>().FirstOrDefault() is { } known)
        {
            thumbnailUrl = known.ProfileImgUrl ?? "";
            frameID = known.FrameID;
            nickNameID = known.NickID;
            countryCode = known.Country ?? "";
        }
    }

    /// <param name="slot">From 0.</param>
    public MatchUserProfileHub? GetMatchUserProfile(int slot) => _profiles.ElementAtOrDefault(slot);

    /// <inheritdoc cref="GetMatchUserProfile"/>
    public BasePlayerData? GetBasePlayerDataIndexOf(int slot) => _players.ElementAtOrDefault(slot);

    public void Set(ClanBattleMainMemberViewModel row, ClanMemberInfo? info)
    {
        (clanMemberName, clanBattleNumber, clanMemberTier) = (row.clanMemberName, row.clanBattleNumber, row.clanMemberTier);
        if (info != null)
        {
            thumbnailUrl = info.ThumbnailUrl;
            frameID = info.Frame_ID;
            nickNameID = info.Nick_ID;
            countryCode = info.Country;
        }
    }

    public void Set(ClanBattlePlayMemberViewModel fighter) =>
        (clanMemberName, clanBattleNumber, clanMemberTier) = (fighter.clanMemberName, fighter.clanBattleNumber, fighter.clanMemberTier);
}
