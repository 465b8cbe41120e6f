namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    Routine? _corutineDownloadProfile;

    /// <summary>Keeps the player waiting while they come.</summary>
    WaitResponseItem? _WaitResponse;

    /// <summary>Defences that the player has looked at, by member.</summary>
    public Dictionary<long, ClanBattleDefenceInfoViewModel> DefenceInfoViewModelDictionary { get; } = [];

    /// <summary>Makes the three boxers of somebody known. The callback comes after a success only.</summary>
    /// <param name="currentData">As he is now, even if his defence was written down when the battle began.</param>
    public void SendClanBattleMatchingPresetInfo(long clanIndex, long memberIndex, bool currentData, ClanService.OnRequestClanMatchPlayerData? callback)
    {
        if (!DefenceInfoViewModelDictionary.TryGetValue(memberIndex, out var defence))
            DefenceInfoViewModelDictionary[memberIndex] = defence = new(memberIndex, clanIndex);
        if (!defence.IsNeedUpdatePresetData())
        {
            callback?.Invoke(null, defence.GetMatchUserProfile(0), defence.GetMatchUserProfile(1), defence.GetMatchUserProfile(2));
            return;
        }

        ClanService.RequestClanMatchPlayerData(clanIndex, memberIndex, currentData, (result, url1, url2, url3, profile1, profile2, profile3) =>
        {
            if (ClanBattleNetWorkErrorProcess(result))
                return;

            StopDownload();
            if ((url1 + url2 + url3).Length > 0)
                _corutineDownloadProfile = StartRoutine(GetUserProfile(defence, [url1, url2, url3], callback));
            else
            {
                defence.UpdatePresetData(profile1, profile2, profile3);
                callback?.Invoke(result, profile1, profile2, profile3);
            }
        });
    }

    /// <summary>Begins an attack.</summary>
    public static void SendClanBattleStart(int myCharacterID, long opponentClanIndex, long opponentMemberIndex, int opponentCharacterIndex, long opponentScore,
        List<SkillSlotItem>? opponentSkillSlots, ClanService.OnRequestClanMatchStart? callback)
    {
        var skills = new List<int>();
        CommonUtil.GetEquippedSkillIDAll(opponentSkillSlots, skills.Add);
        ClanService.RequestClanMatchStart(myCharacterID, opponentClanIndex, opponentMemberIndex, opponentCharacterIndex, opponentScore,
            skills.ElementAtOrDefault(0), skills.ElementAtOrDefault(1), skills.ElementAtOrDefault(2), (result, profile, habits) =>
            {
                if (!ClanBattleNetWorkErrorProcess(result))
                    callback?.Invoke(result, profile, habits);
            });
    }

    /// <param name="callback">With nothing won after a refusal, of which the player has read. Where no answer came, he has not.</param>
    public static void SendClanBattleResult(ClanMatchResultAnalytics battleResultAnalytics, ClanService.OnRequestClanMatchResult callback) =>
        ClanService.RequestClanMatchResult(battleResultAnalytics, (result, points, pointsAdded, coins, coinsAdded, rewards) =>
        {
            if (!result.isSuccess && result.errorTag != QuorinsResult.ErrorTag.CLIENT && !ClanRefusals.Tell(result))
                return;
            RewardService.ApplyReward(rewards);
            callback(result, points, pointsAdded, coins, coinsAdded, rewards);
        });

    /// <summary>Fetches boxers that were written down. Where one is missing, the server tells them as they are now.</summary>
    IEnumerator GetUserProfile(ClanBattleDefenceInfoViewModel viewModel, string[] urls, ClanService.OnRequestClanMatchPlayerData? callback)
    {
        _WaitResponse = new();
        var profiles = new MatchUserProfileHub?[urls.Length];
        for (var slot = 0; slot < urls.Length; slot++)
            if (urls[slot].Length > 0)
                yield return WWWUtil.DownloadUserProfileByAWS<MatchUserProfileHub>(urls[slot], profile => profiles[slot] = profile);

        EndDownload();
        if (profiles.Where((profile, slot) => urls[slot].Length > 0 && profile == null).Any())
        {
            SendClanBattleMatchingPresetInfo(viewModel.clanIndex, viewModel.clanMemberIndex, currentData: true, callback);
            yield break;
        }

        viewModel.UpdatePresetData(profiles);
        callback?.Invoke(null, profiles[0], profiles[1], profiles[2]);
    }

    void StopDownload()
    {
        StopRoutine(_corutineDownloadProfile);
        EndDownload();
    }

    void EndDownload()
    {
        _WaitResponse?.Dispose();
        (_corutineDownloadProfile, _WaitResponse) = (null, null);
    }
}
