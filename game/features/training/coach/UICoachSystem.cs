using static Game.Features.Training.Coach.TrainingManager;
using CoachRow = Rules.Training.Coach;

namespace Game.Features.Training.Coach;

/// <summary>What the chosen coach has to say. While he works, he counts the time.</summary>
public sealed class UICoachSystem : SceneComponent
{
    CoachRow? _coach;

    /// <summary>What he was doing when he spoke last; none while he has to speak anew.</summary>
    CoachScriptState? _state;
    float textRefreshTimer;

    public UISprite _coachTexture = null!;
    public UILabel _coachTalk = null!, coach_name = null!;

    /// <summary>The bubble opens anew when somebody else speaks.</summary>
    public SceneObject _textBoxAnimation = null!;

    /// <summary>Behind somebody whom the player hasn't hired.</summary>
    public SceneObject _haloEffectObj = null!;

    static TrainingManager Manager => TrainingManager.instance;

    public void RefeshCoach(CoachRow coach)
    {
        var (before, state) = ((_coach, _state), Manager.StateOf(coach));
        (_coach, _state) = (coach, state);
        var isHired = state != CoachScriptState.NOT_EMPLOY;
        _coachTexture.SetSprite(coach.Img_Name);
        _coachTexture.color = isHired ? new(1, 1, 1, 1) : new(0, 0, 0, 1);
        _haloEffectObj.active = !isHired;
        coach_name.SetTextWithId(coach.Name);
        if (before != (_coach, _state))
            Say(Manager.GetCoachScript(coach.Coach_ID, state));
    }

    /// <summary>The player turns to him: he will have something else to say.</summary>
    public void Greet() => _state = null;

    /// <summary>He speaks of what the player has just done, until something changes.</summary>
    public void Say(CoachScriptState happened)
    {
        if (_coach != null)
            Say(Manager.GetCoachScript(_coach.Coach_ID, happened));
    }

    protected override void EachFrame()
    {
        textRefreshTimer += Clock.delta;
        if (_coach == null || Manager.GetScriptState() != CoachScriptState.STAT_WORK || textRefreshTimer < 1)
            return;

        textRefreshTimer = 0;
        if (Manager.FillCurrentScript(_coach.Coach_ID) is var said && said != _coachTalk.text)
            _coachTalk.text = said;
    }

    void Say(string line)
    {
        textRefreshTimer = 0;
        (_textBoxAnimation.active, _textBoxAnimation.active) = (false, true);
        _coachTalk.text = line;
    }
}
