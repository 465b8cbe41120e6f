/*
 * Keeps frames by their id and strengths by their group. Build fills both maps from the container
 * and Release empties both. A caller takes a frame first, then passes its ForceGroupID on to get
 * the strengths.
 */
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
    /// <summary>
    /// Not unique: three rows with group 7 become one list of three under key 7.
    /// </summary>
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

/// <summary>Frames around players' pictures, and the strengths that they give.</summary>
public sealed class ProfileFrameTable : BaseTable<int, ProfileFrameData, ProfileFrameContainer, ProfileFrameTable>
{
    readonly Dictionary<int, List<ProfileFrameForceGroupData>> _strengths = [];

    public ProfileFrameData? GetProfileFrameData(int profileFrameID) => Get(profileFrameID);

    /// <summary>
    /// Null, not an empty list, for a group without rows. The list is the table's own, so a change
    /// to it stays for later callers.
    /// </summary>
    public List<ProfileFrameForceGroupData>? GetForceGroupDataList(int forceGroupID) => _strengths.GetValueOrDefault(forceGroupID);

    public override void Release()
    {
        base.Release();
        _strengths.Clear();
    }

    protected override bool Build(StringBuilder message, ProfileFrameContainer container, bool checkValidity)
    {
        // Groups are stored before the frames are added, so they stay in the map even when AddRows
        // returns false.
        foreach (var group in container.ForceGroups.GroupBy(row => row.ForceGroupID))
            _strengths[group.Key] = [.. group];
        return AddRows(message, container.ProfileFrames, row => row.ProfileFrameID);
    }
}
