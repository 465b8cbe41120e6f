namespace Rules.Missions;

/// <summary>Somebody who asks the player what he wants to do.</summary>
public sealed class DecisionMakingData
{
    [Column("DecisionMakingID")] public int DecisionMaking_ID;
    [Column("GuideActorType")] public eGuideActorType GuideActor_Type;
    [Column("GuideActorTypeValue")] public int GuideActor_Type_Value;
    [Column("GuideActorAnimation")] public string GuideActor_Animation = "";
    [Column("ActorNameString")] public string Actor_Name_String = "";
    [Column("ActorMessageString")] public string Actor_Message_String = "";
    [Column("Set_DecisionMenuID")] public List<int> Set_DecisionMenu_ID_List = [];
    public bool CloseButtonActive;
    public List<int> DecisionMenuButtonColor = [];

    public enum eGuideActorType
    {
        ArcadeNpc,
        ActorNpc,
    }
}

/// <summary>An answer, and what comes of it.</summary>
public sealed class DecisionMenuData
{
    public int DecisionMenuID;
    public string MenuImage = "";
    public string MenuNameString = "";
    public eMenuActiveType MenuActiveType;
    [Column("MenuActiveTypeParamValue")] public List<int> MenuActiveTypeParamValue_List = [];
    public eMenuUseResultType MenuUseResultType;
    public int MenuUseResultTypeParamValue;

    public enum eMenuUseResultType
    {
        Set_DestinationID,
        Set_GuideProcessGroupID,
    }
}

/// <summary>The dialogues of guides.</summary>
public sealed class DecisionMakingContainer : TableContainer
{
    [Rows("DecisionMakingListData")] public List<DecisionMakingData> DecisionMakingData_List = [];
    [Rows("DecisionMenuListData")] public List<DecisionMenuData> DecisionMenuData_List = [];
}
