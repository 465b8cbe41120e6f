namespace Game.Features.Matches.Master;

public sealed partial class MasterLeagueManager       // MasterLeagueManager.Teams.cs: the player's teams, whom he hunts, and his matches
{
    readonly Dictionary<(eTeamType, int), BasePlayerData> _teamCharacterDataDictionary = [];
    readonly Dictionary<long, List<BasePlayerData>> _defenders = [];
    List<MasterLeagueTeamCharacterInfoViewModel> _slots = [];

    /// <summary>Whom the player can attack: the five of the phase, without himself.</summary>
    public List<MasterLeagueTargetInfo> Targets { get; private set; } = [];

    /// <summary>Everybody who takes part, the first place first.</summary>
    public List<MasterLeagueMemberInfo> TotalParticipantMembers { get; private set; } = [];
    public int CurrentMyMasterLeagueScore { get; set; }

    /// <summary>Whom the player looks at, and which of his boxers he would fight.</summary>
    public int SELECTED_TARGET_LIST_INDEX { get; set; }
    public int SELECTED_TARGET_SLOT_INDEX { get; set; }

    public MasterLeagueTargetInfo? SelectedTarget => Targets.ElementAtOrDefault(SELECTED_TARGET_LIST_INDEX);

    /// <summary>Both boxers of the match.</summary>
    public BasePlayerData? MY_PLAYER_DATA { get; private set; }
    public BasePlayerData? OpponentData { get; private set; }

    void ResetTeams()
    {
        (_slots, Targets, TotalParticipantMembers, SELECTED_TARGET_LIST_INDEX, SELECTED_TARGET_SLOT_INDEX) = ([], [], [], 0, 0);
        _teamCharacterDataDictionary.Clear();
        _defenders.Clear();
    }

    public void SendMasterLeagueInfo(Action onResult) => MasterLeagueService.RequestMasterLeagueInfo((targets, members) =>
    {
        Targets = targets.FindAll(target => target.MemberIdx != GameService.memberIdx);
        TotalParticipantMembers = [.. members.OrderByDescending(one => one.Score).ThenByDescending(one => one.division_score).ThenBy(one => one.MemberIdx)];
        CurrentMyMasterLeagueScore = TotalParticipantMembers.Find(one => one.MemberIdx == GameService.memberIdx)?.Score ?? 0;
        SELECTED_TARGET_LIST_INDEX = Math.Clamp(SELECTED_TARGET_LIST_INDEX, 0, Math.Max(0, Targets.Count - 1));
        onResult();
    });

    /// <summary>Who defends for a target.</summary>
    public void GetDefenders(MasterLeagueTargetInfo target, Action<List<BasePlayerData>> onResult)
    {
        if (_defenders.TryGetValue(target.MemberIdx, out var known))
        {
            onResult(known);
            return;
        }

        MasterLeagueService.RequestMatchInfo(target.MemberIdx, IsFinal, profiles =>
            onResult(_defenders[target.MemberIdx] = [.. profiles.Select(profile => new BasePlayerDataBuilder(profile).Build()).OfType<BasePlayerData>()]));
    }

    public void ParseMemberPresetInfoList(List<MasterLeagueMemberPresetInfo>? slots) =>
        _slots = [.. (slots ?? []).Select(slot => new MasterLeagueTeamCharacterInfoViewModel(slot)).OrderBy(slot => slot.slotIndex)];

    /// <summary>Places of a team, also free ones.</summary>
    public List<MasterLeagueTeamCharacterInfoViewModel> GetTeam(eTeamType team) => _slots.FindAll(slot => slot.TeamType == team);

    public MasterLeagueTeamCharacterInfoViewModel? FindTeamViewModel(eTeamType team, int characterId) => _slots.Find(slot => slot.TeamType == team && slot.CharacterId == characterId);

    public bool IsTeamCharacter(eTeamType team, int characterID) => FindTeamViewModel(team, characterID) != null;

    public int GetMyTeamCharacterCount(eTeamType team) => GetTeam(team).Count(slot => slot.IS_SETTED);

    /// <summary>Attacks that are left today, of a boxer and of the team.</summary>
    public int GetAttackTeamCharacterRemainAttackCount(int characterID) => FindTeamViewModel(eTeamType.ATTACK, characterID) is { IS_USED: false } ? 1 : 0;

    public int RemainAttacks => GetTeam(eTeamType.ATTACK).Count(slot => slot is { IS_SETTED: true, IS_USED: false });

    /// <summary>The attack of the day on a target; none before it.</summary>
    public MasterLeagueTeamCharacterInfoViewModel? GetTargetUser(long targetMemberIndex) => _slots.Find(slot => slot.TargetMemberId == targetMemberIndex);

    /// <summary>The boxer as he fights in this season.</summary>
    public void GetTeamCharacterData(eTeamType team, int characterID, Action<BasePlayerData?> output)
    {
        if (FindTeamViewModel(team, characterID) is not { } slot)
            output(null);
        else if (_teamCharacterDataDictionary.TryGetValue((team, characterID), out var known))
            output(known);
        else
            MasterLeagueService.RequestMemberPresetMatchData(slot, profile =>
            {
                if (profile != null && new BasePlayerDataBuilder(profile).Build() is { } boxer)
                    _teamCharacterDataDictionary[(team, characterID)] = boxer;
                output(_teamCharacterDataDictionary.GetValueOrDefault((team, characterID)));
            });
    }

    /// <summary>Puts a boxer into a team, or takes him out.</summary>
    public void SendChangeTeamCharacter(eTeamType team, int characterID, Action onResult)
    {
        var own = FindTeamViewModel(team, characterID);
        if ((own ?? GetTeam(team).Find(slot => !slot.IS_SETTED)) is { } slot)
            MasterLeagueService.RequestMemberPresetInfoSet(own == null ? characterID : 0, slot, onResult);
    }

    /// <summary>Both boxers come first: a match that has begun can't wait for them.</summary>
    public void SendMatchStart(int myCharacterID, Action<bool> onResult) => GetTeamCharacterData(eTeamType.ATTACK, myCharacterID, own =>
    {
        if (own == null || SelectedTarget is not { } target)
        {
            onResult(false);
            return;
        }

        GetDefenders(target, defenders =>
        {
            if (defenders.ElementAtOrDefault(SELECTED_TARGET_SLOT_INDEX) is not { } opponent)
            {
                onResult(false);
                return;
            }

            MasterLeagueService.RequestMatchStart(myCharacterID, opponent, isSuccess =>
            {
                if (isSuccess)
                {
                    (MY_PLAYER_DATA, OpponentData) = (own, opponent);
                    StopStateRemainTimer();
                }
                onResult(isSuccess);
            });
        });
    });
}
