namespace Game.Features.Story.Map;

public sealed partial class UIArcadeWorldMap
{
    /// <summary>Seconds in which a change on the map is seen before somebody speaks of it.</summary>
    const float Beat = 0.8f;

    /// <summary>Whatever else wants to appear by itself waits for the end of it.</summary>
    CustomTask? _arcadeSequenceTask;

    /// <summary>Who was beaten speaks first, then the one who waits now. Whoever leaves in between sees the rest next time.</summary>
    void InitArcadeSequence()
    {
        if (!Progress.hasClearNPC && !Progress.hasUnlocked)
        {
            OnFinishedAllSequences();
            return;
        }

        locked = true;
        _arcadeSequenceTask = new(null, SerialTaskPriority.ArcadeSequence, () => StartRoutine(PlayArcadeSequence()), null, null);
        SerialTaskManager.instance.AddSerialTask(_arcadeSequenceTask);
    }

    void EndArcadeSequence()
    {
        StopRoutines();
        _arcadeSequenceTask?.Finish();
        (_arcadeSequenceTask, locked) = (null, false);
    }

    IEnumerator PlayArcadeSequence()
    {
        yield return new WaitFor.Seconds(Beat);
        var chosen = Progress.unlockOpponent ?? Progress.nextOpponent;
        if (Progress.clearOpponent is { } beaten)
            yield return PlayDefeat(beaten);
        if (Progress.unlockOpponent is { } open)
            yield return PlayUnlock(open);

        locked = false;
        _arcadeSequenceTask?.Finish();
        OnFinishedAllSequences();
        SelectOpponent(chosen?.NpcID ?? 0);

        // What he has opened with this victory waits in the lobby.
        if (GameManager.contentsUnlock is { hasNews: true })
            GameManager.Goto(GameSceneType.Menu);
    }

    IEnumerator PlayDefeat(ArcadeNpcData npc)
    {
        SelectOpponent(npc.NpcID);
        _npcList.PlayNpcClear();
        yield return new WaitFor.Seconds(Beat);
        yield return PlayStorytelling(npc);
        if (Progress.hasClearLevel)
            yield return PlayDefeatGroup(npc);
        Progress.ResetFirstClearOpponent();
    }

    IEnumerator PlayUnlock(ArcadeNpcData npc)
    {
        SelectOpponent(npc.NpcID);
        _npcList.PlayNpcUnlock();
        yield return new WaitFor.Seconds(Beat);
        yield return PlayStorytelling(npc);
        Progress.ResetUnlockOpponent();
    }

    static IEnumerator PlayStorytelling(ArcadeNpcData npc)
    {
        var isOver = false;
        UIStorytelling.Play(Progress.GetStorytellingId(npc), () => isOver = true);
        while (!isOver)
            yield return null;
    }

    static IEnumerator PlayDefeatGroup(ArcadeNpcData npc)
    {
        var isOver = false;
        UIPopupUtil.ShowPopup("ArcadeLevelClearPopup",
            new() { { UIArcadeLevelClearPopup.GROUP_DATA, Table.GetOpponentGroup(npc.NpcID) }, { UIPopupActivity.ON_OK, (OnClickAction)(() => isOver = true) } });
        while (!isOver && UIPopupManager.instance.hasPopup)
            yield return null;
    }

    static void OnFinishedAllSequences() => GameManager.GetGameMode<ArcadeWorldMapMode>()?.OnFinishedAllSequences();
}
