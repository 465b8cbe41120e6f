namespace Game.Features.Clans.Battle;

/// <summary>Whoever leads the clan says who fights.</summary>
public sealed class UIClanBattleSendEntryPopup : UIPopupActivity
{
    public const string NAME = "ClanBattleSendEntryPopup";

    readonly HashSet<long> _chosen = [];
    List<ClanMemberInfo> _members = [];
    int _size;

    public UIRecyclingScrollView _scrollView = null!;
    public UILabelHelper _participantsCount = null!;
    public UITabButton five = null!, ten = null!;
    public UICustomButton _startButton = null!;

    /// <summary>Fighters of the two kinds of battle.</summary>
    public static int Small => (int)ConstantTable.Instance[ConstantsType.ClanBattle_MemberCountLimit_Mode1];

    public static int Large => (int)ConstantTable.Instance[ConstantsType.ClanBattle_MemberCountLimit_Mode2];

    /// <summary>The best are chosen already. The player himself always fights.</summary>
    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        _members = [.. ClanManager.instance.clanMemberList.OrderByDescending(member => member.vehicle_id > 0).ThenByDescending(member => ClanManager.instance.isMe(member.MemberIdx))
            .ThenByDescending(member => member.SCORE).ThenBy(member => member.MemberIdx)];
        five.onTrigger = _ => SetSize(Small);
        ten.onTrigger = _ => SetSize(Large);
        _scrollView.Initialization(_members.Count, (entry, index) =>
        {
            if (index < _members.Count)
                entry.GetComponent<UIClanBattleSendEntryListItem>()?.Init(_members[index], _chosen.Contains(_members[index].MemberIdx), OnClickMember);
        });
        SetSize(Small);
    }

    public override void OnClose() { }

    public void OnRequestClanMatch() => ClanManager.instance.SendRequestClanMatch(_members.Where(member => _chosen.Contains(member.MemberIdx)), OnOK);

    void SetSize(int size)
    {
        var ready = _members.FindAll(member => member.vehicle_id > 0);
        if (ready.Count < size)
        {
            "Toast_ClanBattleMain__SendEntryButton_NotEnoughtMemberDefenseSetting".ShowToast();
            return;
        }

        _size = size;
        (five.isChecked, ten.isChecked) = (size == Small, size == Large);
        _chosen.Clear();
        _chosen.UnionWith(ready.Take(size).Select(member => member.MemberIdx));
        Changed();
    }

    void OnClickMember(ClanMemberInfo member)
    {
        if (!_chosen.Remove(member.MemberIdx))
            _chosen.Add(member.MemberIdx);
        Changed();
    }

    void Changed()
    {
        _participantsCount.DoRefresh([_chosen.Count, _size]);
        _startButton.isEnabled = _chosen.Count == _size;
        _scrollView.RefreshAll();
    }
}

/// <summary>A member who can be chosen once he has a whole preset.</summary>
public sealed class UIClanBattleSendEntryListItem : SceneComponent
{
    ClanMemberInfo? _member;
    Action<ClanMemberInfo>? _onClickCheckBox;

    public UIProfileIcon _clanMemberProfileImage = null!;
    public UILabelGradient _clanMemberName = null!;
    public UILabel _starPoint = null!;
    public SceneObject _checkBox = null!, _checkOnObject = null!, _unavailableLabel = null!;

    public void Init(ClanMemberInfo member, bool isCheckOn, Action<ClanMemberInfo> onClickCheckBox)
    {
        (_member, _onClickCheckBox) = (member, onClickCheckBox);
        _clanMemberProfileImage.Set(member.ThumbnailUrl, member.MemberIdx, member.Frame_ID);
        _clanMemberName.text = member.Name;
        _clanMemberName.ApplyNickNameStyle(member.Nick_ID);
        _starPoint.text = $"{member.SCORE:N0}";
        (_checkBox.active, _checkOnObject.active, _unavailableLabel.active) = (member.vehicle_id > 0, isCheckOn, member.vehicle_id == 0);
    }

    public void OnClickCheckBox()
    {
        if (_member is { vehicle_id: > 0 })
            _onClickCheckBox?.Invoke(_member);
    }
}
