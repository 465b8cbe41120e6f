namespace Game.Features.Matches.Rival;

/// <summary>A boxer of the player as he fights in this cycle: as he was when it began.</summary>
public sealed class RivalLeagueCharacterViewModel(RivalLeagueCharacterInfo info)
{
    readonly SavedBoxer _saved = new(info.save_url);

    public int CharacterID => info.character_id;

    /// <summary>Calls back with none when he can't be had.</summary>
    public void GetCharacterData(Action<BasePlayerData?> output) => _saved.Get(output);
}
