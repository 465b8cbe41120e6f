using CoachRow = Rules.Training.Coach;

namespace Game.Features.Training.Coach;

/// <summary>One of the coaches: dark until he is hired, with the time that his lesson still takes.</summary>
public sealed class UICoachListItem : SceneComponent
{
    static readonly Color _IdleColor = new(1, 1, 1, 1), _dark = new(0, 0, 0, 1);

    static UICoachListItem? current;

    Action<CoachRow>? onSelect;

    public UISprite _coachTexture = null!;
    public ProgressBar _workProgress = null!;
    public UILabel _coachName = null!, _remainTimeLabel = null!;

    /// <summary>What he trains, in a word.</summary>
    public UILabel _coachStatLabel = null!;
    public SceneObject _workCompleteMark = null!, _purchasableMark = null!, _SelectionMark = null!;

    /// <summary>He has come by himself, and the player hasn't met him yet.</summary>
    public SceneObject _newIcon = null!;

    public enum CoachState
    {
        NOT_EMPLOY,
        WORKING,
        WORK_COMPLETE,
        TRAINABLE,
    }

    [Runtime] public CoachRow? Coach { get; private set; }

    CoachStatus? Status => Coach == null ? null : TrainingManager.instance.GetCoachStatus(Coach.Coach_ID);

    public static CoachState StateOf(CoachStatus? status) => status switch
    {
        null => CoachState.NOT_EMPLOY,
        _ when status.TaskState != eTaskType.REST && TrainingManager.isWorkDone(status) => CoachState.WORK_COMPLETE,
        { TaskState: eTaskType.WORK_ON_STAT_UP } => CoachState.WORKING,
        _ => CoachState.TRAINABLE,
    };

    public void OnCreate(CoachRow? coach, Action<CoachRow> select)
    {
        (Coach, onSelect, sceneObject.active) = (coach, select, coach != null);
        Refresh();
    }

    [QuorinsService(eQuorinsService.OnRefresh)]
    public void Refresh()
    {
        if (Coach is not { } coach)
            return;

        var state = StateOf(Status);
        _coachTexture.SetSprite(coach.Img_Name);
        _coachTexture.color = state == CoachState.NOT_EMPLOY ? _dark : _IdleColor;
        _coachName.SetTextWithId(coach.Name);
        (_purchasableMark.active, _SelectionMark.active) = (state == CoachState.NOT_EMPLOY, current == this);
        _coachStatLabel.text = TrainingManager.getTrainingTypeString(coach);
        _newIcon.active = TrainingManager.isNewCoach(coach.Coach_ID);
        ShowProgress();
    }

    /// <summary>The one before lets go.</summary>
    public void OnSelectCoach()
    {
        if (Coach is not { } coach)
            return;

        if (current != null && current != this)
        {
            current.OnDeselected();
            if (Status is { } status)
                TrainingManager.instance.SoundPlay(coach, status.TaskState);
        }

        // The one who teaches skills has a screen of his own: whoever was chosen here before stays so.
        if (coach.TrainableStats.Count > 0)
            current = this;
        TrainingManager.RemoveNewCoach(coach.Coach_ID);
        (_SelectionMark.active, _newIcon.active) = (true, false);
        onSelect?.Invoke(coach);
    }

    public void OnDeselected() => _SelectionMark.active = false;

    protected override void EachFrame() => ShowProgress();

    protected override void Destroyed() => current = current == this ? null : current;

    void ShowProgress()
    {
        var status = Status;
        var state = StateOf(status);
        var isWorking = state == CoachState.WORKING;
        (_workProgress.sceneObject.active, _remainTimeLabel.sceneObject.active, _workCompleteMark.active) = (isWorking, isWorking, state == CoachState.WORK_COMPLETE);
        if (!isWorking)
            return;

        var all = (status!.useEndTime - status.useStartTime).TotalSeconds;
        _workProgress.value = all <= 0 ? 1 : (float)Math.Clamp(status.GetRemainTime().TotalSeconds / all, 0, 1);
        _remainTimeLabel.text = status.GetRemainTime().ToString(1);
    }
}
