using static Game.Telemetry.LogBase.ActionName;

namespace Game.Features.Guides.Intro;

/// <summary>
/// One lesson of the first bout: a card says what to do, the partner gives the occasion, and the player does it a few times. Punches that
/// he shall answer come slowly, with an arrow at the right button.
/// </summary>
public sealed class IntroLesson : TutorialBase
{
    public enum eDeed { Jab, Straight, Hook, Evade, Guard, MegaPunch, Clinch }

    /// <summary>Seconds before a punch lands in which an evade slips it.</summary>
    const float Notice = 0.4f;

    /// <summary>Seconds without the deed after which the card points at its keys, and after which the coach lets it be.</summary>
    const float Patience = 15, Enough = 40;

    /// <summary>What the analytics call the lessons, in the order of their deeds.</summary>
    static readonly LogBase.ActionName[] _steps =
        [TUTORIAL_CONTROL_JAB_L, TUTORIAL_CONTROL_JAB_R, TUTORIAL_CONTROL_HOOK, TUTORIAL_CONTROL_C7, TUTORIAL_CONTROL_G1, TUTORIAL_CONTROL_C12];

    readonly InGameEars _ears = new();

    SceneObject? _card, _arrow;
    int _count;
    float _waitsSince;

    public eDeed deed;
    public int times = 2;

    /// <summary>Template and text of the card.</summary>
    public string card = "", text = "";

    /// <summary>What the coach calls after a fault; without one he keeps silent.</summary>
    public string again = "";

    /// <summary>The button to press. Arrows for evades stand at both sides.</summary>
    public string arrowAt = "";

    /// <summary>What the partner throws in turn, with a rest in between.</summary>
    public CommandID[] attacks = [];
    public float pause = 1.2f;

    /// <summary>Seconds for which the lesson still shows when it is done.</summary>
    public float rest = 1;

    /// <summary>Speed of the match while his punch comes.</summary>
    public float speed = 1;

    static IntroTutorialManager lessons => IntroTutorialManager.instance;

    protected override void Enabled()
    {
        (_count, _waitsSince) = (0, Clock.time);
        _card = lessons.Attach("AtLesson", card);
        lessons.SetMissionObject(_card, text);
        lessons.ProgressMission(0, times);
        if (arrowAt.Length > 0 && deed != eDeed.Evade)
            PointAt(arrowAt);
        if (deed == eDeed.MegaPunch)
        {
            _ears.On<eInGameEvent.OnRageEnd>(_ => StartRoutine(Enrage()));
            StartRoutine(Enrage());
        }

        _ears.On<eInGameEvent.OnAttackBegin>(e => OnAttackBegin(e.Boxer));
        _ears.On<eInGameEvent.OnAttackEnd>(_ => Calm());
        _ears.On<eInGameEvent.OnAttackResult>(e => OnAttackResult(e.Result));
        _ears.On<eInGameEvent.OnEvadeSuccess>(e => OnEvade(e.Boxer));
        _ears.On<eInGameEvent.OnClinchSuccess>(e => Check(eDeed.Clinch, e.Boxer));
        _ears.On<eInGameEvent.OnDown>(_ => Check(eDeed.MegaPunch, GameManager.GetOpponent(GameManager.downPlayer)));
        if (attacks.Length > 0)
            StartRoutine(Spar());
        StartRoutine(Help());
    }

    /// <summary>One blow shall be enough for the last lesson, although the partner recovers all the time.</summary>
    protected override void EachFrame()
    {
        // Else only blows would open it.
        if (deed == eDeed.Clinch && _count < times && GameManager.player is { isClinchEnabled: false } player)
            player.clinchSystem?.SetEnable(true);
        if (deed == eDeed.MegaPunch && _count < times && GameManager.enemy is { curDP: > 1 } partner)
            partner.curDP = 1;
    }

    protected override void Disabled()
    {
        _ears.Clear();
        if (lessons == null)
            return;

        Calm();
        lessons.DetachUI();
    }

