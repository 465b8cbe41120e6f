namespace Game.Features.Matches.Master;

public sealed partial class MasterLeagueManager       // MasterLeagueManager.Teams.cs: who attacks for the player, and who defends
{
    /// <summary>All places of each team, also the free ones; and the boxers in them.</summary>
    readonly List<MasterLeagueTeamCharacterInfoViewModel> _attackTeamCharacterInfoViewModelList = [], _defenceTeamCharacterInfoViewModelList = [];
    readonly Dictionary<int, MasterLeagueTeamCharacterInfoViewModel> _attackTeamCharacterInfoViewModelDictionary = [], _defenceTeamCharacterInfoViewModelDictionary = [];

    /// <summary>Each boxer as he fights in this season.</summary>
    readonly Dictionary<(eTeamType, int), BasePlayerData> _teamCharacterDataDictionary = [];

    /// <summary>Attackers who are done for today.</summary>
    int _attackTeamUsedCharacteCount;

    void ResetTeams()
    {
        ParseMemberPresetInfoList([]);
        _teamCharacterDataDictionary.Clear();
    }

    void ParseMemberPresetInfoList(List<MasterLeagueMemberPresetInfo> presetInfoList)
    {
        foreach (var teamType in new[] { eTeamType.ATTACK, eTeamType.DEFENCE })
        {
            var (places, boxers) = (PlacesOf(teamType), BoxersOf(teamType));
            places.Clear();
            boxers.Clear();
            places.AddRange(presetInfoList.Where(info => info.TeamType == (int)teamType).Select(info => new MasterLeagueTeamCharacterInfoViewModel(info)).OrderBy(slot => slot.slotIndex));
            foreach (var slot in places.Where(slot => slot.IS_SETTED))
                boxers.TryAdd(slot.CharacterId, slot);
        }
        _attackTeamUsedCharacteCount = _attackTeamCharacterInfoViewModelList.Count(slot => slot.IS_USED);
    }

    List<MasterLeagueTeamCharacterInfoViewModel> PlacesOf(eTeamType teamType) => teamType == eTeamType.ATTACK ? _attackTeamCharacterInfoViewModelList : _defenceTeamCharacterInfoViewModelList;

    Dictionary<int, MasterLeagueTeamCharacterInfoViewModel> BoxersOf(eTeamType teamType) =>
        teamType == eTeamType.ATTACK ? _attackTeamCharacterInfoViewModelDictionary : _defenceTeamCharacterInfoViewModelDictionary;

    /// <summary>None beyond the places of the team.</summary>
    public MasterLeagueTeamCharacterInfoViewModel? GetTeamViewModel(eTeamType teamType, int slotIndex) => PlacesOf(teamType).ElementAtOrDefault(slotIndex);

    public MasterLeagueTeamCharacterInfoViewModel? FindTeamViewModel(eTeamType teamType, int characterId) => BoxersOf(teamType).GetValueOrDefault(characterId);

    public bool IsTeamCharacter(eTeamType teamType, int characterID) => BoxersOf(teamType).ContainsKey(characterID);

    /// <summary>Who attacks and defends counts as an attacker.</summary>
    public eTeamType FindTeam(int characterID) =>
        IsTeamCharacter(eTeamType.ATTACK, characterID) ? eTeamType.ATTACK : IsTeamCharacter(eTeamType.DEFENCE, characterID) ? eTeamType.DEFENCE : eTeamType.None;

    MasterLeagueTeamCharacterInfoViewModel? FindEmptyTeamSlot(eTeamType teamType) => PlacesOf(teamType).Find(slot => !slot.IS_SETTED);

    public int GetMyTeamCharacterCount(eTeamType teamType) => BoxersOf(teamType).Count;

    public int GetRemainTeamSlots(eTeamType teamType) => PlacesOf(teamType).Count - GetMyTeamCharacterCount(teamType);

    // Attacks of a day: of a boxer, of the team, and on a target.
    public int GetAttackTeamCharacterRemainAttackCount(int characterID) => FindTeamViewModel(eTeamType.ATTACK, characterID) is { IS_USED: false } ? OFFENSE_CHARACTER_ATTACK_POSSIBLE_COUNT : 0;

    public int GetMyAttackCount() => _attackTeamUsedCharacteCount;

    public int RemainAttacks => GetMyTeamCharacterCount(eTeamType.ATTACK) * OFFENSE_CHARACTER_ATTACK_POSSIBLE_COUNT - GetMyAttackCount();

    int GetTargetUserAttackCount(long targetMemberIndex) => _attackTeamCharacterInfoViewModelList.Count(slot => slot.TargetMemberId == targetMemberIndex);

    public int GetTargetUserRemainAttackCount(long targetMemberIndex) => Math.Max(0, DEFENSE_CHARACTER_ATTACK_POSSIBLE_COUNT - GetTargetUserAttackCount(targetMemberIndex));

    /// <summary>The attack of the day on a target; none before it.</summary>
    public MasterLeagueTeamCharacterInfoViewModel? GetTargetUser(long targetMemberIndex) => _attackTeamCharacterInfoViewModelList.Find(slot => slot.TargetMemberId == targetMemberIndex);

    /// <summary>The boxer as he fights in this season.</summary>
    public void GetTeamCharacterData(eTeamType teamType, int characterID, Action<BasePlayerData?> output)
    {
        if (FindTeamViewModel(teamType, characterID) is not { } slot)
            output(null);
        else if (_teamCharacterDataDictionary.TryGetValue((teamType, characterID), out var known))
            output(known);
        else
            SendMemberPresetBaseCharacterData(slot, output);
    }

    void SendMemberPresetBaseCharacterData(MasterLeagueTeamCharacterInfoViewModel slot, Action<BasePlayerData?> output) => MasterLeagueService.RequestMemberPresetMatchData(slot, profile =>
    {
        if (profile != null && new BasePlayerDataBuilder(profile).Build() is { } boxer)
            _teamCharacterDataDictionary[(slot.TeamType, slot.CharacterId)] = boxer;
        output(_teamCharacterDataDictionary.GetValueOrDefault((slot.TeamType, slot.CharacterId)));
    });

    /// <summary>Puts a boxer into a team, or takes him out.</summary>
    public void SendChangeTeamCharacter(eTeamType teamType, int characterID, Action onResult)
    {
        var own = FindTeamViewModel(teamType, characterID);
        if ((own ?? FindEmptyTeamSlot(teamType)) is { } slot)
            MasterLeagueService.RequestMemberPresetInfoSet(own == null ? characterID : 0, slot, presetInfoList =>
            {
                ParseMemberPresetInfoList(presetInfoList);
                onResult();
            });
    }
}
