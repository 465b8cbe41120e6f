namespace Game.Features.Matches.Rival;

/// <summary>A rival in the list, and how the match against him ended.</summary>
public sealed class UIRivalGameTargetSelectListItem : SceneComponent
{
    RivalLeagueTargetDataViewModel? _currentViewModel;
    Action<int, RivalLeagueTargetDataViewModel>? _onClickListItem;

    public int CurrentListIndex { get; private set; } = -1;

    public UISprite _flag = null!, _face = null!;
    public UIProfileIcon _profile = null!;
    public UILabelGradient _targetName = null!;
    public UILabel _subName = null!, _difficulty = null!;
    public SceneObject _matchResultWin = null!, _matchResultLose = null!, _selectedObject = null!;

    public void SetListItem(int index, RivalLeagueTargetDataViewModel viewModel, Action<int, RivalLeagueTargetDataViewModel> callback)
    {
        (CurrentListIndex, _currentViewModel, _onClickListItem) = (index, viewModel, callback);
        _flag.SetFlagImage(viewModel.CountryCode);
        _face.sceneObject.active = viewModel.User == null;
        _face.SetSprite(viewModel.Portrait);
        _profile.sceneObject.active = viewModel.User != null;
        if (viewModel.User is { } user)
            _profile.Set(user.ProfileImageURL, user.MemberIndex, user.FrameID);
        _targetName.text = viewModel.TargetCharacterName;
        _targetName.ApplyNickNameStyle(viewModel.NameStyleIndex);
        (_subName.text, _difficulty.text) = (viewModel.User == null ? viewModel.NickName : "", viewModel.DifficultyGuide);
        (_matchResultWin.active, _matchResultLose.active) = (viewModel is { IsMatchFinished: true, IsWin: true }, viewModel is { IsMatchFinished: true, IsWin: false });
        _selectedObject.active = RivalLeagueManager.Instance.CurrentTargetDataViewModel == viewModel;
    }

    public void OnClickListItem()
    {
        if (_currentViewModel is { } target)
            _onClickListItem?.Invoke(CurrentListIndex, target);
    }
}