    void OnAttackBegin(Character boxer)
    {
        if (!GameManager.IsPlayer(boxer) && _count < times)
            StartRoutine(Announce(boxer));
    }

    void OnEvade(Character boxer)
    {
        Calm();
        Check(eDeed.Evade, boxer);
    }

    void OnAttackResult(AttackResult result)
    {
        if (result.type == AttackResultType.Miss)
            return;
        if (!GameManager.IsPlayer(result.hitter))
        {
            if (result.isBlock)
                Check(eDeed.Guard, result.target);
            else if (deed is eDeed.Guard or eDeed.Evade)
                Say(again);
            return;
        }

        if (result.hitter.curAttack is not { } punch)
            return;
        if (punch.type == AttackType.Jab)
            Check(punch.side == SideType.Left ? eDeed.Jab : eDeed.Straight, result.hitter);
        else if (punch.type == AttackType.Hook)
            Check(eDeed.Hook, result.hitter);
    }

    void Check(eDeed done, Character? boxer)
    {
        if (!GameManager.IsPlayer(boxer) || _count >= times)
            return;
        if (done != deed)
        {
            Say(again);
            return;
        }

        lessons.ProgressMission(++_count, times);
        _waitsSince = Clock.time;
        if (_count < times)
            return;

        if (!lessons.isPractice)
            LogManager.UserAction(_steps[(int)deed]);
        _arrow.OrNull()?.Destroy();
        Sounds.Play("UI_Reward_1");
        Say($"Tutorial_Praise_{RandomSource.looks.Range(1, 4)}");
        StartRoutine(GoOn());
    }

    /// <summary>The partner's punch is over.</summary>
    void Calm()
    {
        GameManager.ResetTimeScale();
        if (deed == eDeed.Evade)
            _arrow.OrNull()?.Destroy();
    }

    void PointAt(string place)
    {
        _arrow.OrNull()?.Destroy();
        _arrow = lessons.Attach(place, "prefabs/ui/uiitems/LessonArrow");
    }

    void Say(string stringID)
    {
        if (stringID.Length > 0)
            _card.OrNull()?.GetBelow<UIInGameDialogController>()?.Show(StringTable.Instance.GetItem(stringID));
    }

    /// <summary>Whoever moves too early has come back when the punch arrives.</summary>
    IEnumerator Announce(Character partner)
    {
        while (partner.hitBeginTime - Clock.time > Notice)
            yield return null;
        if (!partner.CheckAttackState(AttackState.Begin))
            yield break;

        GameManager.SetTimeScale(speed);
        if (deed == eDeed.Evade)
            PointAt(arrowAt + (partner.curAttack?.side == SideType.Left ? "Right" : "Left"));
    }

    IEnumerator Enrage()
    {
        while (GameManager.player is not { isDown: false, IsPlayingMegaPunch: false })
            yield return null;
        if (_count == times)
            yield break;

        GameManager.player.ProcForceGauge(1);
        BoxerHud.Tell(hud => hud.SetMegaPunchButton());
    }

    /// <summary>Nobody gets stuck in a lesson.</summary>
    IEnumerator Help()
    {
        while (Clock.time - _waitsSince < Patience)
            yield return null;
        if (_count >= times)
            yield break;

        Say("Tutorial_Patience");
        _card.OrNull()?.Get<MissionGuideItem>()?.PointAtKeys();
        while (Clock.time - _waitsSince < Enough)
            yield return null;
        if (_count >= times)
            yield break;

        _count = times;
        Say("Tutorial_Later");
        StartRoutine(GoOn());
    }

    IEnumerator GoOn()
    {
        yield return new WaitFor.Seconds(rest);
        lessons.Next();
    }

    IEnumerator Spar()
    {
        for (var i = 0; _count < times; i++)
        {
            yield return new WaitFor.Seconds(pause);
            while (GameManager.enemy is not { curState: BoxerState.Idle } || GameManager.player is { curState: BoxerState.Hit })
                yield return null;
            if (_count < times)
                GameManager.enemy.Command(attacks[i % attacks.Length]);
        }
    }
}
