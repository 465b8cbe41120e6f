namespace Game.Match.Hud;

/// <summary>
/// Tells a new player how to punch, by finger and by key. What he has done himself is ticked off; whoever threw all three never sees
/// it again.
/// </summary>
public sealed class PunchGuide : SceneComponent
{
    const string KnownPunches = "Options/KnownPunches";

    static readonly AttackType[] _punches = [AttackType.Jab, AttackType.Hook, AttackType.Uppercut];

    /// <summary>A tick for each punch, in the order of <see cref="_punches"/>.</summary>
    public SceneObject[] ticks = [];

    /// <summary>A bit for each punch that the player knows.</summary>
    int _known;

    protected override void Enabled()
    {
        _known = CommonUtil.GetInt(KnownPunches, 0);
        InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnAttackBegin>(OnAttackBegin);
        Refresh();
    }

    protected override void Disabled() => InGameEventBusManager.Instance.RemoveEventSubscribe<eInGameEvent.OnAttackBegin>(OnAttackBegin);

    void OnAttackBegin(eInGameEvent.OnAttackBegin e)
    {
        if (e.Boxer.curAttack is not { } attack || !GameManager.IsPlayer(e.Boxer) || GameManager.autoMode)
            return;

        var punch = Array.IndexOf(_punches, attack.type);
        if (punch < 0 || (_known & 1 << punch) != 0)
            return;

        _known |= 1 << punch;
        CommonUtil.SetInt(KnownPunches, _known);
        Refresh();
    }

    void Refresh()
    {
        for (var i = 0; i < ticks.Length; i++)
            ticks[i].active = (_known & 1 << i) != 0;
        if (_known == (1 << _punches.Length) - 1)
            sceneObject.active = false;
    }
}
