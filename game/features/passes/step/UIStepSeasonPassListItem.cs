namespace Game.Features.Passes.Step;

/// <summary>A level of a step. The last one of a step also stands beside the list, only to be looked at.</summary>
public sealed class UIStepSeasonPassListItem : PassLevelRow
{
    StepSeasonPassProgressViewModel? _vm;
    bool _dontGetReward;

    public void Set(StepSeasonPassProgressViewModel vm, bool dontGetReward)
    {
        (_vm, _dontGetReward) = (vm, dontGetReward);
        ShowReached(CanGetReward());
        level.Text = $"{vm.DisplayLevel}";
        var isLocked = vm.Owner.IsLocked();
        free.Show(vm.FreeRewardPackageID, CanGetReward() && !vm.IS_REWARED_FREE && !dontGetReward, vm.IS_REWARED_FREE, isLocked, OnClick_FreeReward);
        paid.Show(vm.PaidRewardPackageID, CanGetReward() && vm.Owner.IS_PURCHASE && !vm.IS_REWARED_PAID && !dontGetReward, vm.IS_REWARED_PAID, isLocked || !vm.Owner.IS_PURCHASE, OnClick_PaidReward);
        paid.Unlock = isLocked ? null : () => UIBuySeasonPassPopup.Show(new() { { UIStepSeasonPassPanel.INTENT_SELECTED_GROUP_UID, vm.GroupUid } });
    }

    /// <summary>The player is there; whether he has a ticket is another question.</summary>
    public bool CanGetReward() => _vm is { IsReached: true };

    public void OnClick_FreeReward() => Take(1, free);

    public void OnClick_PaidReward() => Take(2, paid);

    void Take(int type, PassGift gift)
    {
        if (_vm is { } vm && !_dontGetReward)
            StepSeasonPassManager.Send_GetReward(vm, type, isSuccess =>
            {
                if (!isSuccess)
                    return;

                UIStepSeasonPassPanel.OnSelectTab?.Invoke(vm.GroupUid);
                gift.Celebrate();
            });
    }
}
