namespace Game.Features.Missions.Trophies;

/// <summary>The room of the trophies, with a card below each.</summary>
public sealed class UITrophyCasePanel : UIPanelActivity
{
    /// <summary>One of their achievements opens with the room.</summary>
    public static readonly IntentKey<int> AchievementId = new();

    public UITrophyCaseListItem[] items = [];
    public UILabel headline = null!;

    /// <summary>Away while one of them is seen closely.</summary>
    public SceneObject _trophyListRoot = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        RefreshList();
        if (GameManager.GetContext()?.Get(AchievementId) is { } id && AchievementTable.Instance.Get(id) is { } row)
            items.FirstOrDefault(item => item.tabs == row.Tab)?.OnPopup(id);
    }

    public override void Refresh() => RefreshList();

    public void RefreshList()
    {
        var trophies = AchievementTable.Instance.GetTrophyDataList();
        headline.text = StringTable.Instance.Format("Trophies_Won", trophies.Count(TrophyCase.Has), trophies.Count) ?? "";
        for (var i = 0; i < items.Length; i++)
            items[i].Refresh(this, trophies.ElementAtOrDefault(i));
    }
}

/// <summary>How far the player is from a trophy. A click leads close to it.</summary>
public sealed class UITrophyCaseListItem : SceneComponent
{
    TrophyData? _tData;
    UITrophyCasePanel? _parent;

    public UILabel _name = null!, words = null!, _achvRate = null!, wait = null!;
    public UISlider _gage = null!;

    /// <summary>For one that is not won yet, and for one that is.</summary>
    public SceneObject _gageObj = null!, won = null!;

    /// <summary>How many of its rewards wait.</summary>
    public SceneObject _icon = null!;

    public int tabs => _tData?.Tab ?? 0;

    public void Refresh(UITrophyCasePanel parent, TrophyData? trophy)
    {
        (_parent, _tData) = (parent, trophy);
        sceneObject.active = trophy != null;
        if (trophy == null)
            return;

        var ready = TrophyCase.GoalsOf(trophy).Count(row => AchievementManager.instance.CanComplete(row.AchievementID))
            + (trophy.Tab == UITrophyCasePopup.InviteTab && FriendInviteManager.CanInviteFriendReward() ? 1 : 0);
        _name.SetTextWithId(trophy.Name);
        words.SetTextWithId(trophy.Desc);
        (_gageObj.active, won.active) = (!TrophyCase.Has(trophy), TrophyCase.Has(trophy));
        _gage.value = TrophyCase.ShareOf(trophy);
        _achvRate.text = StringTable.Instance.Format("Scene_Trophy_AchvRate", TrophyCase.ShareOf(trophy) * 100) ?? "";
        _icon.active = ready > 0;
        wait.text = $"{ready}";
    }

    public void OnClick() => OnPopup(-1);

    /// <param name="achvID">One of its achievements that the list begins with; -1 for none.</param>
    public void OnPopup(int achvID)
    {
        if (_tData == null || _parent == null)
            return;

        UIPopupUtil.ShowPopup("TrophyCasePopup", new()
        {
            { UITrophyCasePopup.TROPHY_DATA, _tData }, { UITrophyCasePopup.TROPHY_PANEL, _parent }, { UITrophyCasePopup.ACHV_ID, achvID },
        }, showBackground: false);
    }
}

/// <summary>Shows the trophy that was just won, then its name, then the way on.</summary>
public sealed class TrophyAcquisitionPanel : UIPanelActivity
{
    const float NameAfter = 0.8f, NextAfter = 1.8f;

    public SceneObject _trophyName = null!, _nextButtonObj = null!;
    public UILabel title = null!, words = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        (_trophyName.active, _nextButtonObj.active) = (false, false);
        title.SetTextWithId(TrophyCase.Won?.Name ?? "");
        words.SetTextWithId(TrophyCase.Won?.Desc ?? "");
        CallLater(nameof(ShowName), NameAfter);
        CallLater(nameof(ShowNext), NextAfter);
    }

    public void OnClickNext() => GameManager.Goto(GameSceneType.TrophyCaseMode);

    void ShowName() => _trophyName.active = true;

    void ShowNext() => _nextButtonObj.active = true;
}
