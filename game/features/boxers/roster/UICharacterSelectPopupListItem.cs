namespace Game.Features.Boxers.Roster;

/// <summary>A boxer who can be chosen for something. What the choice is for says which marks he bears.</summary>
public sealed class UICharacterSelectPopupListItem : SceneComponent
{
    public delegate void OnSelectCharacter(UICharacterSelectPopupListItem item);

    /// <summary>Marks that a list leaves out.</summary>
    [Flags]
    public enum eUnVisibleFlag
    {
        None = 1,

        /// <summary>What he could still learn.</summary>
        SkillPoint = 4,

        /// <summary>He leads the player's boxers.</summary>
        LeaderUI = 64,
    }

    SelectableCharacterCommonData? _data;
    eUnVisibleFlag _unVisible;
    OnSelectCharacter? _onSelect;

    public UISprite _picture = null!;
    public SceneObject _locked = null!, _leader = null!, _chosen = null!, _skillPoints = null!;
    public UILabel _points = null!;

    public int CharacterID => _data?.CharacterID ?? -1;

    [Runtime] public int ItemIndex { get; private set; } = -1;

    /// <summary>None while he is not hired.</summary>
    public AccountCharacterData? CharacterData => AccountDataManager.UserData?.GetCharacterData(CharacterID);

    public void Init(SelectableCharacterCommonData data, eUnVisibleFlag flags, int index, OnSelectCharacter onSelect)
    {
        (_data, _unVisible, ItemIndex, _onSelect) = (data, flags, index, onSelect);
        sceneObject.name = $"{CharacterID}";
        _picture.SetSprite(data.IconName);
    }

    /// <param name="left">Matches that are left to a boxer, where he does not fight as often as the player likes; below 0 for one who takes no part.</param>
    /// <param name="mark">What is written at him instead.</param>
    public void RefreshState(int selectedIndex, Func<int, int>? left = null, Func<int, string>? mark = null)
    {
        var (boxer, points) = (CharacterData, CharacterData?.GetSkillPoint() ?? 0);
        _picture.alpha = boxer != null ? 1 : 0.8f;
        (_locked.active, _chosen.active) = (boxer == null, ItemIndex == selectedIndex);
        _leader.active = !_unVisible.HasFlag(eUnVisibleFlag.LeaderUI) && AccountDataManager.UserData?.MainCharacterID == CharacterID;
        _skillPoints.active = !_unVisible.HasFlag(eUnVisibleFlag.SkillPoint) && points > 0;
        _points.text = $"{points}";
        if (mark != null)
            (_points.text, _skillPoints.active) = (mark(CharacterID), mark(CharacterID).Length > 0);
        if (left == null || boxer == null)
            return;

        _skillPoints.active = true;
        _points.text = left(CharacterID) is >= 0 and var count ? $"{count}" : "–";
        _picture.alpha = left(CharacterID) > 0 ? 1 : 0.5f;
    }

    /// <summary>He belongs to somebody else, whom the details name.</summary>
    public void RefreshLent(int selectedIndex, string mark)
    {
        _picture.alpha = 1;
        (_locked.active, _chosen.active, _leader.active, _skillPoints.active) = (false, ItemIndex == selectedIndex, false, true);
        _points.text = mark.Length > 0 ? mark : "+";
    }

    public void OnClick() => _onSelect?.Invoke(this);
}
