namespace Game.Features.Leagues.Rankings;

/// <summary>Who stands where: among rivals, among the masters, in the league of the week, and in the knock-out. Who leads stands beside the list.</summary>
public sealed class UILeaderBoard : UIPanelActivity
{
    public enum eTabID { Rival = 0, Master = 1, Global = 2, KnockOut = 3, Count = 4 }

    /// <summary>The ranking to begin with; the league of the week when nothing is said.</summary>
    static readonly IntentKey<eTabID> ActiveTab = new();
    public static readonly IntentKey<long> SelectedMemberIDX = new();

    /// <summary>What its pages are told of.</summary>
    internal static readonly IntentKey<UILeaderBoard> OWNER = new();

    sealed record BackupData(long memberIdx, eTabID tabID, UILeaderBoard_Global.ePage page) : IBackup;

    /// <summary>So many places show above the one that is looked for.</summary>
    const int PlacesAbove = 1;

    long _selectedMemberIdx = -1;
    eTabID _selectedTabID = eTabID.Global;

    /// <summary>In the order of the rankings.</summary>
    public UITabButton[] _tabButtons = [];
    public LeaderBoard_BaseChild[] _children = [];
    public UITopRankerProfile _topRankerProfile = null!;

    /// <summary>The main button.</summary>
    public SceneObject Action = null!;

    UILeaderBoard_Global League => (UILeaderBoard_Global)_children[(int)eTabID.Global];

    /// <summary>Shows the player his place in a ranking.</summary>
    public static void Open(eTabID ranking) => GameManager.Goto(GameSceneType.LeaderBoardMode, new() { { ActiveTab, ranking }, { SelectedMemberIDX, GameService.memberIdx } });

    public override void HandleContext(Intent it)
    {
        base.HandleContext(it);
        if (it.Contains(SelectedMemberIDX))
            _selectedMemberIdx = it.Get(SelectedMemberIDX);
        if (it.Contains(ActiveTab))
            _selectedTabID = it.Get(ActiveTab);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        _ = KeptRankings.Prepare();
        foreach (var tab in _tabButtons)
        {
            tab.onTrigger = pressed => ShowChild((eTabID)pressed.tabID);
            tab.sceneObject.active = (eTabID)tab.tabID switch
            {
                eTabID.Rival => DisableObjectManager.instance.CheckShowState("RivalLeague"),
                eTabID.KnockOut => DisableObjectManager.instance.CheckShowState("Knockout"),
                _ => true,
            };
        }
        if (!IsComingBack)
            ShowChild(_selectedTabID);
    }

    public override IBackup Backup() => new BackupData(_selectedMemberIdx, _selectedTabID, League.Page);

    /// <summary>Back from somebody's profile: the same list, and he in view.</summary>
    public override void Restore(IBackup? backup)
    {
        if (backup is BackupData saved)
            (_selectedMemberIdx, _selectedTabID, League.Page) = (saved.memberIdx, saved.tabID, saved.page);
        ShowChild(_selectedTabID);
    }

    /// <summary>Somebody in the list: more about him.</summary>
    public void OnClickHome(long memberIdx)
    {
        _selectedMemberIdx = memberIdx;
        UIPanelManager.ShowProfilePanel(memberIdx);
    }

    public override void OnExit()
    {
        _topRankerProfile.Leave();
        _children[(int)_selectedTabID].Release();
        base.OnExit();
    }

    public void OnClickFight() => _children[(int)_selectedTabID].Fight();

    /// <summary>Who leads stands beside the list.</summary>
    /// <param name="member">0 for a list without anybody.</param>
    public void ShowRankerProfile(long member)
    {
        if (member == 0)
            _topRankerProfile.Leave();
        else
            _topRankerProfile.SetUserData(member);
    }

    /// <summary>The row with which a list begins that shows somebody's place.</summary>
    public static int FirstInView(int place) => Math.Max(0, place - 1 - PlacesAbove);

    void ShowChild(eTabID id)
    {
        if (id != _selectedTabID)
            _topRankerProfile.Leave();
        _selectedTabID = id;
        foreach (var tab in _tabButtons)
            tab.isChecked = tab.tabID == (int)id;
        foreach (var child in _children)
            child.Release();
        _children[(int)id].Init(this, _selectedMemberIdx);
        Action.active = _children[(int)id].IsOpen;
    }
}
