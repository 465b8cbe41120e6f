namespace Game.Match.Cutscene;

/// <summary>Plays scenes one after the other on the boxers of the game, and then hands on to whoever sent the player here, or leads back.</summary>
[Mode(GameType.CutsceneMode)]
public sealed class CutsceneMode() : GameMode(GameType.CutsceneMode)
{
    public static readonly IntentKey<List<string>> SEQUENCE_NAME = new();
    public static readonly IntentKey<Action> ON_CUTSCENE_END = new();

    List<string> sequences = [];
    Action? onCutsceneEnd;
    bool isSceneChangeEnd, skip, _isOver;
    int sequenceIndex;

    public override bool showToastOnEnterMode => false;

    public override void OnEnterMode()
    {
        base.OnEnterMode();
        var it = GameManager.GetContext();
        (sequences, onCutsceneEnd) = (it?.Get(SEQUENCE_NAME) ?? [], it?.Get(ON_CUTSCENE_END));
        sequenceIndex = 0;
        skip = false;
        isSceneChangeEnd = false;
        _isOver = false;
        GameManager.onSceneChangeEnd += OnSceneChangeEnd;
        StartRoutine(Preload());
    }

    public override void OnLeaveMode()
    {
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
        _isOver = true;
        SequenceManager.Reset();
        base.OnLeaveMode();
    }

    /// <summary>Over the rest of all scenes.</summary>
    public void Skip()
    {
        skip = true;
        if (sequences.ElementAtOrDefault(sequenceIndex) is { } name && SequenceManager.instance.IsPlaying(name))
            SequenceManager.instance.Skip(SequenceManager.instance.GetDuration(name));
    }

    void OnSceneChangeEnd(GameSceneData scene)
    {
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
        isSceneChangeEnd = true;
    }

    IEnumerator Preload()
    {
        var needs = new PreloadData();
        sequences.ForEach(needs.AddSequence);
        yield return SequenceManager.instance.PreloadIEnum(needs);
        while (!isSceneChangeEnd || GameManager.player.OrNull() is not { isDone: true })
            yield return null;
        PlayNextSequence();
    }

    void PlayNextSequence()
    {
        if (_isOver)
            return;
        if (skip || sequenceIndex >= sequences.Count)
        {
            EndCutScene();
            return;
        }

        // A scene that does not exist is over at once.
        if (SequenceManager.instance.Play(sequences[sequenceIndex], GameManager.player, GameManager.enemy, 0, 1, PlayMode.StopAll, OnSequenceEnd).Length == 0)
            OnSequenceEnd(null);
    }

    void OnSequenceEnd(Timeline? sequence)
    {
        sequenceIndex++;
        PlayNextSequence();
    }

    void EndCutScene()
    {
        _isOver = true;
        if (onCutsceneEnd != null)
            onCutsceneEnd();
        else
            GameManager.ForceBack(new() { { UIPanelActivity.INTENT_IS_BACK, true } });
    }
}
