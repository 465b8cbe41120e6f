namespace Game.Features.Matches.Eventmodes.Screens;

/// <summary>A stage of a ladder and its gift. A click shows the stage.</summary>
public sealed class UIEventModeTypeBRewardListItem : SceneComponent
{
    Action<int>? _onClick;

    public UICommonRewardIcon_ScrollListItem _rewardIcon = null!;
    public SceneObject _clearCheck = null!, _clearEffect = null!, _chosen = null!;

    /// <summary>0 where no stage stands.</summary>
    [Runtime] public int StageNumber { get; private set; }

    public bool IsSelected { set => _chosen.active = value; }

    public bool IsStageClear { set => _clearCheck.active = value; }

    public void SetRewardListItem(EventModeStageGroup? stage, EventModeWinningRewardData? gift, Action<int> onClick)
    {
        (StageNumber, _onClick) = (stage?.Index ?? 0, onClick);
        sceneObject.active = stage != null;
        SetStageClearEffectActive(false);
        IsStageClear = gift is { IsRewarded: true };
        _rewardIcon.SetPackage(gift?.PackageID ?? 0);
    }

    public void SetStageClearEffectActive(bool isActive) => _clearEffect.active = isActive;

    public void OnClickStage() => _onClick?.Invoke(StageNumber);
}
