namespace Game.Features.Gear.Manage;

/// <summary>What a boxer's gloves weigh together, of what he carries: how far they are from the best that there are for him.</summary>
public sealed class UIGloveCost : SceneComponent
{
    int _cost, _charId;

    public UILabelHelper _costLabel = null!;

    public void OnRefresh(int charId)
    {
        (_charId, _cost) = (charId, GameItemManager.GetGloveCost(charId));
        _costLabel.DoRefresh([_cost, GameItemManager.GetGloveCostMax()]);
    }

    /// <summary>Tells what the numbers mean.</summary>
    public void OnCostInfo() => UIPopupUtil.ShowCostOverPopup(isInfo: true, _cost);

    protected override void Enabled()
    {
        if (_charId > 0)
            OnRefresh(_charId);
    }
}
