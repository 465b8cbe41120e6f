namespace Game.Features.Boxes;

/// <summary>What a player had better do with a box before he fights.</summary>
public enum eBoxStep
{
    /// <summary>It is ready.</summary>
    Open,

    /// <summary>It could be unlocked during the fight.</summary>
    Begin,

    /// <summary>Nothing: he should know that a win brings none.</summary>
    Know,
}

/// <param name="Slot">Where the box lies; the place of the winner's box is one of its own.</param>
/// <param name="Next">The box that can be unlocked meanwhile; 0 for none.</param>
/// <param name="IsFull">No place is left for the box of a win.</param>
public readonly record struct BoxAdvice(eBoxStep Step, int Slot, int Next, bool IsFull);

/// <summary>
/// Finds what a player should hear of his boxes before he fights, and remembers what he answered: whoever fights all the same is asked again when
/// one more can be opened, or when none is being unlocked once more.
/// </summary>
public sealed class BoxAdviser
{
    /// <summary>How things stood when he fought all the same: so many boxes were ready, and he would rather unlock none.</summary>
    (int Ready, bool LeavesShut) _answer = (-1, false);

    /// <summary>What his answer will be if he does so now.</summary>
    (int Ready, bool LeavesShut) _question;

    /// <param name="hasLost">Then there may be something in a box to win with.</param>
    public BoxAdvice? Find(IReadOnlyList<TimeBoxData> row, bool isWinnersReady, bool hasLost)
    {
        var states = row.ToLookup(TimeBoxService.StateOf);
        var (open, isFull, isOneOnItsWay) = (states[TimeBoxSlotState.Open].FirstOrDefault(), !states.Contains(TimeBoxSlotState.Empty), states.Contains(TimeBoxSlotState.Progress));
        var next = isOneOnItsWay ? 0 : states[TimeBoxSlotState.Idle].Where(box => !box.IsFirst).MinBy(TimeBoxService.TimeOf)?.Slot ?? 0;
        var ready = states[TimeBoxSlotState.Open].Count() + (isWinnersReady ? 1 : 0);
        var matters = isFull || open != null && hasLost;

        _answer.LeavesShut &= !isOneOnItsWay;
        var canBegin = next > 0 && !_answer.LeavesShut;
        if (!canBegin && !(matters && ready > _answer.Ready))
        {
            // That a win brings no box is said once; a box that is ready later is news.
            _answer.Ready = Math.Min(_answer.Ready, matters ? ready : 0);
            return null;
        }

        _question = (matters ? ready : _answer.Ready, next > 0);
        return matters && open != null ? new(eBoxStep.Open, open.Slot, next, isFull)
            : isFull && isWinnersReady ? new(eBoxStep.Open, PlayerTimeBox.WinningBoxSlotId, next, isFull)
            : new(canBegin ? eBoxStep.Begin : eBoxStep.Know, next, 0, isFull);
    }

    public void FightAllTheSame() => _answer = _question;
}
