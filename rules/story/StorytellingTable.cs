namespace Rules.Story;

/// <summary>Who comes or goes at a line.</summary>
public enum StorytellingTransformType
{
    LEFT,
    RIGHT,
    LEFTOUT,
    RIGHTOUT,
}

/// <summary>Who speaks.</summary>
public enum eNpcType
{
    Actor,
    Arcade,
    PublicCharacter,
}

/// <summary>A line of a story; the lines are told as they stand.</summary>
public sealed class StorytellingData
{
    public int StorytellingID;
    public int NodeIndex;
    public StorytellingTransformType TransformType;
    public string DescriptionID = "";
    public eNpcType NpcType;
    public int NpcID;
    public string AnimationName = "";
    public string AudioName = "";
}

/// <summary>Where a story ends.</summary>
public sealed class StorytellingEndMove
{
    public int StorytellingID;
    public string EndMove = "";
}

/// <summary>Somebody who is no boxer.</summary>
public sealed class ActorData
{
    [Column("ID")] public int Id;
    [Column("Prefab")] public string prefab = "";
}

/// <summary>A tab of told stories.</summary>
public sealed class ReplayGroupData
{
    public int ReplayGroupID;
    public string Name = "";
    [Column("Set_ReplayChapterID")] public List<int> ReplayChapterIDList = [];
}

/// <summary>A chapter of it.</summary>
public sealed class ReplayChapterData
{
    public int ReplayChapterID;
    public string Name = "";
    [Column("Set_StoryReplayID")] public List<int> StoryReplayIDList = [];
}

/// <summary>A story that can be told again, and what opens it.</summary>
public sealed class StoryReplayData
{
    public int StoryReplayID;
    [Column("Type")] public string TypeText = "";
    public string Name = "";
    public string SubName = "";
    [Column("UnlockCondition")] public string UnlockConditionText = "";
    public int UnlockValue;
    [Column("Set_StorytellingID")] public List<int> StorytellingIDList = [];
}

/// <summary>The scenes and lines of the story.</summary>
[XmlOption(Client)]
public sealed class StorytellingContainer : TableContainer
{
    [Rows("Storytelling")] public List<StorytellingData> items = [];
    [Rows("StorytellingEndMove")] public List<StorytellingEndMove> enditems = [];
    [Rows("Actor")] public List<ActorData> actors = [];
    [Rows("ReplayGroupData")] public List<ReplayGroupData> replayGroupDatas = [];
    [Rows("ReplayChapterData")] public List<ReplayChapterData> replayChapterDatas = [];
    [Rows("StoryReplayData")] public List<StoryReplayData> storyReplayDatas = [];
}
