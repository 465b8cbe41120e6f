namespace Game.Features.Matches.Rival;

/// <summary>Somebody of the player's group. He stays the same one while the group moves, so his boxer is asked for once.</summary>
public sealed class RivalLeagueUserInfoViewModel
{
    BasePlayerData? _cashedPlayerData;

    public RivalLeagueUserInfoViewModel(RivalBoardInfo info)
    {
        MemberIndex = info.member_idx;
        UserTargetID = info.user_target_id;
        IsMine = MemberIndex == GameService.memberIdx;
        Take(info);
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
    public string UserName { get; private set; } = "";
    public string NationId { get; private set; } = "";
    public string ProfileImageURL { get; private set; } = "";
    public int FrameID { get; private set; }
    public int NickID { get; private set; }

    /// <summary>Under which he can be fought; below 1 for somebody who can't.</summary>
    public int UserTargetID { get; }
    public int BattlePoint { get; private set; }
    public long Score { get; private set; }
    public bool IsMine { get; }

    /// <summary>The mind that leads his boxer.</summary>
    public int AiLvHandle { get; private set; } = -1;

    /// <summary>What may have changed since the last look: his points, and also his name and how he shows himself.</summary>
    public void Take(RivalBoardInfo info)
    {
        (Score, BattlePoint) = (info.score, info.bp);
        (UserName, NationId, ProfileImageURL) = (info.USER_NAME, info.COUNTRY, info.THUMBNAIL_URL);
        (FrameID, NickID) = (info.profile_frame_id, info.profile_nick_id);
    }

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
