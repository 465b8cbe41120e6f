namespace Game.Features.Clans.Battle;

/// <summary>Whoever leads the clan says who fights.</summary>
public sealed class UIClanBattleSendEntryPopup : UIPopupActivity
{
    public const string NAME = "ClanBattleSendEntryPopup";

    public static readonly IntentKey<List<ClanMemberInfo>> CLAN_MEMBER_INFO_LIST = new();

    /// <summary>Once the clan is in line.</summary>
    public static readonly IntentKey<Action> START_BUTTON_CLICK_ACTION = new();

    readonly Dictionary<long, ClanMemberInfo> _clanMatchMemberInfos = [];
    List<ClanMemberInfo> _totalClanMemberInfos = [];
    ConstantsType _clanBattleModeType = ConstantsType.ClanBattle_MemberCountLimit_Mode1;
    Action? _onStartButtonClick;

    public UIRecyclingScrollView _scrollView = null!;
    public UILabelHelper _clanMemberCount = null!, _participantsCount = null!;
    public UITabButton five = null!, ten = null!;

    /// <summary>On a kind of battle for which too few are ready.</summary>
    public SceneObject _dimmedImage_5vs5 = null!, _dimmedImage_10vs10 = null!;
    public UICustomButton _startButton = null!;

    int _totalMemberCount => _totalClanMemberInfos.Count;

    int _maxParticipantsCount => GetClanBattleModeMemberLimitCount(_clanBattleModeType);

    /// <summary>Fighters of a kind of battle.</summary>
    public static int GetClanBattleModeMemberLimitCount(ConstantsType type) => (int)ConstantTable.Instance[type];

    /// <summary>The best are chosen already, and the player himself, who came to fight.</summary>
    public override void OnCreate(Intent it)
    {
        _onStartButtonClick = it.Get(START_BUTTON_CLICK_ACTION);
        _totalClanMemberInfos = [.. (it.Get(CLAN_MEMBER_INFO_LIST) ?? ClanManager.instance.clanMemberList).OrderByDescending(member => member.vehicle_id > 0)
            .ThenByDescending(member => ClanManager.instance.isMe(member.MemberIdx)).ThenByDescending(member => member.SCORE).ThenByDescending(member => member.DONATION_POINT)
            .ThenBy(member => member.MemberIdx)];
        five.onTrigger = _ => OnClick_5vs5_Match();
        ten.onTrigger = _ => OnClick_10vs10_Match();
        _dimmedImage_5vs5.active = !HasEnough(ConstantsType.ClanBattle_MemberCountLimit_Mode1);
        _dimmedImage_10vs10.active = !HasEnough(ConstantsType.ClanBattle_MemberCountLimit_Mode2);
        _clanMemberCount.DoRefresh([_totalMemberCount, ClanManager.instance.clanInfo?.Places]);
        _scrollView.Initialization(_totalMemberCount, (entry, index) =>
        {
            if (_totalClanMemberInfos.ElementAtOrDefault(index) is { } member)
                entry.GetComponent<UIClanBattleSendEntryListItem>()?.Init(member, _clanMatchMemberInfos.ContainsKey(member.MemberIdx), AddOrRemoveListItem);
        });
        OnClick_5vs5_Match();
    }

    /// <summary>Whoever has most star points is number 1.</summary>
    public void OnRequestClanMatch()
    {
        var line = _clanMatchMemberInfos.Values.OrderByDescending(member => member.SCORE).ToList();
        if (line.Count == _maxParticipantsCount)
            ClanManager.instance.SendRequestClanMatch(line.ConvertAll(member => member.MemberIdx), line.Count, line.Sum(member => member.TIER_DATA), OnClanMatchStartEvent);
    }

    void OnClick_5vs5_Match() => SetMode(ConstantsType.ClanBattle_MemberCountLimit_Mode1);

    void OnClick_10vs10_Match() => SetMode(ConstantsType.ClanBattle_MemberCountLimit_Mode2);

