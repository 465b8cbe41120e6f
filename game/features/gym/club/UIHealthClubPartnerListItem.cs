namespace Game.Features.Gym.Club;

public sealed class UIHealthClubPartnerListItem : SceneComponent
{
    HealthClubPartnerListItemViewModel _vm = new(0);
    Action<int>? _onClickSelect, _onClickBuyChar;

    public SceneObject _selectObj = null!, _partnerObj = null!, _lockedObject = null!;
    public UISprite _charIcon = null!;
    public UILabel _name = null!, _trainingEfficiency = null!;

    public void Set(HealthClubPartnerListItemViewModel vm, int chosen, Action<int> onClickSelect, Action<int> onClickBuyChar)
    {
        (_vm, _onClickSelect, _onClickBuyChar) = (vm, onClickSelect, onClickBuyChar);
        _selectObj.active = vm.CharIndex == chosen;
        _partnerObj.active = vm.IsPartner;
        _lockedObject.active = vm.IsLocked;
        _charIcon.sceneObject.active = vm.CharIndex > 0;
        _charIcon.SetSprite(vm.SpriteName);
        _name.SetTextWithId(vm.CharIndex > 0 ? $"Common_FACE_Name_{vm.CharIndex}" : "Popup_Hard_Alone");
        _trainingEfficiency.text = "";
        if (vm.CharIndex > 0)
            _trainingEfficiency.SetTextWithId(HealthClubManager.EfficiencyTextOf(vm.IsPartner), vm.PartnerTrainingEfficiency);
    }

    public void OnClickSelectPartner() => (_vm.IsLocked ? _onClickBuyChar : _onClickSelect)?.Invoke(_vm.CharIndex);
}
