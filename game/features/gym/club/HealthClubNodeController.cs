namespace Game.Features.Gym.Club;

/// <summary>Shows the boxer at work on one of the machines, in the hall behind the screen.</summary>
/// <param name="aside">Units to the left of where boxers stand: the sheet needs the room beside.</param>
public sealed class HealthClubNodeController(float aside)
{
    const float ToTheRight = 90, ToTheCamera = 180;

    /// <summary>What he does on each.</summary>
    static readonly Dictionary<string, string[]> _moves = new()
    {
        ["HeavyBag"] = ["Hook_L", "Hook_R"], ["SpeedBall"] = ["Jab_L", "Jab_R"], ["DoubleBag"] = ["Jab_L", "Hook_R"], ["Medicine"] = ["Hit_Body", "Block_Hit"],
        ["Treadmill"] = ["Evade_L", "Evade_R"], ["Ladder"] = ["Evade_L", "Evade_R"], ["Ropes"] = ["Uppercut_L", "Uppercut_R"], ["Barbell"] = ["Victory"],
    };

    SceneObject? _machine;
    Routine? _work;
    (Vector3 place, Quaternion turn)? _home;

    /// <param name="serverData">As it was: one that breaks only now is whole while he works on it.</param>
    public void Init(int charId, SportingGoods serverData)
    {
        if (GameManager.player.OrNull() is not { } boxer || GymTable.Instance.GetTrainingGoodsData(serverData.goods_id, serverData.goods_level) is not { } row)
            return;

        AccountDataManager.InitViewCharacter(charId);
        var middle = SetPlayerPos(boxer, row.KindEnum == "Barbell" ? ToTheCamera : ToTheRight);
        _machine.OrNull()?.Destroy();
        _machine = AssetLoader.Load<SceneObject>(serverData.durability > 0 ? row.GoodsProp : row.GoodsPropBroken)?.Copy(boxer.transform.parent, row.KindEnum);
        if (_machine is { } machine)
            (machine.transform.position, machine.transform.rotation) = (middle, Quaternion.Identity);
        boxer.StopRoutine(_work);
        _work = boxer.StartRoutine(Work(boxer, _moves.GetValueOrDefault(row.KindEnum, ["Idle"])));
    }

    /// <summary>He stands there without a machine.</summary>
    public void InitPlayer(int charId, string anim)
    {
        _machine.OrNull()?.Destroy();
        if (GameManager.player.OrNull() is not { } boxer)
            return;

        AccountDataManager.InitViewCharacter(charId);
        boxer.StopRoutine(_work);
        SetPlayerPos(boxer, ToTheCamera);
        boxer.Idle(anim);
    }

    public void Leave()
    {
        _machine.OrNull()?.Destroy();
        if (GameManager.player.OrNull() is not { } boxer || _home is not { } home)
            return;

        boxer.StopRoutine(_work);
        (boxer.transform.localPosition, boxer.transform.localRotation, _home) = (home.place, home.turn, null);
        boxer.ResetIdleAnimation();
        AccountDataManager.InitViewCharacter();
    }

    Vector3 SetPlayerPos(Character boxer, float turn)
    {
        _home ??= (boxer.transform.localPosition, boxer.transform.localRotation);
        boxer.transform.localPosition = _home.Value.place;
        boxer.transform.position -= new Vector3(aside, 0, 0);
        boxer.transform.rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180);
        return boxer.transform.position;
    }

    /// <summary>One move after the other.</summary>
    public static IEnumerator Work(Character boxer, string[] moves)
    {
        for (var n = 0; ; n++)
        {
            boxer.animationHelper?.Play(moves[n % moves.Length]);
            yield return new WaitFor.Seconds(0.5f);
        }
    }
}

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
