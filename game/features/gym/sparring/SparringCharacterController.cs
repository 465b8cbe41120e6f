namespace Game.Features.Gym.Sparring;

/// <summary>Two boxers at work behind the sparring screen: the leader, and another of the player's or, while he has none, somebody of the gym.</summary>
public sealed class SparringCharacterController
{
    /// <summary>Who comes when the player has one boxer only.</summary>
    public const int Guest = 1036;

    /// <summary>Trunks and boots in which nobody takes him for the player's boxer.</summary>
    static readonly int[] _guestClothes = [404, 502];

    /// <summary>They stand between the ways and the sheet.</summary>
    const float Middle = -0.8f, Apart = 5.4f, Behind = 12;

    /// <summary>What one does, and how the other takes it.</summary>
    static readonly (string attack, string answer, float seconds)[] _exchanges =
    [
        ("Jab_L", "Hit_Jab", 0.55f), ("Jab_R", "Block_Hit", 0.9f), ("Hook_L", "Evade_L", 1.1f), ("Jab_L", "Block_Hit", 0.5f), ("Jab_R", "Hit_Jab", 0.6f),
        ("Hook_R", "Hit_Hook_R", 1.2f), ("Uppercut_R", "Evade_B", 1.3f),
    ];

    (Vector3 place, Quaternion turn) _home;
    Routine? _routine;

    /// <param name="defenderId">0 for somebody of the gym.</param>
    public void Begin(int attackerId, int defenderId)
    {
        if (GameManager.player is not { } player || GameManager.enemy is not { } partner || AccountDataManager.UserData is not { } owner)
            return;

        End();
        Dress(owner, partner, attackerId, defenderId);
        _home = (player.transform.localPosition, player.transform.localRotation);
        _routine = player.StartRoutine(Box(player, partner));
    }

    public void End()
    {
        if (_routine == null || GameManager.player is not { } player)
            return;

        player.StopRoutine(_routine);
        _routine = null;
        (player.transform.localPosition, player.transform.localRotation) = _home;
        player.ResetIdleAnimation();
        AccountDataManager.InitViewCharacter();
    }

    static void Place(Character boxer, float x, float turn) =>
        (boxer.transform.position, boxer.transform.rotation) = (new(Middle + x, 0, Behind), Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180));

    /// <summary>Makes the two boxers of the scene those who spar.</summary>
    /// <param name="defenderId">0 for somebody of the gym.</param>
    public static void Dress(PlayerAccountData owner, Character partner, int attackerId, int defenderId)
    {
        AccountDataManager.InitViewCharacter(attackerId);
        if (defenderId > 0)
            new CharacterApplyDataBuilder().SetPlayerData(owner, defenderId).Build(partner);
        else
            Dress(partner, Guest);
    }

    static void Dress(Character boxer, int id)
    {
        var owner = new BasePlayerDataBuilder(new MatchUserProfile { Character_preset_data = new() { Character_id = id, Main = true },
            Costumes = [.. _guestClothes.Select(costume => new InventoryItem { id = costume })] }).Build();
        if (owner != null)
            new CharacterApplyDataBuilder().SetPlayerData(owner).Build(boxer);
    }

    static IEnumerator Box(Character player, Character partner)
    {
        const float Fade = 0.1f;
        for (var n = 0; ; n++)
        {
            // They take turns.
            var (attack, answer, seconds) = _exchanges[n % _exchanges.Length];
            var (first, second) = n / 3 % 2 == 0 ? (player, partner) : (partner, player);
            first.animationHelper?.Play(attack, Fade);
            yield return Wait(0.2f);
            second.animationHelper?.Play(answer, Fade);
            yield return Wait(seconds);
            first.animationHelper?.Play("Idle", Fade);
            second.animationHelper?.Play("Idle", Fade);
            yield return Wait(0.35f);
        }

        // A place that comes in only now puts them elsewhere.
        IEnumerator Wait(float left)
        {
            for (; left > 0; left -= Clock.delta)
            {
                Place(player, -Apart, 90);
                Place(partner, Apart, 270);
                yield return null;
            }
        }
    }
}
