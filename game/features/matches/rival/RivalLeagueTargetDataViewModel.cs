namespace Game.Features.Matches.Rival;

/// <summary>A rival whom the player can fight: somebody of the tables, or of his group.</summary>
public sealed class RivalLeagueTargetDataViewModel
{
    /// <summary>How a grade calls the others of a group.</summary>
    public const string UserData = "UserData";

    readonly string _nickName, _difficultyGuide;
    readonly PublicCharacterData? _rivalGameTargetCharacterData;
    readonly RivalLeagueUserInfoViewModel? _rivalGameTargetCharacterVM;
    BasePlayerData? _data;

    public RivalLeagueTargetDataViewModel(RivalGameTargetData data)
    {
        RivalGameTargetID = data.RivalGameTargetID;
        PublicCharacterID = data.Set_PublicCharacterID;
        _nickName = data.SecondName;
        _difficultyGuide = data.DifficultyGuide;
        _rivalGameTargetCharacterData = PublicCharacterTable.Instance.GetPublicCharacterData(PublicCharacterID);
        (TargetCharacterName, CountryCode) = (StringTable.Instance.GetItem(_rivalGameTargetCharacterData?.Name ?? ""), _rivalGameTargetCharacterData?.CountryCode ?? "XX");
    }

    /// <param name="bpRank">His place among the rivals, the strongest first.</param>
    public RivalLeagueTargetDataViewModel(RivalLeagueUserInfoViewModel data, int bpRank)
    {
        (RivalGameTargetID, PublicCharacterID, _rivalGameTargetCharacterVM) = (data.UserTargetID, -1, data);
        (TargetCharacterName, CountryCode, NameStyleIndex) = (data.UserName, data.NationId, data.NickID);
        _nickName = _difficultyGuide = "";
        if (RivalLeagueManager.GetRivalGameUserDataHandle(bpRank) is { } handle)
        {
            _nickName = _difficultyGuide = handle.SecondName;
            data.SetAiLvHandle((int)handle.AiLvHandle);
        }
    }

    public int RivalGameTargetID { get; }

    /// <summary>-1 for one of the group.</summary>
    public int PublicCharacterID { get; }

    /// <summary>He was fought in this cycle, and lost.</summary>
    public bool IsMatchFinished { get; private set; }
    public bool IsWin { get; private set; }

    public string TargetCharacterName { get; }
    public string CountryCode { get; }
    public int NameStyleIndex { get; } = -1;

    /// <summary>How others call him.</summary>
    public string NickName => StringTable.Instance.GetItem(_nickName);
    public string DifficultyGuide => StringTable.Instance.GetItem(_difficultyGuide);

    /// <summary>The mind that leads his boxer; below 1 for that of his own row.</summary>
    public int AiLvHandle => User?.AiLvHandle ?? -1;

    /// <summary>None for people of the tables.</summary>
    public RivalLeagueUserInfoViewModel? User => _rivalGameTargetCharacterVM;

    /// <summary>His boxer, for rows.</summary>
    public string Portrait => _rivalGameTargetCharacterData is { } row ? CostumeItemTable.Instance.Get(row.Character_ID)?.iconName ?? "" : "";

    /// <summary>What he says.</summary>
    public string Greeting => StringTable.Instance.GetItem($"Rival_{(IsWin ? "Revenge" : IsMatchFinished ? "Again" : "Greeting")}_{1 + RivalGameTargetID % 10}");

    /// <param name="info">The match against him in this cycle, if there was one.</param>
    public void Update(RivalLeagueBattleInfoViewModel? info) => (IsMatchFinished, IsWin) = (info?.TargetID == RivalGameTargetID, info is { IsWin: true });

    public void GetBasePlayerData(Action<BasePlayerData?> onResult)
    {
        if (_rivalGameTargetCharacterVM != null)
            _rivalGameTargetCharacterVM.GetCharacterData(onResult);
        else
            onResult(_data ??= _rivalGameTargetCharacterData is { } row ? new PublicCharacterAIPlayerDataBuilder(row).Build() : null);
    }
}
