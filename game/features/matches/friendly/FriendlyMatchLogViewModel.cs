namespace Game.Features.Matches.Friendly;

/// <summary>One of the two who fought.</summary>
public readonly record struct stUserInfo(long MemberIndex, string MemberName, string NationId, string ProfileImageURL, int FrameID, int NickID);

/// <summary>A match between friends, as its row shows it.</summary>
public sealed class FriendlyMatchLogViewModel
{
    readonly eFriendlyMatchAttackType _attack;

    public FriendlyMatchLogViewModel(FriendlyMatchLogItem info)
    {
        (MatchType, MatchDate, IS_Win, MatchPlayTime, _attack) =
            ((eFriendlyMatchType)info.mode_type, info.match_date, info.win, info.match_play_time, (eFriendlyMatchAttackType)info.attack);
        (IsValidReplay, ReplayURL) = (info.is_valid_replay && info.replay_url.Length > 0, info.replay_url);
        MyInfo = new(info.member_idx, info.member_name, info.nation_id, info.profile_imgurl, info.frame_id, info.nick_id);
        FriendInfo = new(info.target_idx, info.target_name, info.target_nation_id, info.target_profile_imgurl, info.target_frame_id, info.target_nick_id);
        CheckShowNotiIcon();
    }

    public eFriendlyMatchType MatchType { get; }

    public DateTime MatchDate { get; }

    public bool IS_Win { get; }

    /// <summary>Seconds.</summary>
    public int MatchPlayTime { get; }

    public bool IsValidReplay { get; }

    public string ReplayURL { get; }

    public stUserInfo MyInfo { get; }

    public stUserInfo FriendInfo { get; }

    /// <summary>The friend came, and the player has not looked at the log since.</summary>
    public bool ShowNotiIcon { get; private set; }

    public FriendlyMatchManager.eMatchResultState MatchResultState => (_attack, IS_Win) switch
    {
        (eFriendlyMatchAttackType.ATTACK, true) => FriendlyMatchManager.eMatchResultState.PlayerAttackPlayerWin,
        (eFriendlyMatchAttackType.ATTACK, false) => FriendlyMatchManager.eMatchResultState.PlayerAttackFriendWin,
        (eFriendlyMatchAttackType.DEFENSE, true) => FriendlyMatchManager.eMatchResultState.FriendAttackPlayerWin,
        (eFriendlyMatchAttackType.DEFENSE, false) => FriendlyMatchManager.eMatchResultState.FriendAttackFriendWin,
        _ => FriendlyMatchManager.eMatchResultState.None,
    };

    /// <summary>His own attacks are no news to the player.</summary>
    public void CheckShowNotiIcon() => ShowNotiIcon = _attack == eFriendlyMatchAttackType.DEFENSE && MatchDate > FriendlyMatchManager.Instance.LAST_CHECK_TIME;
}
