namespace Bouts;

/// <summary>What each move of a player brought him, by the moment in which he made it: each has one in which it is the best.</summary>
/// <param name="all">Bouts that count together have one of them in common.</param>
sealed class Moments(Dictionary<string, Moments.Tally>? all = null)
{
    /// <summary>Points dealt and taken until the next move.</summary>
    public sealed record Tally(int Thrown, int Landed, int Held, int Broken, float Dealt, float Taken)
    {
        public static Tally operator +(Tally a, Tally b) =>
            new(a.Thrown + b.Thrown, a.Landed + b.Landed, a.Held + b.Held, a.Broken + b.Broken, a.Dealt + b.Dealt, a.Taken + b.Taken);
    }

    /// <summary>What became of his hooks and uppercuts, and how long they were to be seen. Those that never came are feints.</summary>
    public sealed record Reading(int Begun, int Slipped, int Held, int Landed, float Seconds)
    {
        public static Reading operator +(Reading a, Reading b) =>
            new(a.Begun + b.Begun, a.Slipped + b.Slipped, a.Held + b.Held, a.Landed + b.Landed, a.Seconds + b.Seconds);

        public override string ToString() =>
            $"{Percent(Slipped)} % slipped, {Percent(Held)} % held, {Percent(Landed)} % landed, the others were feints or stopped; {1000 * Seconds / Math.Max(1, Begun):0} ms to see them";

        int Percent(int count) => 100 * count / Math.Max(1, Begun);
    }

    const float JustNow = 0.4f;

    const string Clinch = "Clinch", MegaPunch = "Mega punch";

    static readonly Tally _none = new(0, 0, 0, 0, 0, 0);

    AttackAttribute? _punch, _his;
    string _now = "";
    float _before, _jabbed = float.MinValue;
    bool _isListening, _isMega, _isClinching;

    public Dictionary<string, Tally> All { get; } = all ?? [];

    /// <summary>Points of defence in the whole bout.</summary>
    public float Dealt { get; private set; }
    public float Taken { get; private set; }

    /// <summary>The part of it that came by hooks and uppercuts: those can be read.</summary>
    public float TakenReadable { get; private set; }

    /// <summary>The share of a boxer's defence that one critical hit took away, at most: no bout should be a matter of luck.</summary>
    public float Luckiest { get; private set; }

    public Reading Heavy { get; private set; } = new(0, 0, 0, 0, 0);

    public void Watch()
    {
        if (GameManager.player is not { } me || GameManager.enemy is not { } him)
            return;
        if (!_isListening)
            InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnAttackResult>(e => Count(e.Result));
        _isListening = true;

        if (him.attackAttribute != _his && him.curAttack is { } his)
        {
            _his = him.attackAttribute;
            if (his.type != AttackType.Jab)
                Heavy += new Reading(1, 0, 0, 0, him.hitBeginDelay);
        }
        if (me.attackAttribute != _punch && me.curAttack is { } punch)
        {
            _punch = me.attackAttribute;
            var isCounter = me.CheckPrevState(BoxerState.Evade) && me.isSuccessEvade;
            Begin(isCounter ? $"{punch.type}, after a dodge"
                : Clock.time - _jabbed < JustNow ? $"{punch.type}, behind a jab that landed"
                : $"{punch.type}, the other {Doing(him)}");
        }
        if (me.isClinching && !_isClinching)
            Begin(Clinch);
        _isClinching = me.isClinching;

        // Its blows are no punches: they count by what the other has lost when it is over.
        if (me.IsPlayingMegaPunch && !_isMega)
        {
            Begin(MegaPunch);
            _before = him.curDP;
        }
        else if (_isMega && !me.IsPlayingMegaPunch)
            Add(MegaPunch, _none with { Dealt = Math.Max(0, _before - him.curDP) });
        _isMega = me.IsPlayingMegaPunch;
    }

    static string Doing(Character him) => him.curState switch
    {
        BoxerState.Attack when him.attackState == AttackState.Begin => "strikes",
        BoxerState.Attack => "has struck",
        BoxerState.Block => "guards",
        BoxerState.Idle => "is free",
        BoxerState.Evade => "dodges",
        _ => "is hit or open",
    };

    void Begin(string moment)
    {
        _now = moment;
        Add(moment, _none with { Thrown = 1 });
    }

    void Add(string moment, Tally more) => All[moment] = All.GetValueOrDefault(moment, _none) + more;

    void Count(AttackResult it)
    {
        var isMine = GameManager.IsPlayer(it.hitter);
        if (it.isCritical && !it.isMegaPunchAttack)
            Luckiest = Math.Max(Luckiest, it.damageDP / it.target.maxHP);
        if (isMine)
            Dealt += it.damageDP;
        else
            (Taken, TakenReadable) = (Taken + it.damageDP, TakenReadable + (!it.isMegaPunchAttack && it.hitter.curAttack is { type: not AttackType.Jab } ? it.damageDP : 0));
        if (!isMine && !it.isMegaPunchAttack && it.hitter.curAttack is { type: AttackType.Hook or AttackType.Uppercut })
            Heavy += new Reading(0, it.isMiss ? 1 : 0, GameLogicFunc.Damage.CheckBlock(it.type) ? 1 : 0, it.type is AttackResultType.Hit or AttackResultType.Damaged ? 1 : 0, 0);
        if (isMine && it.type is AttackResultType.Hit or AttackResultType.Damaged && it.hitter.curAttack?.type == AttackType.Jab)
            _jabbed = Clock.time;
        if (_now.Length == 0 || _isMega)
            return;
        Add(_now, !isMine ? _none with { Taken = it.damageDP } : _none with
        {
            Dealt = it.damageDP,
            Landed = it.type is AttackResultType.Hit or AttackResultType.Damaged ? 1 : 0,
            Held = it.type is AttackResultType.Block or AttackResultType.PerfectBlock ? 1 : 0,
            Broken = it.type == AttackResultType.BlockBreak ? 1 : 0,
        });
    }

    public static void Tell(IEnumerable<Dictionary<string, Tally>> bouts)
    {
        Console.WriteLine("move                                 thrown  lands  held  breaks guard  dealt  taken");
        foreach (var rows in bouts.SelectMany(all => all).GroupBy(pair => pair.Key).OrderBy(rows => rows.Key, StringComparer.Ordinal))
        {
            var it = rows.Aggregate(_none, (sum, pair) => sum + pair.Value);
            var became = rows.Key is Clinch or MegaPunch ? $"{"-",4}   {"-",3}   {"-",10}  "
                : $"{100 * it.Landed / it.Thrown,4} % {100 * it.Held / it.Thrown,3} % {100 * it.Broken / it.Thrown,10} %";
            Console.WriteLine($"{rows.Key,-36} {it.Thrown,6} {became}  {it.Dealt / it.Thrown,6:0} {it.Taken / it.Thrown,6:0}");
        }
    }
}
