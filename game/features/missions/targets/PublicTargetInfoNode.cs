namespace Game.Features.Missions.Targets;

/// <summary>Kinds of targets that more than their missions ask for.</summary>
public enum ePublicTargetInfoType { None = -1, ComBackUser = 1 }

/// <summary>A target that the server has given the player.</summary>
public sealed class PublicTargetInfoNode(PublicTargetInfo info)
{
    public ePublicTargetInfoType Target_type => (ePublicTargetInfoType)info.target_type;
    public int Target_id => info.target_id;

    public DateTime Submit_datetime => info.submit_datetime;

    /// <summary>The player was greeted.</summary>
    public bool Show_reward_popup { get => info.show_reward_popup; set => info.show_reward_popup = value; }

    /// <summary>It still runs. One that the server gives this moment does, too, whatever the clocks differ.</summary>
    public bool IsActivated() => CommonUtil.IsExpired(info.submit_datetime) && !CommonUtil.IsExpired(info.expired_datetime);
}
