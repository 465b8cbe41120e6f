namespace Game.Features.Missions.Targets;

/// <summary>A mission, and how far the player is.</summary>
public sealed class TargetMissiondataNode(TargetMissionData row, TargetMissionViewModel owner)
{
    public int MissionListID => row.MissionListID;
    public string ProviderImage => row.ProviderImage;
    public string ProviderString => row.ProviderString;
    public int Set_PackageID_Benefit => row.Set_PackageID_Benefit;
    public int Set_PackageID_AddBenefit => row.Set_PackageID_AddBenefit;
    public int Set_DestinationTractionID => row.Set_DestinationTractionID;

    public int CUR_PROGRESS { get; private set; }
    public int MAX_PROGRESS { get; } = row.MissionType == eTargetMissionDataMissionType.PlayGame_0_SubStory ? 1 : row.MissionTypeValue;

    /// <summary>Its reward, and that of the pass, were taken.</summary>
    public bool IS_REWARED_BENEFIT { get; private set; }
    public bool IS_REWARED_ADD_BENEFIT { get; private set; }

    public bool IsOpen { get; private set; }

    public string Description => StringTable.Instance.Format(row.MissionDescString, MAX_PROGRESS) ?? "";

    public bool IsFinished() => CUR_PROGRESS >= MAX_PROGRESS;

    public bool CanNormalReward() => IsFinished() && !IS_REWARED_BENEFIT;

    public bool CanPassReward() => IsShowAddBenefit() && IsFinished() && owner.IS_PURCHASED && !IS_REWARED_ADD_BENEFIT;

    public bool IsShowAddBenefit() => owner.HasPass;

    /// <summary>The player has bought the pass.</summary>
    public bool HasPass => owner.IS_PURCHASED;

    public void Take(PublicTargetMissionData state)
    {
        CUR_PROGRESS = Math.Clamp(state.value, 0, MAX_PROGRESS);
        (IS_REWARED_BENEFIT, IS_REWARED_ADD_BENEFIT, IsOpen) = (state.benefit, state.addbenefit, state.open);
        owner.Take(state);
    }
}
