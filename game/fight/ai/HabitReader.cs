namespace Game.Fight.Ai;

/// <summary>
/// What a boxer learns of the other while they fight: whether his punches follow a rhythm, whether he leans away blindly, and whether he only waits for
/// something heavy to answer. It hears what the other does; how much it makes of that depends on how good the boxer is.
/// </summary>
public sealed class HabitReader
{
    /// <summary>So many dodges where no punch comes are no habit yet, and so many are soon forgotten.</summary>
    const int Habit = 3, Known = 8;

    /// <summary>Punches of one rhythm that nobody throws by chance.</summary>
    const int Plan = 10;

    /// <summary>Seconds after a jab that landed in which a hook finds him, unless he is used to it: a jab opens the way.</summary>
    const float Daze = 0.4f;

    /// <summary>Seconds within which a punch is the answer to the one that was dodged, and after which somebody who only answers is known for it.</summary>
    const float Answer = 1.5f, Patience = 7;

    /// <summary>What an answer to his punch teaches him, and what a heavy punch that lands or a jab makes him forget.</summary>
    const float Lesson = 0.34f, Success = 0.5f, Courage = 0.12f;

    /// <summary>Each thing that he decides has one of its own, since they remember their last answers.</summary>
    readonly FilteredRandomChance _expects = new(), _meetsHim = new(), _seesHimWait = new(), _seesWhy = new();

    readonly PunchRhythm _rhythm = new();
    float _led, _slipped = float.MinValue, _jabbed = float.MinValue;
    int _idleDodges;

    /// <summary>How much he fears for his heavy punches, 0 to 1: they were slipped and answered.</summary>
    float _wariness;

    /// <summary>The other has just slipped a punch: what he throws now is the answer.</summary>
    public bool IsAnswering => Clock.time - _slipped <= Answer;

    /// <summary>The other dodges where no punch comes, again and again.</summary>
    public bool LeansBlindly => _idleDodges > Habit;

    /// <summary>The other only waits for a heavy punch to dodge and to answer, or leans away blindly, time and again, in the hope of one.</summary>
    bool Waits => Clock.time - _led > Patience || _idleDodges >= Known - 1;

    /// <summary>The other has waited, or kept to his rhythm, for so long that he will hardly do anything else.</summary>
    bool HasOnePlan => Waits || _rhythm.Length >= Plan;

    // ---- what he hears ----

    /// <summary>Nobody has led yet.</summary>
    public void StartRound() => _led = Clock.time;

    /// <summary>The other begins a punch. An answer belongs to no rhythm: who leads with jabs alone is known for it, whatever he answers.</summary>
    public void HearPunch(AttackType punch)
    {
        if (IsAnswering)
            return;
        _led = Clock.time;
        _rhythm.Add(isHeavy: punch != AttackType.Jab);
    }

    /// <summary>The other leans away.</summary>
    /// <param name="seesPunch">There was one to be seen.</param>
    public void HearDodge(bool seesPunch) => _idleDodges = Math.Clamp(_idleDodges + (seesPunch ? -1 : 1), 0, Known);

    /// <summary>A punch went past the other.</summary>
    public void HearSlip() => _slipped = Clock.time;

    /// <summary>A punch of the other found him.</summary>
    /// <param name="isAnswer">Out of the dodge.</param>
    public void HearHit(AttackType punch, bool isAnswer)
    {
        if (punch == AttackType.Jab)
            _jabbed = Clock.time;
        if (isAnswer)
            _wariness = Math.Min(1, _wariness + Lesson);
    }

    /// <summary>His own punch found the other.</summary>
    public void HearSuccess(AttackType punch)
    {
        if (!HasOnePlan)
            _wariness = Math.Max(0, _wariness - (punch == AttackType.Jab ? Courage : Success));
    }

    public void Forget()
    {
        (_idleDodges, _wariness) = (0, 0);
        _rhythm.Reset();
    }

    // ---- what he makes of it ----

    /// <summary>The next punch of a rhythm comes as no surprise.</summary>
    /// <param name="sight">How well he sees such a punch.</param>
    public bool ExpectsPunch(float sight) => _rhythm.IsKnown && _expects.Next(sight);

    /// <summary>A jab has just opened the way for this hook, and he is not used to it.</summary>
    /// <param name="headStart">Seconds that it has behind it already.</param>
    public bool IsSurprisedBy(AttackType punch, float headStart) => punch == AttackType.Hook && !_rhythm.IsKnown && Clock.time - headStart - _jabbed < Daze;

    /// <summary>He strikes at once where the other leans.</summary>
    /// <param name="insight">How surely he sees through a habit: the better he counters himself.</param>
    public bool MeetsDodge(float insight) => LeansBlindly && _meetsHim.Next(insight);

    /// <summary>Nothing heavy for somebody who waits for it, or has answered it before.</summary>
    public bool KeepsToJabs(float insight) => Waits && _seesHimWait.Next(insight) || SeesWhy(insight);

    /// <summary>Not even out of a combination.</summary>
    public bool BreaksCombination(float insight) => HasOnePlan && SeesWhy(insight);

    /// <summary>He has paid for his heavy punches, and knows what for.</summary>
    bool SeesWhy(float insight) => _wariness > 0 && _seesWhy.Next(Math.Min(0.9f, _wariness * (0.3f + insight)));
}
