namespace Game.Features.Boxers.Masteries;

/// <summary>How far a boxer is with what opens one of his masteries.</summary>
public sealed class CharacterMasteryMissionNode(CharacterMasteryMissionData row)
{
    public CharacterMasteryMissionData Row => row;

    public int CUR_PROGRESS { get; private set; }

    public int MAX_PROGRESS => row.MissionValue;

    /// <summary>Once reached, it stays so.</summary>
    public bool IS_MISSION_COMPLETE { get; private set; }

    public void UpdateProgress(int curValue)
    {
        CUR_PROGRESS = curValue;
        if (curValue >= MAX_PROGRESS)
            UnlockMastery();
    }

    void UnlockMastery()
    {
        IS_MISSION_COMPLETE = true;
        CharacterMasteryManager.instance.OnAchieveMissionProgress(row.MasteryMissionID);
    }
}
