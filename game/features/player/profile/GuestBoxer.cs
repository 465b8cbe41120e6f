namespace Game.Features.Player.Profile;

/// <summary>Somebody else's boxer, where the player's own usually stands.</summary>
public static class GuestBoxer
{
    public static void Show(BasePlayerData player, string clip)
    {
        if (GameManager.player.OrNull() is not { } own || GameManager.enemy.OrNull() is not { } guest)
            return;

        new CharacterApplyDataBuilder().SetPlayerData(player).Build(guest);
        (guest.transform.position, guest.transform.rotation) = (own.transform.position, own.transform.rotation);
        (own.sceneObject.active, guest.sceneObject.active) = (false, true);
        guest.Idle(clip);
    }

    /// <summary>The player's own stands there again, unless the next place does without him. Where a match comes next, its opponent is there already.</summary>
    public static void Leave()
    {
        GameManager.enemy.OrNull()?.sceneObject.active = GameManager.curGameMode?.isShowEnemy == true;
        GameManager.player.OrNull()?.sceneObject.active = GameManager.curGameMode?.isShowPlayer != false;
    }
}
