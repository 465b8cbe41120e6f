namespace Game.Model;

public sealed partial class AccountDataManager
{
    /// <summary>Shows one of the player's boxers outside matches; 0 stands for his main one.</summary>
    public static void InitViewCharacter(int chID = 0)
    {
        if (UserData is not { } player || GameManager.player.OrNull() is not { } boxer)
            return;

        var id = chID == 0 ? player.MainCharacterID : chID;
        if (player.GetCharacterData(id) == null)
            return;

        new CharacterApplyDataBuilder().SetPlayerData(player, id).Build(boxer);
        boxer.ApplyStance();
    }

    /// <summary>What he wears changed. He stays who he is: a match may want another one than the leader, or lend the player somebody.</summary>
    public static void RefreshViewCharacter()
    {
        if (GameManager.player.OrNull()?.characterData is { } shown && shown.Owner == UserData)
            InitViewCharacter(shown.ID);
    }
}
