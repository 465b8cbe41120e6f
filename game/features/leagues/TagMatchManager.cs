namespace Game.Features.Leagues;

/// <summary>Matches of two against two.</summary>
public sealed class TagMatchManager : MonoSingleton<TagMatchManager>
{
    public List<LaboratoryInfo> laboratories { get; private set; } = [];

    public List<TagMatchPlayerRewardInfo> rewards { get; private set; } = [];

    /// <summary>The season that the player looks at, and how he stands in it.</summary>
    public (LaboratoryInfo season, TagMatchPlayerInfo player)? CurrentUIInfo { get; set; }

    /// <summary>Takes the reward for playing once more, on the strength of the best score.</summary>
    public void RequestGameSweep(int seasonID, Action? callback)
    {
        var body = ServiceBase.GetInputJsonData();
        body["SEASON_ID"] = seasonID;
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.TagMatch.url_requestGameSweep, body, (result, _, answer) =>
        {
            if (!result.isSuccess)
            {
                UIPopupShortcut.CreateServerRequestFailed(result);
                return;
            }
            if (CurrentUIInfo is { } shown && answer?.ToObject<TagMatchPlayerInfo>("TAG_MATCH_PLAYER_INFO") is { } now)
                CurrentUIInfo = (shown.season, now);
            callback?.Invoke();
        });
    }

    public override void Init(Intent it)
    {
        laboratories = it.GetValue<List<LaboratoryInfo>>("BATTLELABORATORY_LIST") ?? [];
        rewards = it.GetValue<List<TagMatchPlayerRewardInfo>>("TAGMATCH_REWARD_LIST") ?? [];
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
