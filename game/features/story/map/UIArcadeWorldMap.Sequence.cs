namespace Game.Features.Story.Map;

public sealed partial class UIArcadeWorldMap
{
    /// <summary>Seconds in which the map is seen before anything on it changes.</summary>
    const float Beat = 0.8f;

    readonly Queue<(Action<ArcadeNpcData> Step, ArcadeNpcData Npc)> defeatSequences = [];

    /// <summary>Whatever else wants to appear by itself waits for the end of it.</summary>
    CustomTask? _arcadeSequenceTask;

    bool _hasHeardEnough;

    public void OnNpcClearEnd() => PlayArcadeSequence();

    public void OnNpcUnlockEnd() => PlayArcadeSequence();

    /// <summary>Who was beaten speaks first, then the one who waits now. Whoever leaves in between sees the rest next time.</summary>
    void InitArcadeSequence()
    {
        defeatSequences.Clear();
        _hasHeardEnough = false;
        if (Progress.clearOpponent is { } beaten)
        {
            defeatSequences.Enqueue((PlayDefeat, beaten));
            if (Progress.HasStorytelling(beaten))
                defeatSequences.Enqueue((PlayStorytelling, beaten));
            if (Progress.hasClearLevel)
                defeatSequences.Enqueue((PlayDefeatGroup, beaten));
            defeatSequences.Enqueue((FinishSequence, beaten));
        }

        if (Progress.unlockOpponent is { } open)
        {
            defeatSequences.Enqueue((PlayUnlock, open));
            if (Progress.HasStorytelling(open))
                defeatSequences.Enqueue((PlayStorytelling, open));
            defeatSequences.Enqueue((FinishSequence, open));
            defeatSequences.Enqueue((PlaySelectOpponent, open));
        }

        if (defeatSequences.Count == 0)
            return;

        LockInputs(true);
        _arcadeSequenceTask = new(null, SerialTaskPriority.ArcadeSequence, () => CallLater(nameof(PlayArcadeSequence), Beat), null, null);
        SerialTaskManager.instance.AddSerialTask(_arcadeSequenceTask);
    }

    void EndArcadeSequence()
    {
        defeatSequences.Clear();
        CancelCalls(nameof(PlayArcadeSequence));
        LockInputs(false);
        _arcadeSequenceTask?.Finish();
        _arcadeSequenceTask = null;
    }

    /// <summary>Each step calls it again when it is over.</summary>
    void PlayArcadeSequence()
    {
        if (_arcadeSequenceTask == null)
            return;
        if (defeatSequences.TryDequeue(out var next))
        {
            next.Step(next.Npc);
            return;
        }

        EndArcadeSequence();

        // What he has opened with this victory waits in the lobby, and so does a box that keeps the next one out.
        if (GameManager.contentsUnlock is { hasNews: true } || TimeBoxService.IsBlocked)
            GameManager.Goto(GameSceneType.Menu);
    }

    void PlayDefeat(ArcadeNpcData npc) => NavigateTo(npc, _npcList.PlayNpcClear);

    void PlayUnlock(ArcadeNpcData npc) => NavigateTo(npc, _npcList.PlayNpcUnlock);

    /// <summary>Who has skipped the words of the one does not want to hear the other either. The map tells them again.</summary>
    void PlayStorytelling(ArcadeNpcData npc)
    {
        if (_hasHeardEnough)
        {
            PlayArcadeSequence();
            return;
        }

        UIStorytelling.Play(Progress.GetStorytellingId(npc), () =>
        {
            _hasHeardEnough = UIStorytelling.isSkipped;
            PlayArcadeSequence();
        });
    }

    void PlayDefeatGroup(ArcadeNpcData npc) => UIPopupUtil.ShowPopup("ArcadeLevelClearPopup",
        new() { { UIArcadeLevelClearPopup.GROUP_DATA, Table.GetOpponentGroup(npc.NpcID) }, { UIPopupActivity.ON_OK, (OnClickAction)PlayArcadeSequence } });

    void FinishSequence(ArcadeNpcData npc)
    {
        if (npc == Progress.clearOpponent)
            Progress.ResetFirstClearOpponent();
        else if (npc == Progress.unlockOpponent)
            Progress.ResetUnlockOpponent();
        PlayArcadeSequence();
    }

    void PlaySelectOpponent(ArcadeNpcData npc)
    {
        _npcList.SelectNpc(npc.NpcID);
        PlayArcadeSequence();
    }

    void NavigateTo(ArcadeNpcData npc, Action onDone)
    {
        if (Table.GetOpponentGroup(npc.NpcID) is { } group)
            Navigate(group.Difficult, group.GroupID, onDone, immediately: false);
        else
            onDone();
    }
}
