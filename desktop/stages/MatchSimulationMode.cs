using Engine;

namespace Desktop;

/// <summary>Brings recorded boxers into the ring two by two, and in a tournament the winners as well.</summary>
sealed class MatchSimulationMode(List<NewReplayData> records, bool isTournament)
{
    /// <summary>Matches still to fight, and winners who wait for somebody.</summary>
    readonly Queue<NewReplayData> simulations = new(records);
    readonly Queue<MatchUserProfile> winners = new();

    NewReplayData? currentSimulation;

    public (Corner, Corner) NextSimulation()
    {
        if (simulations.TryDequeue(out var next))
            currentSimulation = next;
        return (CornerOf(GetUserProfile(player: true)), CornerOf(GetUserProfile(player: false)));
    }

    /// <summary>False once nobody is left to fight.</summary>
    public bool OnEndGame()
    {
        var (winner, loser) = (GetUserProfile(GameManager.isPlayerWin), GetUserProfile(!GameManager.isPlayerWin));
        Log.Info($"{NameOf(winner)} beats {NameOf(loser)}{(GameManager.isKO ? " by knock-out" : "")}, round {GameManager.currentRoundCount}");
        if (isTournament)
            winners.Enqueue(winner);
        if (winners.Count >= 2)
            simulations.Enqueue(new(winners.Dequeue(), winners.Dequeue(), ""));
        return simulations.Count > 0;
    }

    MatchUserProfile GetUserProfile(bool player) => player ? currentSimulation!.playerProfile! : currentSimulation!.enemyProfile!;

    /// <summary>Fights as those do who have as many trophies.</summary>
    static Corner CornerOf(MatchUserProfile profile) =>
        Corner.Of(profile, AiManager.instance.GetOnlineAi((int)profile.SCORE)) with { Trophies = (int)profile.SCORE };

    static string NameOf(MatchUserProfile profile) => profile.UserName is { Length: > 0 } name ? name : $"Boxer {profile.Character_preset_data?.Character_id}";
}
