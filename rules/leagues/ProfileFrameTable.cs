namespace Rules.Leagues;

/// <summary>A frame around a player's picture.</summary>
public sealed class ProfileFrameData
{
    public int ProfileFrameID;
    public string ProfileFrameImg = "";
    public string ProfileFrameName = "";
    public string RetentionType = "";
    [Column("Set_ForceGroupID")] public int ForceGroupID;
}

/// <summary>A strength that a frame gives.</summary>
public sealed class ProfileFrameForceGroupData
{
    public int ForceGroupID;
    public string ForceType = "";
    public string ForceTypeParameter1 = "";
    public string ForceTypeTooltipDesc = "";
}

/// <summary>The picture frames of the master league.</summary>
public sealed class ProfileFrameContainer : TableContainer
{
    [Rows("ProfileFrameListData")] public List<ProfileFrameData> ProfileFrames = [];
    [Rows("ProfileFrameForceGroupData")] public List<ProfileFrameForceGroupData> ForceGroups = [];
}
