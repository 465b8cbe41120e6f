namespace Game.Features.Matches.Master;

/// <summary>A condition of the season. While it is held, it says more.</summary>
public sealed class MasterLeagueBuffListItem : SceneComponent
{
    const string Frame = "Popup_MLBuffConfigList_BuffListDesc_Color";

    string _detailDesc = "";
    List<string> _lstDetailFctStringDesc = [];
    MasterLeagueBuffTooltip? _toolTip;

    public UILabel _lblDesc = null!;

    /// <summary>Only for those that have more to say.</summary>
    public UICommonToolTipHelper _toolTipObj = null!;

    protected override void Created() => (_toolTipObj.onOpen, _toolTipObj.onClose) = (OnPressToolTip, OnReleaseToolTip);

    public void SetInfo(MLBuffConfigList buff, MasterLeagueBuffTooltip tooltip)
    {
        (_toolTip, _detailDesc, _lstDetailFctStringDesc) = (tooltip, buff.StringDetailDesc, buff.FctStringDetailDescList);
        _lblDesc.SetTextWithId(Frame, [MasterLeagueBuffManager.ConvertDescFctString(StringTable.Instance.GetItem(buff.StringDesc), buff.FctStringDescList)]);
        _toolTipObj.sceneObject.active = _detailDesc.Length > 0;
    }

    void OnPressToolTip() => _toolTip?.ShowBuffTooltip(_detailDesc, _lstDetailFctStringDesc, transform.position);

    void OnReleaseToolTip() => _toolTip?.HideItemTooltip();
}

/// <summary>What else there is to say of a condition, beside it.</summary>
public sealed class MasterLeagueBuffTooltip : SceneComponent
{
    const string Frame = "Popup_MLBuffConfigList_BuffTooltipDesc_Color";

    public UILabel _lblTargetDesc = null!;

    public void ShowBuffTooltip(string detailDesc, List<string> factors, Vector3 basePos)
    {
        sceneObject.active = true;
        transform.position = transform.position with { Y = basePos.Y };
        _lblTargetDesc.SetTextWithId(Frame, [MasterLeagueBuffManager.ConvertDescFctString(StringTable.Instance.GetItem(detailDesc), factors)]);
    }

    public void HideItemTooltip() => sceneObject.active = false;
}
