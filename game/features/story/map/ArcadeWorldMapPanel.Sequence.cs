namespace Game.Features.Story.Map;

public sealed partial class ArcadeWorldMapPanel
{
    /// <summary>Seconds in which a change on the map is seen before somebody speaks of it.</summary>
    const float Beat = 0.8f;

    bool _isLocked;

    /// <summary>Who was beaten speaks first, then the one who waits now. Whoever leaves in between sees the rest next time.</summary>
    void BeginSequence()
    {
        StopRoutines();
        _isLocked = Progress.clearOpponent != null || Progress.unlockOpponent != null;
        if (_isLocked)
            StartRoutine(PlaySequence());
        else
            End();
    }

    void EndSequence()
    {
        StopRoutines();
        _isLocked = false;
    }

    IEnumerator PlaySequence()
    {
        yield return new WaitFor.Seconds(Beat);
        if (Progress.clearOpponent is { } beaten)
        {
            Choose(beaten.NpcID);
            opponents.FirstOrDefault(row => row.npcId == beaten.NpcID)?.Celebrate();
            yield return new WaitFor.Seconds(Beat);
            foreach (var wait in Tell(beaten.StorytellingClearID))
                yield return wait;

            if (Table.GetNextOpponent(beaten.NpcID) is not { } next || Table.GetOpponentGroup(next.NpcID)?.Difficult != Table.GetOpponentGroup(beaten.NpcID)?.Difficult)
            {
                var isOver = false;
                UIPopupUtil.ShowPopup("ArcadeLevelClearPopup",
                    new() { { UIArcadeLevelClearPopup.GROUP_DATA, Table.GetOpponentGroup(beaten.NpcID) },
                    { UIPopupActivity.ON_OK, (OnClickAction)(() => isOver = true) } });
                while (!isOver && UIPopupManager.instance.hasPopup)
                    yield return null;
            }
            Progress.ResetFirstClearOpponent();
        }

        if (Progress.unlockOpponent is { } open)
        {
            Choose(open.NpcID);
            yield return new WaitFor.Seconds(Beat);
            foreach (var wait in Tell(open.StorytellingEnterID))
                yield return wait;
            Progress.ResetUnlockOpponent();
        }
        _isLocked = false;
        End();

        // What he has opened with this victory waits in the lobby.
        if (GameManager.contentsUnlock is { hasNews: true })
            GameManager.Goto(GameSceneType.Menu);
        else
            Choose(_chosen);
    }

    static IEnumerable<object?> Tell(int story)
    {
        if (story == 0)
            yield break;

        var isOver = false;
        UIStorytelling.Play(story, () => isOver = true);
        while (!isOver)
            yield return null;
    }

    static void End() => GameManager.GetGameMode<ArcadeWorldMapMode>()?.OnFinishedAllSequences();
}
