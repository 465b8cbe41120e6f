namespace Game.Features.Gym.Club;

/// <summary>Shows the boxer at work on one of the machines, in the hall behind the screen.</summary>
public sealed class HealthClubResultNodeController
{
    /// <summary>Units to the left of where boxers stand: the sheet needs the room beside.</summary>
    const float Aside = 7;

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

    public void Init(int charId, int goods)
    {
        if (GameManager.player.OrNull() is not { } boxer || HealthClubManager.instance.GetGoods(goods) is not { } item
            || GymTable.Instance.GetTrainingGoodsData(goods, item.goods_level) is not { } row)
            return;

        AccountDataManager.InitViewCharacter(charId);
        var middle = StandAside(boxer, row.KindEnum == "Barbell" ? ToTheCamera : ToTheRight);
        _machine.OrNull()?.Destroy();
        _machine = AssetLoader.Load<SceneObject>(item.durability > 0 ? row.GoodsProp : row.GoodsPropBroken)?.Copy(boxer.transform.parent, row.KindEnum);
        if (_machine is { } machine)
            (machine.transform.position, machine.transform.rotation) = (middle, Quaternion.Identity);
        boxer.StopRoutine(_work);
        _work = boxer.StartRoutine(Work(boxer, _moves.GetValueOrDefault(row.KindEnum, ["Idle"])));
    }

    /// <summary>He is done.</summary>
    public void InitPlayer(string anim)
    {
        _machine.OrNull()?.Destroy();
        if (GameManager.player.OrNull() is not { } boxer)
            return;

        boxer.StopRoutine(_work);
        StandAside(boxer, ToTheCamera);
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

    Vector3 StandAside(Character boxer, float turn)
    {
        _home ??= (boxer.transform.localPosition, boxer.transform.localRotation);
        boxer.transform.localPosition = _home.Value.place;
        boxer.transform.position -= new Vector3(Aside, 0, 0);
        boxer.transform.rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180);
        return boxer.transform.position;
    }

    static IEnumerator Work(Character boxer, string[] moves)
    {
        for (var n = 0; ; n++)
        {
            boxer.animationHelper?.Play(moves[n % moves.Length]);
            yield return new WaitFor.Seconds(0.5f);
        }
    }
}
