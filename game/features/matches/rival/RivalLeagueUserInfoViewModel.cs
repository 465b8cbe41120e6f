namespace Game.Features.Matches.Rival;

/// <summary>Somebody of the player's group. He stays the same one while the group moves, so his boxer is asked for once.</summary>
public sealed class RivalLeagueUserInfoViewModel
{
    BasePlayerData? _cashedPlayerData;

    public RivalLeagueUserInfoViewModel(RivalBoardInfo info)
    {
        MemberIndex = info.member_idx;
        UserName = info.USER_NAME;
        NationId = info.COUNTRY;
        ProfileImageURL = info.THUMBNAIL_URL;
        FrameID = info.profile_frame_id;
        NickID = info.profile_nick_id;
        UserTargetID = info.user_target_id;
        BattlePoint = info.bp;
        IsMine = MemberIndex == GameService.memberIdx;
    }

    /// <summary>One to be moved about while the board itself stays.</summary>
    public RivalLeagueUserInfoViewModel(RivalLeagueUserInfoViewModel src)
    {
        MemberIndex = src.MemberIndex;
        UserName = src.UserName;
        NationId = src.NationId;
        ProfileImageURL = src.ProfileImageURL;
        FrameID = src.FrameID;
        NickID = src.NickID;
        UserTargetID = src.UserTargetID;
        BattlePoint = src.BattlePoint;
        IsMine = src.IsMine;
        Rank = src.Rank;
        RankOld = src.RankOld;
        Score = src.Score;
        AiLvHandle = src.AiLvHandle;
    }

    /// <summary>His place now, and the one before the group moved last; 0 for somebody new.</summary>
    public int Rank { get; set; }
    public int RankOld { get; set; }

    public long MemberIndex { get; }
    public string UserName { get; }
    public string NationId { get; }
    public string ProfileImageURL { get; }
    public int FrameID { get; }
    public int NickID { get; }

    /// <summary>Under which he can be fought; below 1 for somebody who can't.</summary>
    public int UserTargetID { get; }
    public int BattlePoint { get; }
    public long Score { get; private set; }
    public bool IsMine { get; }

    /// <summary>The mind that leads his boxer.</summary>
    public int AiLvHandle { get; private set; } = -1;

    public void SetScore(long score) => Score = score;

    public void SetRank(int rank) => (RankOld, Rank) = (Rank, rank);

    public bool CheckRank(int rank) => Rank == rank;

    public void SetAiLvHandle(int handle) => AiLvHandle = handle;

    public void GetCharacterData(Action<BasePlayerData?> output)
    {
        if (_cashedPlayerData != null || IsMine)
            output(_cashedPlayerData ?? AccountDataManager.UserData);
        else
            RivalLeagueManager.SendRivalMatchTargetUserData(UserTargetID, profile => output(_cashedPlayerData = profile == null ? null : new BasePlayerDataBuilder(profile).Build()));
    }
}
