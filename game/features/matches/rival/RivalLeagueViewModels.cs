namespace Game.Features.Matches.Rival;

/// <summary>Somebody of the player's group.</summary>
public sealed class RivalLeagueUserInfoViewModel(RivalBoardInfo info, int rank)
{
    BasePlayerData? _cashedPlayerData;

    public RivalLeagueUserInfoViewModel(RivalLeagueUserInfoViewModel src) : this(src.Info, src.Rank) => RankOld = src.RankOld;

    public RivalBoardInfo Info => info;

    /// <summary>His place now, and the one that he had before he moved; 0 for somebody new.</summary>
    public int Rank { get; set; } = rank;
    public int RankOld { get; set; }

    public long MemberIndex => info.member_idx;
    public string UserName => info.USER_NAME;
    public string NationId => info.COUNTRY;
    public string ProfileImageURL => info.THUMBNAIL_URL;
    public int FrameID => info.profile_frame_id;
    public int NickID => info.profile_nick_id;
    public int UserTargetID => info.user_target_id;
    public int BattlePoint => info.bp;
    public long Score => info.score;
    public bool IsMine => MemberIndex == GameService.memberIdx;

    /// <summary>Asks for his boxer once.</summary>
    public void GetCharacterData(Action<BasePlayerData?> output)
    {
        if (_cashedPlayerData != null || IsMine)
        {
            output(_cashedPlayerData ?? AccountDataManager.UserData);
            return;
        }

        RivalLeagueService.RequestRivalMatchTargetUserData(UserTargetID, profile => output(_cashedPlayerData = new BasePlayerDataBuilder(profile).Build()));
    }
}

/// <summary>A rival whom the player can fight: somebody of the tables, or of his group.</summary>
public sealed class RivalLeagueTargetDataViewModel
{
    /// <summary>How the settings of a grade call the others of a group.</summary>
    public const string UserData = "UserData";

    readonly string _nickName, _difficultyGuide;
    readonly PublicCharacterData? _rivalGameTargetCharacterData;
    readonly RivalLeagueUserInfoViewModel? _rivalGameTargetCharacterVM;
    BasePlayerData? _data;

    RivalLeagueTargetDataViewModel(RivalGameTargetData row)
    {
        (RivalGameTargetID, _nickName, _difficultyGuide) = (row.RivalGameTargetID, row.SecondName, row.DifficultyGuide);
        _rivalGameTargetCharacterData = PublicCharacterTable.Instance.GetPublicCharacterData(row.Set_PublicCharacterID);
        (TargetCharacterName, CountryCode) = (StringTable.Instance.GetItem(_rivalGameTargetCharacterData?.Name ?? ""), _rivalGameTargetCharacterData?.CountryCode ?? "XX");
    }

    /// <param name="bpRank">His place among the rivals, the strongest first.</param>
    RivalLeagueTargetDataViewModel(RivalLeagueUserInfoViewModel data, int bpRank)
    {
        (RivalGameTargetID, TargetCharacterName, CountryCode, NameStyleIndex, _rivalGameTargetCharacterVM) = (data.UserTargetID, data.UserName, data.NationId, data.NickID, data);
        var handle = RivalLeagueTable.Instance.GetRivalGameUserData(bpRank);
        (_nickName, _difficultyGuide, AiLvHandle) = (handle?.SecondName ?? "", handle?.SecondName ?? "", (int)(handle?.AiLvHandle ?? 0));
    }

    public int RivalGameTargetID { get; }

    /// <summary>He was fought in this cycle, and lost.</summary>
    public bool IsMatchFinished { get; private set; }
    public bool IsWin { get; private set; }

    public string TargetCharacterName { get; }
    public string CountryCode { get; }
    public int NameStyleIndex { get; } = -1;

    /// <summary>How others call him.</summary>
    public string NickName => StringTable.Instance.GetItem(_nickName);
    public string DifficultyGuide => StringTable.Instance.GetItem(_difficultyGuide);

    /// <summary>The mind that leads his boxer; 0 for that of his own row.</summary>
    public int AiLvHandle { get; }

    /// <summary>None for people of the tables.</summary>
    public RivalLeagueUserInfoViewModel? User => _rivalGameTargetCharacterVM;

    /// <summary>His boxer, for rows.</summary>
    public string Portrait => _rivalGameTargetCharacterData is { } row ? CostumeItemTable.Instance.Get(row.Character_ID)?.iconName ?? "" : "";

    /// <summary>What he says.</summary>
    public string Greeting => StringTable.Instance.GetItem($"Rival_{(IsWin ? "Revenge" : IsMatchFinished ? "Again" : "Greeting")}_{1 + RivalGameTargetID % 10}");

    public static RivalLeagueTargetDataViewModel? Of(RivalLeagueBotInfo info, int place) =>
        RivalLeagueTable.Instance.GetRivalGameTargetData(info.target_id) is { } row ? new(row)
            : RivalLeagueManager.Instance.MyGradeRankerList.Find(user => user.UserTargetID == info.target_id) is { } user ? new(user, place) : null;

    public void Update(RivalLeagueBattleInfo? info) => (IsMatchFinished, IsWin) = (info != null, info is { win: true });

    public void GetBasePlayerData(Action<BasePlayerData?> onResult)
    {
        if (_rivalGameTargetCharacterVM != null)
            _rivalGameTargetCharacterVM.GetCharacterData(onResult);
        else
            onResult(_data ??= _rivalGameTargetCharacterData is { } row ? new PublicCharacterAIPlayerDataBuilder(row).Build() : null);
    }
}

/// <summary>What one boxer has scored in a cycle.</summary>
public sealed record RivalLeagueBattleInfoViewModel(int UseCharacterID, long TotalGetScore, int SameCharacterUseCount)
{
    /// <summary>The best first.</summary>
    public static List<RivalLeagueBattleInfoViewModel> Of(IEnumerable<RivalLeagueBattleInfo> matches) =>
        [.. from match in matches group match by match.character_id into boxer let score = boxer.Sum(match => (long)match.get_score) orderby score descending
            select new RivalLeagueBattleInfoViewModel(boxer.Key, score, boxer.Count())];
}
