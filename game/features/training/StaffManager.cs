namespace Game.Features.Training;

/// <summary>The people in the corner of the ring.</summary>
public sealed class StaffManager : MonoSingleton<StaffManager>
{
    /// <summary>The next opponent brings his own.</summary>
    public void ResetEnemyStaffInfo()
    {
    }
}
