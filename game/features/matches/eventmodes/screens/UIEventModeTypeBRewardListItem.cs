namespace Game.Features.Matches.Eventmodes.Screens;

/// <summary>A stage of a ladder and its gift. A click shows the stage.</summary>
public sealed class UIEventModeTypeBRewardListItem : SceneComponent
{
    EventModeWinningRewardData? _gift;
    Action<int>? _onClick;

    public UICommonRewardIcon_ScrollListItem _rewardIcon = null!;
    public SceneObject _clearCheck = null!, _clearEffect = null!, _chosen = null!;

    /// <summary>0 where no stage stands.</summary>
    [Runtime] public int StageNumber { get; private set; }

    public bool IsSelected { set => _chosen.active = value; }

    public void SetRewardListItem(EventModeStageGroup? stage, EventModeWinningRewardData? gift, Action<int> onClick)
    {
        (StageNumber, _gift, _onClick) = (stage?.Index ?? 0, gift, onClick);
        sceneObject.active = stage != null;
        SetStageClearEffectActive(false);
        ShowTaken();
        _rewardIcon.SetPackage(gift?.PackageID ?? 0);
    }

    /// <summary>A gift that waited gets its tick as soon as the player takes it.</summary>
    public void ShowTaken() => _clearCheck.active = _gift is { IsRewarded: true };

    public void SetStageClearEffectActive(bool isActive) => _clearEffect.active = isActive;

    public void OnClickStage() => _onClick?.Invoke(StageNumber);
}