    void OnClanMatchStartEvent(QuorinsResult result, ClanInfo? clanInfo, List<ClanMatchQueueMember>? queue, List<ClanMemberInfo>? others)
    {
        OnCancel();
        _onStartButtonClick?.Invoke();
    }

    bool HasEnough(ConstantsType mode) => _totalClanMemberInfos.Count(member => member.vehicle_id > 0) >= GetClanBattleModeMemberLimitCount(mode);

    void SetMode(ConstantsType mode)
    {
        if (!HasEnough(mode))
        {
            "Toast_ClanBattleMain__SendEntryButton_NotEnoughtMemberDefenseSetting".ShowToast();
            return;
        }

        _clanBattleModeType = mode;
        (five.isChecked, ten.isChecked) = (mode == ConstantsType.ClanBattle_MemberCountLimit_Mode1, mode == ConstantsType.ClanBattle_MemberCountLimit_Mode2);
        _clanMatchMemberInfos.Clear();
        foreach (var member in _totalClanMemberInfos.Where(member => member.vehicle_id > 0).Take(_maxParticipantsCount))
            _clanMatchMemberInfos[member.MemberIdx] = member;
        SetAllCountLabelText();
    }

    void AddOrRemoveListItem(ClanMemberInfo member)
    {
        if (!_clanMatchMemberInfos.Remove(member.MemberIdx))
            _clanMatchMemberInfos[member.MemberIdx] = member;
        SetAllCountLabelText();
    }

    void SetAllCountLabelText()
    {
        var fits = _clanMatchMemberInfos.Count == _maxParticipantsCount;
        _participantsCount.SetTextWithId(fits ? "Popup_ClanBattleSendEntry_SelectedMemberCount" : "Popup_ClanBattleSendEntry_SelectedMemberCount_NotMatchPlayerCount",
            [_clanMatchMemberInfos.Count, _maxParticipantsCount]);
        _startButton.isEnabled = fits;
        _scrollView.RefreshAll();
    }
}

/// <summary>A member who can be chosen once he has a whole preset.</summary>
public sealed class UIClanBattleSendEntryListItem : SceneComponent
{
    ClanMemberInfo? _clanMemberInfoData;
    Action<ClanMemberInfo>? _onClickCheckBox;

    public UIProfileIcon _clanMemberProfileImage = null!;
    public UILabelGradient _clanMemberName = null!;
    public UILabel _starPoint = null!;

    /// <summary>What he gave today.</summary>
    public UILabelHelper _donationPoint = null!;
    public UISprite _clanLeagueGradeImage = null!, _clanMemberNationality = null!;
    public SceneObject _checkBox = null!, _checkOnObject = null!, _unavailableLabel = null!, _clanMasterImage = null!, _viceMasterImage = null!;

    public void Init(ClanMemberInfo member, bool isCheckOn, Action<ClanMemberInfo> onClickCheckBox)
    {
        (_clanMemberInfoData, _onClickCheckBox) = (member, onClickCheckBox);
        _clanMemberProfileImage.Set(member.ThumbnailUrl, member.MemberIdx, member.Frame_ID);
        _clanMemberName.text = member.Name;
        _clanMemberName.ApplyNickNameStyle(member.Nick_ID);
        _starPoint.text = $"{member.SCORE:N0}";
        _donationPoint.DoRefresh([member.DONATION_POINT]);
        _clanLeagueGradeImage.SetSprite(TierTable.Instance.GetMyTierData((int)member.SCORE)?.TierImage);
        _clanMemberNationality.SetFlagImage(member.Country);
        (_clanMasterImage.active, _viceMasterImage.active) = (member.MemberIdx == ClanManager.instance.MasterIdx, member.MemberIdx == ClanManager.instance.ViceMasterIndex);
        (_checkBox.active, _checkOnObject.active, _unavailableLabel.active) = (member.vehicle_id > 0, isCheckOn, member.vehicle_id == 0);
    }

    public void OnClickCheckBox()
    {
        if (_clanMemberInfoData is { vehicle_id: > 0 })
            _onClickCheckBox?.Invoke(_clanMemberInfoData);
    }
}
