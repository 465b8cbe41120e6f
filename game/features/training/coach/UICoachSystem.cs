using CoachRow = Rules.Training.Coach;

namespace Game.Features.Training.Coach;

/// <summary>What the chosen coach has to say. While he works, he counts the time.</summary>
public sealed class UICoachSystem : SceneComponent
{
    CoachRow? _coach;
    CoachStatus? _status;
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
        var (isOther, before) = (_coach != coach, _status?.TaskState);
        (_coach, _status) = (coach, Manager.GetCoachStatus(coach.Coach_ID));
        _coachTexture.SetSprite(coach.Img_Name);
        _coachTexture.color = _status == null ? new(0, 0, 0, 1) : new(1, 1, 1, 1);
        _haloEffectObj.active = _status == null;
        coach_name.SetTextWithId(coach.Name);
        if (!isOther && before == _status?.TaskState)
            return;

        Say(Manager.GetCoachScript(coach.Coach_ID));
    }

    /// <summary>He speaks of what the player has just done, until something changes.</summary>
    public void Say(TrainingManager.CoachScriptState happened)
    {
        if (_coach != null)
            Say(Manager.GetCoachScript(_coach.Coach_ID, happened));
    }

    protected override void EachFrame()
    {
        textRefreshTimer += Clock.delta;
        if (_coach == null || Manager.GetScriptState() != TrainingManager.CoachScriptState.STAT_WORK || textRefreshTimer < 1)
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
