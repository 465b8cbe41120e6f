namespace Game.Features.Gym.Club;

/// <summary>The boxer and his partner side by side, after a training of both.</summary>
public sealed class HealthClubPartnerNodeController
{
    /// <summary>Units: they stand left of the sheet.</summary>
    const float Middle = -6, Apart = 4.5f, Behind = 6;

    Routine? _stands;
    (Vector3 place, Quaternion turn)? _home;

    public void InitPlayers(int charID, int partnerID)
    {
        if (GameManager.player.OrNull() is not { } player || GameManager.enemy.OrNull() is not { } partner || AccountDataManager.UserData is not { } owner)
            return;

        SparringCharacterController.Dress(owner, partner, charID, partnerID);
        _home ??= (player.transform.localPosition, player.transform.localRotation);
        player.Idle("Victory");
        partner.Idle("Rest");
        _stands = player.StartRoutine(Stand(player, partner));
    }

    public void ResetPlayerPos()
    {
        if (GameManager.player.OrNull() is not { } player || _home is not { } home)
            return;

        player.StopRoutine(_stands);
        (player.transform.localPosition, player.transform.localRotation, _home) = (home.place, home.turn, null);
        player.ResetIdleAnimation();
        AccountDataManager.InitViewCharacter();
    }

    /// <summary>A place that comes in only now puts them elsewhere.</summary>
    static IEnumerator Stand(Character player, Character partner)
    {
        while (true)
        {
            foreach (var (boxer, side) in new[] { (player, -1), (partner, 1) })
                (boxer.transform.position, boxer.transform.rotation) = (new(Middle + side * Apart, 0, Behind), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI));
            yield return null;
        }
    }
}
