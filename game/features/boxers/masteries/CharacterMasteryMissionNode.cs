namespace Game.Features.Boxers.Masteries;

/// <summary>How far a boxer is with what opens one of his masteries.</summary>
public sealed class CharacterMasteryMissionNode(CharacterMasteryMissionData row)
{
    public CharacterMasteryMissionData Row => row;

    public int CUR_PROGRESS { get; private set; }

    public int MAX_PROGRESS => row.MissionValue;

    public void UpdateProgress(int curValue)
    {
        CUR_PROGRESS = curValue;
        if (curValue >= MAX_PROGRESS)
            CharacterMasteryManager.instance.OnAchieveMissionProgress(row.MasteryMissionID);
    }
}
